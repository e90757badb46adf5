import { documentSteps } from '@/core/serverValues'
import type { StatusFields } from './records'

/** A status that was known before the dialog opened says only that there is one. */
export const isStatusProcessed = (finalStatus: StatusFields['finalStatus']): boolean =>
  finalStatus === documentSteps.PROCESSED
