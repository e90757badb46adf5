import { localStore } from '@/core/storage/localStore'
import { sessionStore, signingMarksKey } from '@/core/storage/sessionStore'
import { isRecord } from '@/core/utils/paths'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { ConfirmationRequest } from '../records'
import { outcomeUnknownText } from './failure'

function readMarks() {
  const marks = sessionStore.get(signingMarksKey)
  return isRecord(marks) ? marks : {}
}

/**
 * Marks that the signed-in customer has sent a document and hasn't been shown its outcome. It is kept in the tab's
 * storage, which isn't cleared by a reload or at the end of a session.
 */
export function signingMark() {
  const customer = String(localStore.get('userId'))
  return {
    set: ({ operationType = 'service' }: Pick<ConfirmationRequest, 'operationType'>) =>
      void sessionStore.set(signingMarksKey, { ...readMarks(), [customer]: operationType }),

    clear() {
      const { [customer]: _, ...others } = readMarks()
      if (Object.keys(others).length > 0) sessionStore.set(signingMarksKey, others)
      else sessionStore.remove(signingMarksKey)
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
