/*
 * An empty table of windows, checked against `WindowTable` without being widened.
 */
import type { WindowTable } from '@/platform/modal/windows'

export const transferWindows = {} satisfies WindowTable
