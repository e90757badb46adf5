/*
 * Describes the budget payment page to the shared payment code: how it starts, where the money may
 * come from, what is checked, what is sent and what happens after signing. One function turns the
 * form's values into the document, and the payment, the template and the commission request each
 * adapt its result. The page's record in the state tells an ordinary payment from a charge, a bill
 * or a payment through the Faster Payments System, and most branches here depend on it. After
 * signing, the confirmation callbacks mark charges as paid and react to a refused discount.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import { chargeKinds, documentSteps } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { chargePaid } from '@/documents/charges/chargePaid'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { unmaskBudgetField107 } from '@/i18n/masks/documents'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { carriedConsent, followConsent } from '@/payments/fpsConsent/fpsAgreement'
import { billFields } from '@/payments/housing/housingCharge'
import { selectPaymentEntry } from '@/payments/page/pageEntrySlice'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { templateVatText, vatRequisitesText, withVatText } from '@/payments/vat/vat'
import { navigation } from '@/platform/navigation'
import { commonData, offerFor, selectOwnInn, showPaidCharges } from '../bankDetails'
import { setRequisites, setToBic } from './budgetChanges'
import { afterFilling, fromAddress, fromOperation, fromTemplate } from './budgetPrefill'
import { budgetRules, isOfBudget, selectVatId } from './budgetRules'
import { beginsWithSum, currentIndicator, innInUse, isChargePayment } from './budgetSelectors'
import { type BudgetValues, budgetForm, isStatus26, paymentBudgetActions, selectBudget } from './budgetSlice'

declare module '@/core/data/configs' {
  interface Configs {
    /** With `budgetCheck` a payment to the budget may go to a trusted recipient. */
    readonly trustedRecipient?: { readonly budgetCheck?: boolean }
  }
}

/**
 * Both levels are optional, so an answer without messages or codes is simply taken as carrying no
 * refusal.
 */
interface Coded {
  readonly outputMessages?: readonly { readonly code?: string }[]
}

/**
 * Adds the messages to both successful and failed answers, which lets one handler look for the
 * discount code in either.
 */
declare module '@/confirmation/records' {
  interface ConfirmationResponse extends Coded {}
  interface ConfirmationFailure extends Coded {}
}

const id = paymentPages.BUDGET_PAGE
/** The bank's code for a discount that has expired. */
const discountRefused = '10.1'

const usualSources = sourcesThat('canBudgetTransferFrom')
const fpsSources = sourcesThat('canFpsC2G')
const isFps = (state: RootState) => selectBudget(state).isFps === true

/** Whether a bill is paid. Then the payment can't be repeated, and a template doesn't keep its sum. */
function paysBill(state: RootState): boolean {
  const { isUtilityBill, isInvoice } = selectBudget(state)
  // Covers three origins: a template or past operation that paid a bill, a charge or bill open on
  // this page, and a tax whose fnsId is still in the form.
  return Boolean(isUtilityBill || isInvoice || isChargePayment(state) || budgetForm.values(state).fnsId)
}

const sentAsTyped = [
  'from',
  'uip',
  'toName',
  'toInn',
  'toBranchName',
  'toBranchCorAcc',
  'toBic',
  'description',
  'field101',
  'field103',
  'field104',
  'field105',
  'field106',
  'field107',
  'field108',
  'field109',
] as const
/**
 * Left out of the document when empty, whereas the fields above are copied even if they are blank.
 * The text '0' isn't empty and is sent.
 */
const sentWhenSet = [
  'totalAmount',
  'payerId',
  'fpsCheckCode',
  'legalAct',
  'fnsId',
  'payerDocSeries',
  'discountSize',
  'discountType',
  'discountDate',
] as const

/** The document, without the line about VAT in its purpose. */
function documentOf(values: Partial<BudgetValues>, state: RootState) {
  const { payForOther = false, payerName, payerAddress, clientInn, field107Param = '' } = values
  const { charge, chargeId, isRegistryPayment, bill } = selectBudget(state)
  // The INN of the person whose debt is paid, or the customer's own. When paying for another,
  // clientInn is sent beside it, so both people are named.
  const inn = innInUse(values)
  // Only a tax period is split into three parts. Any other value goes whole into the first: for
  // UNDEFINED, '0' gives '0', '' and ''.
  const period =
    values.field107 === 'TAXPAYMENT'
      ? unmaskBudgetField107(field107Param)
      : { param1: field107Param, param2: '', param3: '' }
  // For a payment from the register the payer is sent as null, unless status 26 makes that field
  // carry both names. A payerName of '0' is sent as empty, and an empty amount as undefined.
  return {
    ...Object.fromEntries(sentAsTyped.map(name => [name, values[name]])),
    ...Object.fromEntries(sentWhenSet.filter(name => values[name]).map(name => [name, values[name]])),
    payer: isRegistryPayment && !isStatus26(values) ? null : values.payer,
    payForOther,
    ...(payForOther && { payerName: payerName === '0' ? '' : payerName, payerAddress, clientInn }),
    inn,
    field102: payForOther && inn.length !== 12 ? values.field102 : '0',
    toAccount: unmaskAccountNumber(values.toAccount),
    field107Param1: period.param1,
    field107Param2: period.param2,
    field107Param3: period.param3,
    amount: values.amount || undefined,
    fpsAgreement: isFps(state) ? carriedConsent(values, state) : undefined,
    fpsPayment: isFps(state),
    chargeId,
    billDate: charge?.billDate,
    paymentTerm: charge?.paymentTerm,
    ...(isRegistryPayment && { invoice: true }),
    ...(bill && billFields(bill)),
    tag: currentIndicator(values, state)?.tag,
  }
}

const purposeWith = (vatText: string, { description }: Partial<BudgetValues>, state: RootState) =>
  withVatText(description, vatText, selectPaymentEntry(state, id).isZkuPayment === true)

/** Where a charge or a bill that is still due can be found again. */
function searchPageOf(state: RootState) {
  // A bill is checked first, since it has its own search page. A charge that isn't a tax leads to
  // the fines.
  const { bill, charge } = selectBudget(state)
  if (bill) return '/charges/housing'
  return charge?.chargeType === chargeKinds.TAXES ? '/charges/taxes/ip' : '/charges/fines/ip'
}

/** Taxes, duties and fines. */
export const paymentBudget: PaymentPage<BudgetValues> = {
  id,
  form: budgetForm,
  actions: paymentBudgetActions,
  title: 'payments/budget/header',
  fpsTitle: 'payments/budgetFps/header',
  isFps,
  data: [
    ...commonData,
    dataIds.BUDGET_MASKS,
    dataIds.PAYER_STATUSES,
    dataIds.TAXABLE_PERIODS,
    dataIds.BUDGET_CODES,
    dataIds.PERSON_DOC_TYPES,
    dataIds.PAYMENT_REASONS,
  ],
  startedBy: {
    templateId: paymentPageTypes.TEMPLATE,
    paymentId: paymentPageTypes.PAYMENT,
    from: paymentPageTypes.SUBSTITUTION,
    fnsId: paymentPageTypes.SUBSTITUTION,
    fromQR: paymentPageTypes.CHARGE_FROM_QR,
    chargeId: paymentPageTypes.CHARGE,
    chargeHousingId: paymentPageTypes.CHARGE_HOUSING,
    qrCode: paymentPageTypes.SUBSTITUTION_QR,
  },
  fromTemplate,
  fromOperation,
  fromAddress,
  // Returns the page's record to its starting state. The form answers the same action by clearing
  // the values of a loaded charge, so an old tax or charge doesn't leak into a new payment.
  onResumed: () => paymentBudgetActions.resume(),
  onFilled: afterFilling,
  getSources: state => (isFps(state) ? fpsSources : usualSources)(state),

  steps: [
    { name: 'selectType', fields: ['from'] },
    { name: 'selectSource', fields: ['clientInn', 'toInn', 'field103', 'toName'] },
    { name: 'selectData', fields: ['uip', 'toBranchName', 'toBic', 'toAccount'] },
    { name: 'selectData2' },
  ],
  hasNoSteps: beginsWithSum,
  savesOnWideOnly: true,
  periodic: { onWideOnly: true, isReadOnly: paysBill },
  getRules: budgetRules,
  // Picking a trusted recipient replaces the account, name, INN and BIC, so it isn't offered when
  // the form came filled in.
  getTrustedRecipientType: (_, state) =>
    selectData(dataIds.CONFIGS)(state).trustedRecipient?.budgetCheck && !beginsWithSum(state)
      ? 'transferRubExternal'
      : undefined,
  // Receives no state, so it reads the store at the moment of the call. A recipient without a
  // number is tested as an empty account.
  canPayTrusted: ({ number = '' }) => isOfBudget(number, getState()),
  onSetTrustedRecipient: ({ bic }) => (bic ? setToBic(bic) : setRequisites({})),
  getOffer: (_, state) => offerFor(isFps(state) ? 'toFpsBudget' : 'toBudget', false, state),

  path: 'v1/transfers/budget',
  unpriced: ['toName'],
  docType: DocType.budget,
  errorText: 'payments/budget/paymentError',
  getPaymentData(values, state) {
    const vatText = vatRequisitesText(selectVatId(state), values, state)
    // The description must come after the spread, because the document already holds one without
    // the line about VAT.
    return { ...documentOf(values, state), description: purposeWith(vatText, values, state) }
  },
  getTemplateData(values, state) {
    // These numbers belong to one tax only.
    const kept = values.fnsId ? { ...values, fnsId: '', uip: '' } : values
    // Taking the amount out here means that a template for a bill has no such key at all. Whether
    // it is a bill is decided from the form, so clearing fnsId in the copy above doesn't change
    // the answer.
    const { amount, ...others } = documentOf(kept, state)
    const vatText = templateVatText(selectVatId(state), values, state)
    const document = { ...others, description: purposeWith(vatText, values, state) }
    return paysBill(state) ? document : { ...document, amount }
  },
  // Without a source, a bank name and a sum above zero there is nothing to price, and undefined is
  // returned. A sum of 0 isn't enough.
  getCommissionData: (values, state) =>
    values.from && values.toBranchName && compareAmounts(parseAmount(values.amount), 0) > 0
      ? documentOf(values, state)
      : undefined,
  getCommission: state => selectBudget(state).commission,
  getConfirmation(values) {
    // The callbacks below share this snapshot, so whether it is a payment through the Faster
    // Payments System, and which charge it pays, stay as they were when the confirmation was set
    // up.
    const state = getState()
    const consent = isFps(state) ? followConsent(values, state) : undefined
    const { charge } = selectBudget(state)
    const notePaid = () => chargePaid({ supplierBillId: charge?.supplierBillId, amount: values.amount })
    // Serves both closing and failure, and the answer may be absent. On the refusal code the
    // action also empties the amount and the VAT type, so the customer has to enter the sum again.
    const noteDiscount = (answer?: Coded) => {
      if (answer?.outputMessages?.some(({ code }) => code === discountRefused)) paymentBudgetActions.refuseDiscount()
    }
    return {
      getStampText,
      successTextTimeout: localize('payments/fps/confirmation/successTextTimeout'),
      ...(isFps(state) && {
        waitForFinalStatusUpdate: true,
        successText: localize('fps/resultInprogress'),
        successTextDone: localize('payments/fps/confirmation/successTextDone'),
        successTextFail: localize('payments/fps/confirmation/successTextFail'),
      }),
      onSigned: () => {
        // The Faster Payments System may still decline it.
        if (!isFps(state)) notePaid()
        // Fills in the customer's own INN only if the field is empty, so one that was typed is
        // kept.
        if (!budgetForm.values().clientInn) budgetForm.change('clientInn', selectOwnInn(state))
      },
      ...consent,
      ...(isChargePayment(state) && {
        // This handler comes after the consent's spread and replaces its onSuccess, which is why
        // that one is called by hand first.
        onSuccess(answer) {
          consent?.onSuccess()
          // Reads the store afresh, since the status may have changed after the snapshot. The
          // answer's status is used only when the confirmation's is undefined.
          const { status = answer?.status } = getState().confirmation.params ?? {}
          // A declined payment leads back to the search, and the return skips the steps below, so
          // a declined payment through the Faster Payments System isn't marked as paid here.
          if (status === documentSteps.DECLINED) return navigation.move(searchPageOf(state))
          if (isFps(state)) notePaid()
          showPaidCharges()
        },
      }),
      onClose: noteDiscount,
      onError: noteDiscount,
    }
  },
}
