/*
 * Turns a signed document into links for the next steps and, when its payment still needs
 * confirming, that payment with its button text. It reads the store directly, so the result is a
 * snapshot and does not follow later changes. Links that do not apply stay in the list with
 * `hidden` set.
 */
import { documentConfirmHelpers } from '@/confirmation/documentConfirmHelpers'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { templateCreateAvailable } from '@/documents/operationTypes'
import { localize } from '@/i18n/localize'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { TemplateIcon } from '@/icons/documents/TemplateIcon'
import { openLink } from '@/platform/openLink'
import type { ActionEntry } from '@/ui/blocks/LinksList'
import { cheque } from '../operation/cheque'

type Operation = Partial<OperationDocument>

interface ResultMenu {
  readonly items: readonly ActionEntry[]
  /** A document that the customer still has to sign or confirm, and the text of its button. */
  readonly waiting?: { readonly document: Operation; readonly text: string } | undefined
}

/** What can be done next with a document that has just been signed. */
export function buildResultMenu(document: Operation, hasTemplate = false): ResultMenu {
  const { app } = getState()
  const { templateCreateService } = selectData(dataIds.USER_SERVICES)(getState())
  const { currentData, isPeriodicChange, autoPayment } = document
  // Confirming concerns the single payment in `currentData` when there is one; otherwise the
  // document stands for itself.
  const payment = currentData ?? document
  const id = currentData?.id ?? document.id ?? ''
  // The template check takes the whole document, where the periodic and automatic flags are read.
  // `hasTemplate` is applied at the link itself.
  const canKeep = templateCreateService && templateCreateAvailable(document) && !isPeriodicChange && !autoPayment
  return {
    items: [
      {
        name: localize('common/printVersionMobile'),
        icon: DocumentIcon,
        hidden: !id || !(app.native || app.mobile),
        onClick: () => openLink(cheque.url({ id })),
      },
      { name: localize('templates/create'), icon: TemplateIcon, hidden: !canKeep || hasTemplate, ref: 'template' },
    ],
    waiting: documentConfirmHelpers.getConfirmAction(payment)
      ? { document: payment, text: documentConfirmHelpers.getButtonTitleFull(payment) }
      : undefined,
  }
}
