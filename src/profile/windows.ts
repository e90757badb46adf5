/*
 * Supplies a window table without entries, checked against its type.
 */
import type { WindowTable } from '@/platform/modal/windows'

export const profileWindows = {} satisfies WindowTable
