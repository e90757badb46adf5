import { documentSteps } from '@/core/serverValues'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import type { StatusFields } from './records'

/** False if the status was known before the dialog opened: `finalStatus` is only `true` then. */
export const isStatusProcessed = (finalStatus: StatusFields['finalStatus']): boolean =>
  finalStatus === documentSteps.PROCESSED

const stamps = new Map<string | undefined, TextKey>([
  [documentSteps.DECLINED, 'confirmations/declined'],
  [documentSteps.PROCESSED, 'confirmations/processed'],
  [documentSteps.INPROGRESS, 'confirmations/accepted'],
])

/** The bank's stamp on a document; a status that was announced later is used before the document's own. */
export function getStampText(document: Pick<StatusFields, 'status'>, announced: Pick<StatusFields, 'status'> = {}) {
  const stamp = stamps.get(announced.status || document.status)
  return stamp ? localize(stamp) : null
}
