import { command } from '@/core/store/slice'

/** Something was paid: the lists of operations on screen read again. */
export const setShouldUpdate = command('SERVICE_HISTORY.SET_SHOULD_UPDATE')
