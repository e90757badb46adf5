/*
 * Builds the first values of the budget form from a template, a past operation or the page's
 * address. Each source is brought to one set of field names and passes through asForm, which
 * returns the form's values together with the page's record. Templates and operations first go
 * through ofDocument, which undoes what sending had added. afterFilling runs when the values are
 * already in the store, because it reads them back, corrects those that depend on others and may
 * ask whose tax is being paid.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue as textOf } from '@/core/utils/values'
import type { OperationDocument } from '@/documents/operationRecords'
import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { maskBudgetField107 } from '@/i18n/masks/documents'
import { maskAccountNumber } from '@/i18n/masks/products'
import { billValues, readHousingCharge } from '@/payments/housing/housingBill'
import { typedBefore } from '@/payments/page/cameWith'
import { NothingToPay } from '@/payments/page/nothingToPay'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentStart } from '@/payments/page/paymentPage'
import { warningOnLoadForm } from '@/payments/page/warningOnLoadForm'
import { paymentPageTypes } from '@/payments/paymentPages'
import { canPayForOtherPerson } from '@/payments/roubles/budgetIndicators'
import type { TransferTemplate } from '@/payments/templates/transferTemplate'
import { getMaxDescriptionLength, keptVat, withoutVatText } from '@/payments/vat/vat'
import { popupService } from '@/platform/dialogs/popupService'
import { applyCorrAccount } from '@/products/banks/branchCorrAccounts'
import { findBank, isRenamed, selectOwnInn } from '../bankDetails'
import { dropForbiddenStatus, followLoadedKind } from './budgetChanges'
import { getTags, selectBudgetSettings } from './budgetSelectors'
import { type BudgetState, type BudgetValues, budgetForm, paymentBudgetActions, selectBudget } from './budgetSlice'
import { chargeValues, readCharge } from './registryCharge'
import { readTax, taxValues } from './tax'

/**
 * Adds these properties to an interface declared in another module, so that fromOperation can read
 * them with their types.
 */
declare module '@/documents/operationRecords' {
  interface OperationDocument {
    /** The kind of a payment to the budget. */
    readonly adminTag?: string
    /** The kind of its field 107. */
    readonly taxPeriod?: string
    readonly isInvoice?: boolean
  }
}

type Prefill = PaymentPrefill<BudgetValues>

const { SUBSTITUTION, SUBSTITUTION_QR, CHARGE, FAST } = paymentPageTypes

/** Converts the values of a document to those of the form's fields. */
function asForm(values: FormValues, record: Partial<BudgetState>, state: RootState): Prefill {
  // The three parts are taken out here, so they reach the form only as the single field107Param.
  const { field107Param1, field107Param2, field107Param3, ...others } = values
  // A document writes "0" where the form has the kind UNDEFINED. A bill's "0" thus becomes
  // UNDEFINED, and its field107Param becomes "0" below.
  const field107 = values.field107 === '0' ? 'UNDEFINED' : textOf(values.field107)
  // The parts are joined only if the first is present; otherwise a ready field107Param is used.
  const period = field107Param1
    ? maskBudgetField107(textOf(field107Param1), textOf(field107Param2), textOf(field107Param3))
    : textOf(values.field107Param)
  // An explicit payForOther wins, be it a boolean or text: "false" stays false even with status
  // "26", while a missing one becomes true with that status. The tag comes as a name and is stored
  // as the id from the list, or undefined if it is not listed.
  return {
    form: {
      ...others,
      clientInn: textOf(values.clientInn) || selectOwnInn(state),
      toAccount: maskAccountNumber(textOf(values.toAccount)),
      payForOther: String(values.payForOther ?? textOf(values.field101) === '26') === 'true',
      tag: getTags(state).find(({ tag }) => tag === values.tag)?.id,
      field107,
      field107Param: field107 === 'UNDEFINED' ? '0' : period,
    },
    page: { ...record },
  }
}

/** Removes what was added to the purpose on sending: the payer of somebody else's debt, and the line about VAT. */
function stripBudgetDescription({
  description,
  payForOther,
  field101,
  clientInn,
  payerName,
  payerAddress,
}: FormValues) {
  // Must equal the added text exactly, or nothing is removed. INN "1" and name "A" without an
  // address give "1//A//" and a line break; empty parts leave no gap.
  const payer = `${[clientInn, payerName, payerAddress].filter(Boolean).join('//')}//\n`
  const hasPayer = payForOther && textOf(field101) !== '26'
  return withoutVatText(hasPayer ? textOf(description).replace(payer, '') : textOf(description))
}

/** In a document `inn` belongs to the person who owes the tax. */
const ofDocument = (document: FormValues): FormValues => ({
  ...document,
  description: stripBudgetDescription(document),
  VatType: keptVat(textOf(document.description)),
  clientInn: document.clientInn || (document.payForOther ? '' : document.inn),
  payerInn: document.payerInn || (document.payForOther ? document.inn : ''),
  typed: typedBefore(document, ['toName', 'toInn', 'field103']),
})

export function fromTemplate({ name, toBranchNameNew, model = {} }: TransferTemplate, state: RootState): Prefill {
  const values = {
    ...ofDocument(model),
    templateName: name,
    branchNameChanged: isRenamed(model.toBranchName, toBranchNameNew),
  }
  // The mere presence of the key marks a utility bill, even if its value is empty, whereas invoice
  // counts by its value.
  return asForm(values, { isUtilityBill: 'utilityBillsPayDocId' in model, isInvoice: Boolean(model.invoice) }, state)
}

export function fromOperation(operation: OperationDocument, state: RootState): Prefill {
  const { payForOther, isUtilityBill, isInvoice } = operation
  // Uses the form's names, so that ofDocument can sort out the INNs. If payForOther is true, `inn`
  // is "7704123456" and both other INNs are missing, that number becomes payerInn, and asForm puts
  // the customer's own into clientInn.
  const document = {
    payForOther,
    payerName: operation.payerName,
    payerAddress: operation.payerAddress,
    payerInn: operation.payerInn,
    clientInn: operation.clientInn,
    inn: operation.inn,
    // For somebody else's tax the bank repeats that person here, and no field would show or change it.
    payer: payForOther && operation.taxStatus?.trim() !== '26' ? '' : operation.payer,
    tag: operation.adminTag,
    uip: operation.uip,
    amount: operation.amount,
    description: operation.description,
    from: operation.fromId,
    toName: operation.receiverName,
    toAccount: operation.toNumber,
    toInn: operation.toInn,
    toBic: operation.toBranchBic,
    toBranchCorAcc: operation.toBranchCorAcc,
    branchNameChanged: isRenamed(operation.toBranchName, operation.toBranchNameNew),
    field101: operation.taxStatus,
    field102: operation.kpp,
    field103: operation.toKpp,
    field104: operation.taxCBC,
    field105: operation.taxOKATO,
    field106: operation.taxReason,
    field107: operation.taxPeriod,
    field107Param1: operation.taxPeriodParam1,
    field107Param2: operation.taxPeriodParam2,
    field107Param3: operation.taxPeriodParam3,
    field108: operation.taxDocNum,
    field109: operation.taxDocDate,
  }
  return asForm(ofDocument(document), { isUtilityBill, isInvoice }, state)
}

/**
 * The pattern also splits at the line break. Each name needs exactly one separator: indenting the
 * second line would add empty names.
 */
const requisiteNames = `uip toName toAccount toInn toBic toBranchName toBranchCorAcc amount description
field101 field103 field104 field105 field106 field107 field108 field109`.split(/\s/)
/**
 * Taken from the address for SUBSTITUTION but not for SUBSTITUTION_QR.
 */
const handedOverNames = `from field102 field107Param1 field107Param2 field107Param3 billDate fpsCheckCode legalAct
payerId payerInn payerAddress payerName paymentTerm payForOther`.split(/\s/)

function addressValues({ type, address }: PaymentStart): FormValues {
  // Empty values are left out, so they don't overwrite anything when the result is spread.
  const given = (names: readonly string[]) =>
    Object.fromEntries(names.filter(name => address[name]).map(name => [name, address[name]]))
  if (type === SUBSTITUTION) return given([...requisiteNames, ...handedOverNames])
  // Other types of start take no requisites from the address.
  if (type !== SUBSTITUTION_QR) return {}
  const innField = address.field101 === '26' ? 'payerInn' : 'clientInn'
  // The given values are spread last, so a uip in the address wins over docidx.
  return { uip: address.docidx, [innField]: address.inn, ...given([...requisiteNames, 'field107Param']) }
}

/**
 * What the bank itself knows of is never mixed with requisites of the address: anybody can write a link, and the form
 * folds away what the bank has said.
 */
export async function fromAddress(start: PaymentStart): Promise<Prefill> {
  const { type, address } = start
  // The address holds text, in which "false" would otherwise count as true.
  const isFps = Boolean(address.fpsPay) && address.fpsPay !== 'false'
  // Tax, bill and charge are tried in this order, each only if the former gave nothing, so at most
  // one of them is set.
  const tax = address.fnsId ? await readTax(address.fnsId) : undefined
  const bill = tax ? undefined : await readHousingCharge(start)
  const charge = tax || bill ? undefined : await readCharge(start)
  // Read after the requests, so that it includes what they have put into the store.
  const state = getState()
  const doc = address.fromQR && !tax ? state.paymentSingleQr.doc : undefined
  // A visit from a scanned code with nothing to pay is stopped here instead of opening an empty
  // form.
  if (address.fromQR && !tax && !bill && !charge && !doc) throw new NothingToPay('codeLost')
  const payee = bill && {
    field103: bill.payeeKpp,
    field104: bill.kbk,
    field105: bill.oktmo,
    toAccount: bill.account,
    toBic: bill.bankBic,
    toInn: bill.payeeInn,
    toName: bill.payeeName,
    // A bill is no tax, so it has neither a tax period nor a document.
    field106: '0',
    field107: '0',
    field108: '0',
    field109: '0',
  }
  const maxLength = getMaxDescriptionLength('extRubTransferPutVatBudget', {}, state)
  const isKnown = Boolean(tax || bill || charge || doc)
  // Later spreads win: the customer's own INN replaces that of the scanned document, and the
  // bank's values come last. If anything is known, `from` is the one value taken from the address.
  const values: FormValues = {
    ...doc,
    clientInn: selectOwnInn(state),
    ...(isKnown ? address.from && { from: address.from } : addressValues(start)),
    ...(tax && taxValues(tax)),
    ...(charge && chargeValues(charge)),
    ...(bill && payee && billValues(bill, payee, maxLength, state)),
  }
  // Without the charge the locked fields would stay empty.
  const isRegistryPayment = charge !== undefined && (type === CHARGE || type === FAST || isFps)
  // A scanned code counts as filled in only with an account. The payer is fixed only if the bill
  // names one, which keeps withoutPayer from clearing it.
  const record = {
    tax,
    charge,
    // If the charge wasn't found, requisites that the customer types don't pay it.
    chargeId: charge && address.chargeId,
    isRegistryPayment,
    bill,
    isFilledIn: Boolean(tax || (address.fromQR && values.toAccount)),
    isFps,
    isPayerFixed: Boolean(bill && values.payer),
  }
  return asForm(values, record, state)
}

/** If the list of taxes says that the tax isn't the customer's own, asks whether to pay it for another person. */
async function askWhoseTax(state: RootState) {
  const settings = selectBudgetSettings(state)
  const { tax } = selectBudget(state)
  // The text comparison accepts both false and "false". A missing flag becomes "undefined" and
  // raises no question.
  if (!tax || String(tax.isClientInn) !== 'false' || !settings?.needCheckClientInn) return
  const text = settings.textIfPayForAnotherPerson ?? localize('payments/budget/confirmPayForOther/text')
  const question = { text, confirm: localize('common/yes'), cancel: localize('common/no') }
  if (!(await popupService.askYesOrNo(question))) return
  // Another payment may have been loaded before the customer has answered.
  if (selectBudget(getState()).tax !== tax) return
  // The customer's name goes in as the payer, and the tax's INN as that of the person who owes it.
  // The values are stored before dropForbiddenStatus, which judges the status by the form as it
  // then stands.
  const payer = selectData(dataIds.USER)(state).fio
  paymentBudgetActions.setFormValues({ payForOther: true, payerInn: tax.inn, payer })
  if (payer) paymentBudgetActions.fixPayer()
  dropForbiddenStatus()
}

export function afterFilling(start: PaymentStart) {
  const { setFormValues } = paymentBudgetActions
  const state = getState()
  // This snapshot still has branchNameChanged as it was loaded, so the warning gets it before it
  // is reset below.
  const values = budgetForm.values(state)
  const { isFps, charge } = selectBudget(state)
  const bank = findBank(values.toBic, state)
  const mayPayForOther = canPayForOtherPerson(values, state)
  warningOnLoadForm(values)
  // With a BIC the name comes from the list of banks and is emptied if the bank isn't found;
  // without one the loaded name stays. A usual visit goes back to the customer's own INN if there
  // is one.
  setFormValues({
    branchNameChanged: false,
    ...(values.toBic && { toBranchName: bank?.name ?? '' }),
    ...(start.type === paymentPageTypes.USUAL && { clientInn: selectOwnInn(state) || values.clientInn }),
    ...(!mayPayForOther && { payForOther: false }),
  })
  // For a payment marked isFps the account given by the charge goes before the one chosen from the
  // bank's list.
  if (isFps && charge?.realBankCorAcc) setFormValues({ toBranchCorAcc: charge.realBankCorAcc })
  else applyCorrAccount(bank, values, toBranchCorAcc => setFormValues({ toBranchCorAcc }))
  // Runs after the corrections above, because it reads the form from the store again.
  followLoadedKind()
  // Not awaited, so the form is ready while the question is still open.
  if (mayPayForOther) void askWhoseTax(state)
}
