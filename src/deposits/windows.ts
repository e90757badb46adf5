import type { WindowTable } from '@/platform/modal/windows'

export const depositWindows = {} satisfies WindowTable
