import type { WindowTable } from '@/platform/modal/windows'

export const serviceWindows = {} satisfies WindowTable
