import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { attachmentActions, selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { renewIncoming } from '../mailActions'
import type { Prefill } from '../mailWindow'
import { openModalMustRead } from '../mustRead'

/** Here `type` is the id of a mail type; in a letter it is the type's name. */
export const writeMailForm = declareForm<Prefill>('WriteMailModalForm')

export const filesPage = 'writeMail'

const draft = `form.${writeMailForm.name}`

const mailTypes = () => selectData(dataIds.MAIL_TYPES)(getState())

/** Fills the form. A new letter starts with the saved draft, a copy replaces the draft, a reply doesn't change it. */
export async function beginLetter(prefill: Prefill | undefined, isStillOpen: () => boolean) {
  const isShared = prefill ? !prefill.replyForMessageId : Boolean(await omniSync.getPath(draft, { force: true }))
  if (!isStillOpen()) return
  omniSync.sync(draft, isShared)
  if (prefill) {
    for (const name of ['replyForMessageId', 'recipientName', 'title', 'text'] as const) {
      writeMailForm.change(name, prefill[name])
    }
    writeMailForm.change('type', mailTypes().find(({ messageType }) => messageType === prefill.type)?.id)
  }
  if (!writeMailForm.values().type) writeMailForm.change('type', mailTypes()[0]?.id)
}

/** Has to be called before the form's values are removed, or the draft would be removed too. */
export const leaveLetter = () => omniSync.sync(draft, false)

export const sendLetter = (values: Prefill): Promise<void> =>
  sendDocument({
    title: localize('mails/sendingInBank'),
    operationId: DocType.writeMailType,
    successText: localize('mails/successSend'),
    successTextDone: localize('mails/successSend'),
    errorText: localizeText('mails/errorSend'),
    noCommission: true,
    staysOnPage: true,
    build() {
      const ids = selectAttachments(getState(), filesPage).map(({ fileId }) => fileId)
      const type = mailTypes().find(({ id }) => id === values.type)?.messageType
      return { ...values, type, ...(ids.length > 0 && { attachementIds: ids }) }
    },
    send: data => apiClient.post<ConfirmationResponse>('v1/mails/output', { data }),
    shared: values.replyForMessageId ? undefined : [draft],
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
