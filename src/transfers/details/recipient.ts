import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { type RecipientInfo, transferCommonActions } from '@/payments/transferCommonActions'
import { resolveCorrAccount } from '@/products/banks/branchCorrAccounts'
import { findBank } from '../bankDetails'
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
  const { internalPaymentSwitcher: isInternal = false, toBranchName, isInnFromApi = false } = page.form.values(state)
  const isOn = isLookupOn(page, state)
  const found = foundRecipients(page, state)
  const branches = offeredBranches(page, state)
  const isKnown = isOn && isInternal && Boolean(found?.length) && branches.length > 0
  return {
    isBankFieldsVisible: !isOn || found !== undefined,
    isRecipientParamsVisible:
      !isOn || (found !== undefined && found.length < 2) || Boolean(toBranchName) || !isInternal,
    isRecipientInnReadOnly: isKnown && isInnFromApi,
    hasOneBranch: isInternal && branches.length === 1,
  }
}

const recipientValues = ({ kind }: Requisites, { name, inn = '', checkDataId = '' }: RecipientInfo): Values => ({
  ...(name && { [kind.nameField]: name }),
  toInn: inn,
  checkDataId,
  isInnFromApi: true,
})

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
  const { bic: former, toBranchCorAcc, internalPaymentSwitcher = false } = page.form.values(state)
  const bank = findBank(bic, state)
  const branch = findBranch(bic, state)
  // A bank without listed accounts would keep the account of the former bank.
  const kept = bic === former ? toBranchCorAcc : undefined
  const recipient = recipientAt(page, bic, state)
  const isHalfTyped = bic.length > 0 && bic.length < 9
  setMode(page, isHalfTyped ? internalPaymentSwitcher : Boolean(branch), {
    bic,
    toBranchName: (branch ?? bank)?.name ?? '',
    toBranchCorAcc: (branch ? branch.corrAccount : bank && resolveCorrAccount(bank, kept)) ?? '',
    ...(recipient ? recipientValues(page, recipient) : { checkDataId: '' }),
  })
}

/** Switches to a transfer within the bank. The only branch is filled in; of several the customer chooses one. */
export function switchToInternal(page: Requisites) {
  const state = getState()
  const [only, ...others] = offeredBranches(page, state)
  const branch = others.length === 0 ? only : findBranch(page.form.values(state).bic, state)
  if (branch) setBic(page, branch.bic)
  else setMode(page, true, { bic: '', toBranchName: '', toBranchCorAcc: '' })
}

function takeAnswer(page: Requisites) {
  const { kind, form, actions } = page
  const { internalRecipients: found, hasLookupFailed } = page.selectRecord(getState())
  const [first, second] = found
  // If the account wasn't typed, its name and bank came with it from a template, an operation or a trusted recipient.
  if (hasLookupFailed && form.values().isAccountTyped && !kind.keepsNameOnFailure) {
    actions.setFormValues({ [kind.nameField]: '', bic: '', toBranchName: '', toBranchCorAcc: '' })
  }
  actions.setFormValues(first && !second ? recipientValues(page, first) : { checkDataId: '' })
  if (!first) return
  const { bic } = second ? form.values() : first
  if (bic) setBic(page, bic)
  else switchToInternal(page)
}

/** Asks whose account is in the field, unless the bank has already answered. */
export async function lookUpRecipient(page: Requisites) {
  const { id } = page.kind
  const state = getState()
  const account = accountOf(page, state)
  const { internalRecipientAccount, isFromQRCode } = page.selectRecord(state)
  if (!isLookupOn(page, state) || account === internalRecipientAccount) return
  if (internalRecipientAccount) transferCommonActions.clearInternalRecipients(id)
  if (account.length < 20) return

  const params = { account, internalPaymentSwitcher: page.form.values(state).internalPaymentSwitcher }
  if (isFromQRCode) return transferCommonActions.getRecipientsSuccess(id, null, params)
  await transferCommonActions.getRecipientsByAccount(id, params, () => {
    if (accountOf(page, getState()) === account) takeAnswer(page)
    else transferCommonActions.clearInternalRecipients(id)
  })
}
