import { command } from '@/core/store/slice'

/** Sent after a payment, so that the lists of operations on screen are fetched again. */
export const setShouldUpdate = command('SERVICE_HISTORY.SET_SHOULD_UPDATE')
