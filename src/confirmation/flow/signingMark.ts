import { localStore, signingMarksKey } from '@/core/storage/localStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { isRecord } from '@/core/utils/paths'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { ConfirmationRequest } from '../records'
import { outcomeUnknownText } from './failure'

function readMarks() {
  const marks = localStore.get(signingMarksKey)
  return isRecord(marks) ? marks : {}
}

/**
 * Marks that the signed-in customer has sent a document and hasn't been shown its outcome. It outlives the page, since a
 * phone may end the client meanwhile, and goes when somebody else signs in.
 */
export function signingMark() {
  const customer = String(tabCustomer.get())
  return {
    set: ({ operationType = 'service' }: Pick<ConfirmationRequest, 'operationType'>) =>
      void localStore.set(signingMarksKey, { ...readMarks(), [customer]: operationType }),

    clear() {
      const { [customer]: _, ...others } = readMarks()
      if (Object.keys(others).length > 0) localStore.set(signingMarksKey, others)
      else localStore.remove(signingMarksKey)
    },

    kind: () => readMarks()[customer],
  }
}

/** Called at the start of a session. The mark stays until the customer has read the warning. */
export async function warnOfUnansweredDocument(): Promise<void> {
  const mark = signingMark()
  const kind = mark.kind()
  if (kind === undefined) return
  const text = outcomeUnknownText({ operationType: kind })
  await popupService.showAlert({ title: localize('popup/warning'), text })
  mark.clear()
}
