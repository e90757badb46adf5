import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { fileNamesRow } from '@/documents/renderers/letterToBank'
import { attachmentActions, selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { declareForm, draftOf } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { renewIncoming } from '../mailActions'
import type { Prefill } from '../mailWindow'
import { openModalMustRead } from '../mustRead'

/** Here `type` is the id of a mail type; in a letter it is the type's name. */
export const writeMailForm = declareForm<Prefill>('WriteMailModalForm', { keeps: 'draft' })

export const filesPage = 'writeMail'

const draft = draftOf(writeMailForm)

const mailTypes = () => selectData(dataIds.MAIL_TYPES)(getState())

/** Fills the form. A new letter starts with the saved draft, which a reply or a copy of a letter leaves alone. */
export async function beginLetter(prefill: Prefill | undefined, isStillOpen: () => boolean) {
  if (prefill) omniSync.layAside(draft.path)
  else await omniSync.getPath(draft.path)
  if (!isStillOpen()) return
  if (prefill) {
    for (const name of ['replyForMessageId', 'recipientName', 'title', 'text'] as const) {
      writeMailForm.change(name, prefill[name])
    }
    writeMailForm.change('type', mailTypes().find(({ messageType }) => messageType === prefill.type)?.id)
  }
  if (!writeMailForm.values().type) writeMailForm.change('type', mailTypes()[0]?.id)
}

/** A reply or a copy of a letter is no draft: the customer is asked before what they have typed is lost. */
export async function mayLoseLetter(prefill: Prefill | undefined): Promise<boolean> {
  if (!prefill) return true
  const { title, text } = writeMailForm.values()
  const isTouched =
    (title ?? '') !== (prefill.title ?? '') ||
    (text ?? '') !== (prefill.text ?? '') ||
    selectAttachments(getState(), filesPage).length > 0
  const question = { text: localize('mails/unsent'), confirm: localize('common/delete') }
  return !isTouched || popupService.askYesOrNo(question)
}

/** The window has closed. */
export const leaveLetter = () => omniSync.bringBack(draft.path)

export function sendLetter(values: Prefill): Promise<void> {
  // The list is emptied by the signature, but the result shows the files too.
  const files = selectAttachments(getState(), filesPage)
  return sendDocument({
    title: localize('mails/sendingInBank'),
    operationId: DocType.writeMailType,
    successText: localize('mails/successSend'),
    successTextDone: localize('mails/successSend'),
    errorText: localizeText('mails/errorSend'),
    noCommission: true,
    staysOnPage: true,
    reqs: () => (files.length > 0 ? [fileNamesRow(files)] : []),
    build() {
      const ids = files.map(({ fileId }) => fileId)
      const type = mailTypes().find(({ id }) => id === values.type)?.messageType
      return { ...values, type, ...(ids.length > 0 && { attachementIds: ids }) }
    },
    send: data => apiClient.post<ConfirmationResponse>('v1/mails/output', { data }),
    draft,
    onSigned() {
      writeMailForm.reset()
      attachmentActions.clearAttachments(filesPage)
    },
    onSuccess() {
      modalActions.closeModal()
      void fetchData([dataIds.MAILS_OUTPUT])
      void renewIncoming().then(() => getState().modal.isOpen || openModalMustRead())
    },
  })
}
