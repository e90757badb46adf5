import type { WindowTable } from '@/platform/modal/windows'

export const paymentWindows = {} satisfies WindowTable
