import type { WindowTable } from '@/platform/modal/windows'

export const accountWindows = {} satisfies WindowTable
