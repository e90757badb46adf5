import type { WindowTable } from '@/platform/modal/windows'

export const messagingWindows = {} satisfies WindowTable
