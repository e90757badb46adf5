/*
 * Works out what the window of an operation offers: links, and items that act within the window.
 * Entries are built whether or not they apply, each with an `isOffered` value, and `operationMenu`
 * then drops those where it is falsy. For a schedule, conditions on status and permissions look at
 * its current payment, while others look at the schedule itself. Services, permissions and device
 * flags are read from the store at the time of the call, so a later change shows only when the
 * menu is built again.
 */
import { type Address, addressOf } from '@/core/address'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { getChangeDocumentLink, getRepeatDocumentLink } from '@/core/utils/paymentLinks'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { hasMovedNothing } from '@/documents/operationStatus'
import { paysCharge, templateCreateAvailable } from '@/documents/operationTypes'
import { localize } from '@/i18n/localize'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { WithdrawIcon } from '@/icons/actions/WithdrawIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { PeriodicIcon } from '@/icons/documents/PeriodicIcon'
import { PeriodicSettingsIcon } from '@/icons/documents/PeriodicSettingsIcon'
import { RepeatIcon } from '@/icons/documents/RepeatIcon'
import { ShareIcon } from '@/icons/documents/ShareIcon'
import { TemplateIcon } from '@/icons/documents/TemplateIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { popupService } from '@/platform/dialogs/popupService'
import { modalMenuActions } from '@/platform/menus/modalMenuSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { openLink } from '@/platform/openLink'
import type { ActionEntry, LinkEntry } from '@/ui/blocks/LinksList'
import { documentUrls } from '@/ui/documents/documentUrls'
import { operationActions } from '../operationActions'
import { canRecallFps } from '../recall/canRecallFps'
import { isDeletable } from '../schedule/paymentCalendar'
import { cheque } from './cheque'
import { repeatCreditPayment } from './repeatCreditPayment'

export type RelatedDialog = 'base' | 'refunds'

/**
 * The window keeps the open dialog in its own state, so the menu gets just the function that sets
 * it.
 */
interface MenuOptions {
  readonly operation: Partial<OperationDocument>
  readonly openDialog: (dialog: RelatedDialog) => void
}

/**
 * Only truthiness counts, hence `unknown`: a list length of 0 or a missing id hides an entry,
 * while a number, an object or a function shows it.
 */
interface Entry {
  readonly isOffered: unknown
}

/** The operation that the window shows: for a schedule, one payment of it. */
const paymentOf = ({ currentData, ...schedule }: Partial<OperationDocument>): Partial<OperationDocument> =>
  currentData ? { ...currentData, actions: { ...schedule.actions, ...currentData.actions } } : schedule

/** Whether the operation can be repeated unchanged and saved as a template. */
const isPlain = ({ isPeriodicChange, autoPayment, fpsPayment }: Partial<OperationDocument>) =>
  !isPeriodicChange && !autoPayment && !fpsPayment

const chargeUrl = (chargeId = '') => documentUrls.printUrl(path`eggCharges/${chargeId}`)

/**
 * Fixes the id when the menu is built. It accepts undefined because entries are also built when
 * they will not be offered.
 */
const openWindow = (id: string | undefined) => () => operationActions.openOperationModalDetails({ id })

/** A menu entry that opens a page. It is offered only if there is an address that the customer may open. */
function pageLink(address: Address | undefined): Pick<LinkEntry, 'onClick'> & Entry {
  // Access is checked while the menu is built, not on the click. The handler tests `address` again
  // because it exists even for an entry without one.
  return {
    isOffered: address && canOpenPage(address)(getState()),
    // The window is closed before the move, so that it does not stay over the new page.
    onClick() {
      modalActions.closeModal()
      if (address) navigation.move(address)
    },
  }
}

/**
 * Undefined if the operation has no link for repeating, which `pageLink` turns into an entry that
 * is not offered.
 */
function repeatAddress(operation: Partial<OperationDocument>): Address | undefined {
  const link = getRepeatDocumentLink(operation)
  return link && addressOf(link.to, link.query)
}

async function askToSwitchOff(id: string) {
  // The module loads while the customer is still reading the question. If loading fails, the whole
  // wait rejects and nothing is recalled.
  const [isSure, { autoPaymentActions }] = await Promise.all([
    popupService.askYesOrNo({
      text: localize('autoPayment/recall/confirm/title'),
      confirm: localize('popup/answer/switchOff'),
      cancel: localize('popup/answer/keep'),
    }),
    import('../schedule/autoPaymentActions'),
  ])
  // A refusal closes the menu and leaves the window open; only a confirmed answer closes the
  // window, before the recall starts.
  if (!isSure) return modalMenuActions.modalMenuClose()
  modalActions.closeModal()
  await autoPaymentActions.recallProduct(id)
}

function autoPaymentLinks(operation: Partial<OperationDocument>): readonly (LinkEntry & Entry)[] {
  const { id, autoPayment, actions } = operation
  // Without an id there is nothing to recall by, so the same check also guards the handler below.
  if (!id || !autoPayment || !selectData(dataIds.USER_SERVICES)(getState()).autoPayment) return []
  // Changing and switching off have separate permissions. Without the one for changing, the link
  // stays undefined and only that entry drops out.
  const link = actions?.canChangeAutoPayment ? getChangeDocumentLink(operation) : undefined
  return [
    {
      ...pageLink(link && addressOf(link.to, link.query)),
      name: localize('autoPayment/menu/change'),
      icon: PeriodicSettingsIcon,
    },
    {
      name: localize('autoPayment/menu/recall'),
      icon: WithdrawIcon,
      isOffered: actions?.canTerminateAutoPayment,
      onClick: () => void askToSwitchOff(id),
    },
  ]
}

function linksOf(operation: Partial<OperationDocument>): readonly (LinkEntry & Entry)[] {
  const { id, type, currentData, autoPayment, autoBaseDocId, fpsPayment, chargeId, linkedDocId, incomingDocId } =
    operation
  const { withdrawService } = selectData(dataIds.USER_SERVICES)(getState())
  const payment = paymentOf(operation)
  const { status, actions, withdrawId } = payment
  // `withdrawId` decides between two entries: with it the withdrawal can be opened once the status
  // is recalled, without it a recall may still be possible.
  const withdrawal = pageLink(withdrawId ? `/withdraws/${encodeURIComponent(withdrawId)}` : undefined)
  // The payment's own id comes first, so that for a schedule one payment is recalled; the id of
  // the operation is used only if the payment has none.
  const recall = pageLink(`/recall/${encodeURIComponent(payment.id ?? id ?? '')}`)
  // Payments of bills are not repeated through this link, nor are automatic payments, FPS payments
  // and changes of a schedule.
  const repeat = pageLink(isPlain(operation) && !paysCharge(operation) ? repeatAddress(operation) : undefined)
  // Serves as both the condition and the click handler of the second repeat entry.
  const payCredit = repeatCreditPayment(operation)
  // The permission alone is not enough: a planned payment with `canWithdraw` set still gets no
  // recall entry, and neither does one that already has a withdrawal.
  const canRecall =
    withdrawService && actions?.canWithdraw && !withdrawId && status !== 'planned' && !autoPayment && !fpsPayment
  // For example, an operation with id 7 and `autoBaseDocId` 3 leads to 3. If `autoPayment` is set
  // as well, the 3 is ignored, and the entry appears only when there is `currentData`, leading to
  // 7.
  const orderId = autoPayment ? undefined : autoBaseDocId
  // The withdrawal and recall entries set `isOffered` after the spread and so replace the value
  // from `pageLink`. They have to include the old value in the new condition, or the check of the
  // page would be lost.
  return [
    {
      name: localize('history/main'),
      icon: DocumentIcon,
      isOffered: currentData || orderId,
      onClick: openWindow(orderId || id),
    },
    {
      ...withdrawal,
      name: localize('history/withdrawalDocument'),
      icon: DocumentIcon,
      isOffered: status === 'recalled' && withdrawal.isOffered,
    },
    {
      ...recall,
      name: localize('history/recall'),
      icon: WithdrawIcon,
      isOffered: canRecall && recall.isOffered,
    },
    { ...repeat, name: localize('history/repeat'), icon: RepeatIcon },
    { name: localize('history/repeat'), icon: RepeatIcon, isOffered: payCredit, onClick: payCredit },
    ...autoPaymentLinks(operation),
    {
      name: localize('history/revertedFPS'),
      icon: DocumentIcon,
      isOffered: type === DocType.FPSIncoming && linkedDocId,
      onClick: openWindow(linkedDocId),
    },
    {
      name: localize('history/incomingPayment'),
      icon: DocumentIcon,
      isOffered: type === DocType.FPSwithdrawDocument && incomingDocId,
      onClick: openWindow(incomingDocId),
    },
    {
      name: localize('history/chargeDetails'),
      icon: DocumentIcon,
      isOffered: type === 'BUDGET' && chargeId && !getState().app.mobile,
      href: chargeUrl(chargeId),
    },
  ]
}

/**
 * An entry here has either its own click handler or a `ref`, in some cases with `pageParams`.
 */
function itemsOf({ operation, openDialog }: MenuOptions): readonly (ActionEntry & Entry)[] {
  const { baseOperation, refunds, payments, doPeriodically, isPeriodicChange, autoPayment } = operation
  const { fpsPayment, chargeId } = operation
  const { app, modal } = getState()
  const { templateCreateService } = selectData(dataIds.USER_SERVICES)(getState())
  // The native app counts as a phone even when `mobile` is off.
  const isOnPhone = app.native || app.mobile
  // `paymentOf` drops the id of the schedule when there is a current payment. The id is set again
  // after the spread, so that the receipt still has one if the current payment lacks it.
  const payment = { ...paymentOf(operation), id: operation.currentData?.id ?? operation.id }
  // An empty list of payments makes no schedule unless `doPeriodically` is set, and a change of a
  // schedule does not count as one.
  const isSchedule = (payments?.length || doPeriodically) && !isPeriodicChange
  // One payment that can be edited or deleted is enough to offer changes to the schedule.
  const canChange = payments?.some(({ actions }) => actions?.canEditSum || actions?.canEditDate || actions?.canDelete)
  // Falsy as soon as `autoPayment` names a base document, which leaves out both entries for
  // automatic payments at the end of the list.
  const isAutomatic = autoPayment && !autoPayment.autoBaseDocId
  const canKeep = templateCreateService && templateCreateAvailable(operation)
  const { pageParams } = modal
  // Names and refs may repeat as long as the conditions tell the entries apart. `changePayments`,
  // for example, is offered for a whole schedule, and again with `deleteDates` set to the date of
  // the one payment to delete.
  return [
    {
      name: localize('history/baseOperation'),
      icon: DocumentIcon,
      isOffered: baseOperation && app.mobile,
      onClick: () => openDialog('base'),
    },
    {
      name: localize('history/refundOperations'),
      icon: DocumentIcon,
      isOffered: refunds?.length && app.mobile,
      onClick: () => openDialog('refunds'),
    },
    {
      name: localize('common/printVersionMobile'),
      icon: DocumentIcon,
      isOffered: isOnPhone && payment.id,
      onClick: () => openLink(cheque.url(payment)),
    },
    {
      name: localize('history/share'),
      icon: ShareIcon,
      isOffered: isOnPhone && payment.id && cheque.canShare(),
      onClick: () => void cheque.share(payment),
    },
    {
      name: localize('history/chargeDetails'),
      icon: DocumentIcon,
      isOffered: chargeId && (isOnPhone || fpsPayment),
      onClick: () => openLink(chargeUrl(chargeId)),
    },
    {
      name: localize('history/recallFPS'),
      icon: WithdrawIcon,
      isOffered: canRecallFps(operation, getState()),
      ref: 'recallFPS',
    },
    {
      name: localize('templates/create'),
      icon: TemplateIcon,
      isOffered: canKeep && isPlain(operation) && !hasMovedNothing(payment),
      ref: 'template',
    },
    {
      name: localize('history/allPeriodicPayments'),
      icon: PeriodicIcon,
      isOffered: isSchedule,
      ref: 'allPeriodicPayments',
    },
    {
      name: localize('history/changePayments'),
      icon: PeriodicSettingsIcon,
      isOffered: isSchedule && canChange,
      ref: 'changePayments',
    },
    {
      name: localize('history/deleteOne'),
      icon: WithdrawIcon,
      isOffered: operation.currentData && isDeletable(payment),
      ref: 'changePayments',
      pageParams: { deleteDates: payment.date },
    },
    {
      name: localize('history/changePaymentsHistory'),
      icon: HistoryIcon,
      isOffered: isSchedule,
      ref: 'changeHistory',
    },
    {
      name: localize('history/allPeriodicPayments'),
      icon: PeriodicIcon,
      isOffered: isAutomatic,
      ref: 'allAutoPayments',
      pageParams,
    },
    {
      name: localize('autoPayment/history/title'),
      icon: HistoryIcon,
      isOffered: isAutomatic,
      ref: 'changeAutoHistory',
      pageParams,
    },
  ]
}

/** What the customer can do with an operation now. Entries for pages that they may not open are left out. */
export const operationMenu = (options: MenuOptions) => ({
  links: linksOf(options.operation).filter(({ isOffered }) => isOffered),
  items: itemsOf(options).filter(({ isOffered }) => isOffered),
})
