import { localStore, signingMarksKey } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { ConfirmationRequest } from '../records'
import { outcomeUnknownText } from './failure'

/** In a browser another tab must not warn of what this one still waits for. A phone may end the client, its only page. */
const markStore = () => (getState().app.native ? localStore : sessionStore)

function readMarks() {
  const marks = markStore().get(signingMarksKey)
  return isRecord(marks) ? marks : {}
}

/**
 * Marks that the signed-in customer has sent a document and hasn't been shown its outcome. It outlives a reload and the
 * session.
 */
export function signingMark() {
  const customer = String(tabCustomer.get())
  return {
    set: ({ operationType = 'service' }: Pick<ConfirmationRequest, 'operationType'>) =>
      void markStore().set(signingMarksKey, { ...readMarks(), [customer]: operationType }),

    clear() {
      const { [customer]: _, ...others } = readMarks()
      if (Object.keys(others).length > 0) markStore().set(signingMarksKey, others)
      else markStore().remove(signingMarksKey)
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
