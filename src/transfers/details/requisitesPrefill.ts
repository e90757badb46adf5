/*
 * Turns a saved template, an earlier operation or a page address into the starting values of a
 * requisites form, and finishes the form once they are in place. The three `from...` functions map
 * their source to form fields and hand the result to `prefillOf`, which settles everything that
 * depends on the recipient's bank. `afterFilling` works on the live form later, so it must run
 * after those values have been stored.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import type { OperationDocument } from '@/documents/operationRecords'
import type { FormValues } from '@/forms/state/formSlice'
import { maskAccountNumber } from '@/i18n/masks/products'
import { billValues, readHousingCharge } from '@/payments/housing/housingBill'
import { typedBefore } from '@/payments/page/cameWith'
import { NothingToPay } from '@/payments/page/nothingToPay'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentStart } from '@/payments/page/paymentPage'
import { warningOnLoadForm } from '@/payments/page/warningOnLoadForm'
import { paymentPageTypes } from '@/payments/paymentPages'
import type { TransferTemplate } from '@/payments/templates/transferTemplate'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { getMaxDescriptionLength, keptVat, withoutVatText } from '@/payments/vat/vat'
import { applyCorrAccount } from '@/products/banks/branchCorrAccounts'
import { findBank, isRenamed, selectOwnInn } from '../bankDetails'
import { findBranch, lookUpRecipient, switchToInternal } from './recipient'
import type { Requisites, RequisitesState, RequisitesValues } from './requisitesSlice'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly INCOME_TYPES: readonly { readonly id: string; readonly code: string; readonly description?: string }[]
  }
}

declare module '@/documents/operationRecords' {
  interface OperationDocument {
    /** The current name of the recipient's bank. */
    readonly toBranchNameNew?: string
    readonly isUtilityBill?: boolean
  }
}

type Prefill = PaymentPrefill<RequisitesValues>

/** The bank itself names the holders of its accounts. */
const typedFor = ({ kind }: Requisites, values: FormValues, state: RootState) =>
  findBranch(getStringValue(values.bic), state) ? {} : typedBefore(values, [kind.nameField, 'toInn', 'kpp'])

/** Completes the values: the bank's data come from the directory, and a source that can't pay there is dropped. */
function prefillOf(page: Requisites, values: FormValues, record: Partial<RequisitesState>, state: RootState): Prefill {
  // The BIC alone decides whether the transfer is internal: if a branch has it, the sources, the
  // switcher, the bank's name and the correspondent account all follow that branch. Otherwise the
  // name comes from the bank directory and any correspondent account in the values is kept.
  const bic = getStringValue(values.bic)
  const branch = findBranch(bic, state)
  return {
    form: {
      ...values,
      from: page.selectSources(Boolean(branch), state).find(({ id }) => id === values.from)?.id,
      account: maskAccountNumber(getStringValue(values.account)),
      description: withoutVatText(getStringValue(values.description)),
      internalPaymentSwitcher: Boolean(branch),
      toBranchName: (branch ?? findBank(bic, state))?.name,
      ...(branch && { toBranchCorAcc: branch.corrAccount }),
    },
    page: { ...record },
  }
}

/**
 * Sources may hold the income type's code while the form needs its id. An unknown or absent code
 * gives undefined.
 */
const incomeTypeIdOf = (code: unknown, state: RootState) =>
  selectData(dataIds.INCOME_TYPES)(state).find(type => type.code === code)?.id

/**
 * `VatType` must be read from the description here, because `prefillOf` then cuts the VAT text out
 * of it.
 */
export function fromTemplate(page: Requisites, template: TransferTemplate, state: RootState): Prefill {
  const { name, toBranchNameNew, model = {} } = template
  const values = {
    ...model,
    templateName: name,
    VatType: keptVat(getStringValue(model.description)),
    branchNameChanged: isRenamed(model.toBranchName, toBranchNameNew),
    incomeTypeId: model.incomeTypeId ?? incomeTypeIdOf(model.incomeTypeCode, state),
  }
  // The presence of the key counts, whatever its value.
  const record = { isUtilityBill: 'utilityBillsPayDocId' in model }
  return prefillOf(page, { ...values, typed: typedFor(page, values, state) }, record, state)
}

/**
 * Renames the operation's fields to the form's. The receiver's name lands in `fio` or `orgName` by
 * kind, and `uip` and `kpp` are set just for the kinds that send them.
 */
export function fromOperation(page: Requisites, operation: OperationDocument, state: RootState): Prefill {
  const values = {
    from: operation.fromId,
    amount: operation.amount,
    description: operation.description,
    VatType: keptVat(getStringValue(operation.description)),
    toInn: operation.toInn,
    [page.kind.nameField]: operation.receiverName,
    account: operation.toNumber,
    bic: operation.toBranchBic,
    toBranchCorAcc: operation.toBranchCorAcc,
    branchNameChanged: isRenamed(operation.toBranchName, operation.toBranchNameNew),
    incomeTypeId: incomeTypeIdOf(operation.incomeTypeCode, state),
    ...(page.kind.isBusiness && { uip: operation.uip }),
    ...(page.kind.key === 'legal' && { kpp: operation.toKpp }),
  }
  const record = { isUtilityBill: operation.isUtilityBill }
  return prefillOf(page, { ...values, typed: typedFor(page, values, state) }, record, state)
}

/**
 * Handles links, bills and scanned codes. Bills and code data are used for business kinds; for a
 * private recipient the address supplies no more than `from`.
 */
export async function fromAddress(page: Requisites, start: PaymentStart): Promise<Prefill> {
  const { kind, vatId } = page
  const { from, fromQR, qrDocId, qrCode } = start.address
  const bill = kind.isBusiness ? await readHousingCharge(start) : undefined
  // Read after the bill has arrived, so the values are built from the store as it is then, not as
  // it was before the wait.
  const state = getState()
  const { doc, external } = state.paymentSingleQr
  // A code was promised by the address, but no source of its data is left, so an empty form is not
  // opened.
  if (kind.isBusiness && fromQR && !bill && !doc && !external) throw new NothingToPay('codeLost')
  const payee = bill && {
    account: bill.account,
    [kind.nameField]: bill.payeeName,
    toInn: bill.payeeInn,
    kpp: bill.payeeKpp,
    bic: bill.bankBic,
  }
  // Later spreads win: the matching external document over `doc`, the bill over both, and `from`
  // in the address over them all. `prefillOf` still drops that source if it can't be used for this
  // transfer.
  const values = {
    ...(kind.isBusiness && fromQR && { ...doc, ...external?.find(({ id }) => String(id) === qrDocId) }),
    ...(bill && payee && billValues(bill, payee, getMaxDescriptionLength(vatId, {}, state), state)),
    ...(from && { from }),
  }
  // `isFilledIn` needs both a code and a non-empty account. A code that gave no account leaves it
  // false, and without a bill the form keeps its usual steps.
  const record = {
    bill,
    isFilledIn: Boolean(fromQR && 'account' in values && values.account),
    isFromQRCode: kind.key === 'legal' && Boolean(qrCode),
  }
  return prefillOf(page, values, record, state)
}

/**
 * The order matters: the payer's INN is set, the recipient is looked up, and just then is the
 * transfer switched or its bank data completed.
 */
export async function afterFilling(page: Requisites, { type }: PaymentStart) {
  const { kind, form, actions } = page
  const state = getState()
  transferCommonActions.setPayerInn(kind.id, selectOwnInn(state))
  await lookUpRecipient(page)

  const services = selectData(dataIds.USER_SERVICES)(state)
  const mayLeaveBank = services.transferRubExternalOutAccService || services.transferRubExternalOutCardService
  // A user with neither service for external transfers starts a blank form as an internal one.
  // Other start types keep the recipient they came with.
  if (type === paymentPageTypes.USUAL && !mayLeaveBank && !form.values().internalPaymentSwitcher) switchToInternal(page)

  // Read again after the lookup and the switch, so the warning and the correspondent account go by
  // the form as those steps left it.
  const values = form.values()
  warningOnLoadForm(values)
  // Storing the account also clears `branchNameChanged`, which is why the warning is given first,
  // from the values still holding that flag.
  applyCorrAccount(findBank(values.bic, state), values, toBranchCorAcc =>
    actions.setFormValues({ toBranchCorAcc, branchNameChanged: false }),
  )
}
