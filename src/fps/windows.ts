import type { WindowTable } from '@/platform/modal/windows'

export const fpsWindows = {} satisfies WindowTable
