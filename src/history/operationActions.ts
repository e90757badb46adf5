/*
 * Opens the window of a single operation and carries out what the customer can do there: save it
 * as a template, mail it, or go on with its confirmation. Opening only writes to the modal state,
 * first the data and then the page. The other actions send a request and report the outcome, the
 * first two through popups and the confirmation through `sendDocument`. A saved template and a
 * confirmed document also force a new read of the list they belong to, so that it doesn't keep its
 * old rows.
 */
import { documentConfirmHelpers } from '@/confirmation/documentConfirmHelpers'
import { getFPSConfirmParams } from '@/confirmation/fpsConfirmParams'
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import type { DeferredAction } from '@/core/store/action'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { emailActions } from '@/documents/emailActions'
import type { OperationDocument } from '@/documents/operationRecords'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { currentOpener } from '@/products/windowOpener'
import { historyMarks } from './state/historySlice'

interface OpeningOptions {
  readonly id?: string | undefined
  /** The date of one payment of a periodic payment. */
  readonly date?: string | undefined
  /** A document that is already known and is not fetched. */
  readonly item?: object | null
  /**
   * Stored in the modal data under the name `product`; without it the window is opened for an
   * ordinary operation.
   */
  readonly entityType?: EntityType
  readonly pageParams?: Readonly<Record<string, unknown>>
  readonly modalPrevPage?: string | undefined
  /** The height in pixels from which the window slides up on a phone. */
  readonly initialToY?: number | null
}

/**
 * The part of the mail address that depends on the kind of entity. A kind that isn't listed is
 * mailed as 'operations', so a new kind with its own address needs an entry here.
 */
const mailPaths: { readonly [Kind in EntityType]?: string } = {
  [entityTypes.SERVICE_OPERATION]: 'serviceOperations',
  [entityTypes.MAIL_OUTPUT]: 'mails/output',
  [entityTypes.WITHDRAW]: 'withdraws',
  [entityTypes.BROKERAGEACCOUNTS_OPERATIONS]: 'broker/operations',
}

/**
 * A missing `result` counts as a refusal, just like false.
 */
interface TemplateReply {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

/**
 * Chained to the promise of an alert, so the page changes only after that promise has resolved.
 */
const closePage = () => modalActions.setPage('')

/**
 * The two FPS types take their parameters from the FPS helper. Any other type, also an undefined
 * one, gets just a success text.
 */
const presetsOf = (type: string | undefined) =>
  type === DocType.FPS || type === DocType.FpsQr
    ? getFPSConfirmParams()
    : { successText: localize('payments/confirmation/successText') }

/** Actions on a single operation. */
export const operationActions = {
  /** Opens the window of an operation, or of a request to the bank. */
  openOperationModalDetails({
    id,
    date,
    item = null,
    entityType = entityTypes.OPERATION,
    pageParams,
    modalPrevPage,
    initialToY = null,
  }: OpeningOptions) {
    // Read before `setData` replaces the modal data. Without an opener the key is left out
    // altogether instead of being set to undefined.
    const opener = currentOpener(getState().modal)
    modalActions.setData(
      { id, item, date, modalPrevPage, toY: initialToY, product: entityType, ...(opener && { opener }) },
      { classModifiers: ['full-layout', 'operation'] },
    )
    // Comes after `setData`, so that the details page starts with the data of this operation and
    // not with that of the one shown before.
    modalActions.setPage('details', pageParams)
  },

  /** Saves an operation as a template. If that fails, the customer is told why and the promise rejects. */
  async createTemplate({ id }: Pick<OperationDocument, 'id'>, name: string): Promise<void> {
    let reply: TemplateReply
    try {
      reply = await apiClient.post<TemplateReply>(path`v1/templates/operations/${id}`, { data: { name } })
    } catch (error) {
      // The request itself failed, so there are no messages from the bank to show. The error is
      // thrown on without waiting for the alert, and the caller can react at once.
      const text = localize('templates/action/save/error')
      void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text }).then(closePage)
      throw error
    }
    // The request went through but the bank refused. Its own messages are shown and, unlike after
    // a failed request, the page stays as it is.
    if (!reply.result) {
      void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: reply.messages })
      throw new Error('The template was refused')
    }
    const text = localize('templates/action/save/success')
    // Neither the alert nor the new read of the templates is awaited: the promise resolves as soon
    // as the template is saved.
    void popupService.showAlert({ iconType: 'success', title: localize('popup/success'), text }).then(closePage)
    void fetchData([{ id: dataIds.TEMPLATES, forced: true }])
  },

  // Mails the document and shows the outcome. A reply without `result` is reported as an error in
  // a popup and the promise still resolves; only a success leads back to the details page.
  async sendOperationByEmail(entityType: EntityType, id: string, email: string): Promise<void> {
    const segment = mailPaths[entityType] ?? 'operations'
    // Only the id goes through `path`. The segment is inserted as it stands, because entries such
    // as 'mails/output' contain a slash of their own: a mail with the id 7 goes to
    // v1/mails/output/7/mail.
    const reply = await emailActions.sendByEmail({ email }, `v1/${segment}/${path`${id}`}/mail`)
    // The first message of the bank is preferred to the local text, which also steps in when that
    // message is empty.
    const message = reply?.outputMessages?.[0]?.message
    if (reply?.result) {
      const text = message || localize('history/sentEmailSuccess')
      void popupService.showAlert({ title: localize('popup/success'), text })
      modalActions.setPage('details')
    } else {
      void popupService.showAlert({
        title: localize('popup/error'),
        text: message || localize('history/sentEmailError'),
      })
    }
  },

  /** Continues with a document that waits for a signature or for the customer to confirm that it is they who pay. */
  startConfirmation:
    (document: Partial<OperationDocument>): DeferredAction<Promise<void>> =>
    () => {
      const { id: docId, needConfirmFA } = document
      // Some documents carry their type in `docType` only. The result decides both the operation
      // id and the presets.
      const type = document.type || document.docType
      return sendDocument({
        operationId: type,
        operationType: 'payment',
        title: documentConfirmHelpers.getDocTitle(document),
        successTextTimeout: localize('payments/fps/confirmation/successTextTimeout'),
        waitForFinalStatusUpdate: Boolean(needConfirmFA),
        ...presetsOf(type),
        errorText: localizeText('history/confirmation/error'),
        isStep: true,
        form: null,
        // The bank gets just the id of the document, since the document already exists there and
        // is not sent again.
        build: () => ({ docId }),
        send: data => apiClient.post<ConfirmationResponse>(documentConfirmHelpers.getUrl(document), { data }),
        async onSuccess() {
          // Has the shown list read its rows again with its filter.
          historyMarks.setShouldUpdate()
          // Awaited, so the success step is finished only when the new list of operations has been
          // read.
          await fetchData([{ id: dataIds.OPERATIONS, forced: true }])
        },
      })
    },
}
