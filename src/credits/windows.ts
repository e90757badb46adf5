import type { WindowTable } from '@/platform/modal/windows'

export const creditWindows = {} satisfies WindowTable
