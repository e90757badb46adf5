import type { WindowTable } from '@/platform/modal/windows'

export const authWindows = {} satisfies WindowTable
