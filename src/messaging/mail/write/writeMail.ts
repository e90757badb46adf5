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
import { type Attachment, attachmentActions, selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { declareForm } from '@/forms/state/declareForm'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { renewIncoming } from '../mailActions'
import type { Prefill } from '../mailWindow'
import { openModalMustRead } from '../mustRead'

export interface Reply extends Prefill {
  readonly files?: readonly Attachment[]
}

/** Here `type` is the id of a mail type; in a letter it is the type's name. */
export const writeMailForm = declareForm<Prefill>('WriteMailModalForm', { keeps: 'draft' })

/** Replies and copies of letters, each under its own name. They stay on this device. */
export const replyForm = declareSectionedForm<Reply>('MailReplyForm', { keeps: 'visit' })

export const filesPage = 'writeMail'

const mailTypes = () => selectData(dataIds.MAIL_TYPES)(getState())

/** Shows what the customer has begun to write here or on another device. */
export async function beginLetter(isStillOpen: () => boolean) {
  await omniSync.getPath(writeMailForm.draft.path)
  if (isStillOpen() && !writeMailForm.values().type) writeMailForm.change('type', mailTypes()[0]?.id)
}

/** What a reply or a copy of a letter starts with. */
export const firstValues = (prefill: Prefill): Prefill => ({
  ...prefill,
  type: (mailTypes().find(({ messageType }) => messageType === prefill.type) ?? mailTypes()[0])?.id,
})

/** Sends a new letter or, with its name, a reply. */
export function sendLetter({ files: _, ...values }: Reply, replyName?: string): Promise<void> {
  const page = replyName ?? filesPage
  // The list is emptied by the signature, but the result shows the files too.
  const files = selectAttachments(getState(), page)
  const clearFiles = () => attachmentActions.clearAttachments(page)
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
    form: replyName ? replyForm.of(replyName) : writeMailForm,
    onSigned: clearFiles,
    onDoubt: clearFiles,
    onSuccess() {
      modalActions.closeModal()
      void fetchData([dataIds.MAILS_OUTPUT])
      void renewIncoming().then(() => getState().modal.isOpen || openModalMustRead())
    },
  })
}
