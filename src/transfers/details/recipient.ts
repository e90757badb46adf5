import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { isTyped } from '@/payments/page/cameWith'
import { type RecipientInfo, transferCommonActions } from '@/payments/transferCommonActions'
import { resolveCorrAccount } from '@/products/banks/branchCorrAccounts'
import { findBank, selectBanks } from '../bankDetails'
import type { Requisites, RequisitesValues } from './requisitesSlice'

type Values = Partial<RequisitesValues>

const selectBranches = selectData(dataIds.BRANCHES)
export const findBranch = (bic: string | undefined, state: RootState) =>
  selectBranches(state).find(branch => branch.bic === bic)

export const accountOf = ({ form }: Requisites, state: RootState) => unmaskAccountNumber(form.values(state).account)

const isLookupOn = (page: Requisites, state: RootState) =>
  Boolean(selectData(dataIds.CONFIGS)(state).commonTransfer?.searchRecipientInfoByAccount) &&
  !page.selectRecord(state).bill

/** The holders of the account in the field. Undefined until the bank has answered about this account. */
export function foundRecipients(page: Requisites, state: RootState): readonly RecipientInfo[] | undefined {
  const { internalRecipientAccount, internalRecipients } = page.selectRecord(state)
  return internalRecipientAccount === accountOf(page, state) ? internalRecipients : undefined
}

/** The account's holder at the branch with this BIC. A single holder without a BIC counts for every branch. */
export function recipientAt(page: Requisites, bic: string | undefined, state: RootState): RecipientInfo | undefined {
  const found = foundRecipients(page, state) ?? []
  return found.find(one => (one.bic ? one.bic === bic : found.length === 1 && findBranch(bic, state)))
}

/** The branches that have the account, or all branches if the bank hasn't named any. */
function offeredBranches(page: Requisites, state: RootState) {
  const found = foundRecipients(page, state) ?? []
  const knowing = selectBranches(state).filter(({ bic }) => found.some(recipient => recipient.bic === bic))
  return knowing.length > 0 ? knowing : selectBranches(state)
}

/** Which of the recipient's fields are shown, and which can't be changed. */
export function recipientView(page: Requisites, state: RootState) {
  const {
    internalPaymentSwitcher: isInternal = false,
    toBranchName,
    bic,
    isInnFromApi = false,
  } = page.form.values(state)
  const isOn = isLookupOn(page, state)
  const found = foundRecipients(page, state)
  const branches = offeredBranches(page, state)
  const isKnown = isOn && isInternal && isInnFromApi && Boolean(found?.length) && branches.length > 0
  return {
    isBankFieldsVisible: !isOn || found !== undefined,
    isRecipientParamsVisible:
      !isOn || (found !== undefined && found.length < 2) || Boolean(toBranchName) || !isInternal,
    isRecipientInnReadOnly: isKnown,
    isRecipientNameReadOnly: isKnown && Boolean(recipientAt(page, bic, state)?.name),
    hasOneBranch: isInternal && branches.length === 1,
  }
}

const recipientValues = ({ kind, form }: Requisites, { name, inn = '', checkDataId = '' }: RecipientInfo): Values => ({
  ...(name && { [kind.nameField]: name }),
  toInn: inn,
  // It belongs to the organisation with the former INN.
  ...(kind.key === 'legal' && form.values().toInn !== inn && { kpp: '' }),
  checkDataId,
  isInnFromApi: true,
})

/** The bank's answer names the holder at one branch, so it isn't true of another bank. */
function withoutHolder({ kind }: Requisites, values: Values): Values {
  const isOfHolder = values.isInnFromApi === true
  return {
    checkDataId: '',
    ...(isOfHolder && { toInn: '', isInnFromApi: false }),
    ...(isOfHolder && !isTyped(values, kind.nameField) && { [kind.nameField]: '' }),
  }
}

/** Whether the bank has said that the chosen branch of its own doesn't have the account. */
export function isUnknownAtBranch(page: Requisites, state: RootState): boolean {
  const { hasLookupFailed, isFromQRCode } = page.selectRecord(state)
  const { bic } = page.form.values(state)
  if (!findBranch(bic, state) || !isLookupOn(page, state) || hasLookupFailed || isFromQRCode) return false
  return foundRecipients(page, state)?.every(recipient => recipient.bic && recipient.bic !== bic) === true
}

/** Switches between transfers within the bank and outside. Clears a source that may not pay in the new mode. */
function setMode(page: Requisites, isInternal: boolean, values: Values) {
  const state = getState()
  const { from } = page.form.values(state)
  const mayPay = page.selectSources(isInternal, state).some(({ id }) => id === from)
  page.actions.setFormValues({ ...values, internalPaymentSwitcher: isInternal, ...(!mayPay && { from: '' }) })
}

/** Sets the BIC and what follows from it: the bank's name and account, and whether the transfer is within the bank. */
export function setBic(page: Requisites, bic: string) {
  const state = getState()
  const values = page.form.values(state)
  const { bic: former, toBranchCorAcc, internalPaymentSwitcher = false } = values
  const bank = findBank(bic, state)
  const branch = findBranch(bic, state)
  // A bank without listed accounts would keep the account of the former bank.
  const kept = bic === former ? toBranchCorAcc : undefined
  const recipient = recipientAt(page, bic, state)
  const isHalfTyped = bic.length > 0 && bic.length < 9
  setMode(page, isHalfTyped ? internalPaymentSwitcher : branch !== undefined, {
    bic,
    toBranchName: (branch ?? bank)?.name ?? '',
    toBranchCorAcc: (branch ? branch.corrAccount : bank && resolveCorrAccount(bank, kept)) ?? '',
    ...(recipient ? recipientValues(page, recipient) : withoutHolder(page, values)),
  })
}

/** Takes a BIC from the customer's hand, so that it stays when the account changes. */
export function typeBic(page: Requisites, bic: string) {
  page.form.change('bic', bic)
  setBic(page, bic)
}

export const pickBank = (page: Requisites, id: string | number) =>
  typeBic(page, selectBanks(getState()).find(bank => bank.id === id)?.bic ?? '')

/** Switches to a transfer within the bank. The only branch is filled in; of several the customer chooses one. */
export function switchToInternal(page: Requisites) {
  const state = getState()
  const [only, ...others] = offeredBranches(page, state)
  const branch = others.length === 0 ? only : findBranch(page.form.values(state).bic, state)
  if (branch) setBic(page, branch.bic)
  else setMode(page, true, { bic: '', toBranchName: '', toBranchCorAcc: '' })
}

function takeAnswer(page: Requisites) {
  const [first, second] = page.selectRecord(getState()).internalRecipients
  const isOnly = first !== undefined && !second
  if (isOnly) page.actions.setFormValues(recipientValues(page, first))
  const bic = (isOnly && first.bic) || page.form.values().bic
  if (bic) setBic(page, bic)
  else if (first) switchToInternal(page)
}

/** A changed account ends a transfer within the bank. Where the bank isn't asked about it, the chosen branch decides. */
function followBranch(page: Requisites) {
  const { bic = '', internalPaymentSwitcher } = page.form.values()
  if (findBranch(bic, getState()) && !internalPaymentSwitcher) setBic(page, bic)
}

/** Asks whose account is in the field, unless the bank has already answered. */
export async function lookUpRecipient(page: Requisites) {
  const { id } = page.kind
  const state = getState()
  const account = accountOf(page, state)
  const { internalRecipientAccount, isFromQRCode } = page.selectRecord(state)
  if (!isLookupOn(page, state)) return followBranch(page)
  if (account === internalRecipientAccount) return
  if (internalRecipientAccount) transferCommonActions.clearInternalRecipients(id)
  if (account.length < 20) return

  const params = { account, internalPaymentSwitcher: page.form.values(state).internalPaymentSwitcher }
  if (isFromQRCode) return transferCommonActions.getRecipientsSuccess(id, null, params)
  await transferCommonActions.getRecipientsByAccount(id, params, () => {
    if (accountOf(page, getState()) === account) takeAnswer(page)
    else transferCommonActions.clearInternalRecipients(id)
  })
}
