/*
 * Builds the three roubles transfer pages from one definition that varies with the kind passed in.
 * `definePage` takes the form, actions and selectors from `declareRequisites`, then adds the
 * callbacks of a payment page: prefilling, validation, and turning form values into a payment, a
 * template or a commission request. Those last three share `documentOf`, so a field changed there
 * changes in all of them. Before payment `mayPay` runs the checks that field rules don't cover and
 * may send the user to the budget form instead. State is read when a callback runs, either from
 * its argument or through `getState`.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { validateOneField } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { isClosedPage } from '@/navigation/closedPages'
import { loanFields } from '@/payments/currencyControl/loanFields'
import { checkRepatriationDate } from '@/payments/currencyControl/repatriationDate'
import { billFields } from '@/payments/housing/housingCharge'
import { selectPaymentEntry } from '@/payments/page/pageEntrySlice'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentHeader } from '@/payments/page/scheduledPayment'
import { paymentPageTypes } from '@/payments/paymentPages'
import { isBudgetAccount } from '@/payments/roubles/budgetIndicators'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { transferCommonActions } from '@/payments/transferCommonActions'
import {
  descriptionRules,
  getMaxDescriptionLength,
  templateVatText,
  vatRequisitesText,
  withVatText,
} from '@/payments/vat/vat'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { hasMultipleCorrAccounts } from '@/products/banks/branchCorrAccounts'
import {
  amountRules,
  commonData,
  findBank,
  knownBicRule,
  nameRules,
  needed,
  offerFor,
  ownInnRule,
  rulesOf,
  selectOwnInn,
  showPaidCharges,
} from '../bankDetails'
import { foundRecipients, isUnknownAtBranch, recipientAt, setBic } from './recipient'
import { type RequisitesKind, requisitesKinds } from './requisitesKinds'
import { afterFilling, fromAddress, fromOperation, fromTemplate } from './requisitesPrefill'
import { declareRequisites, type Requisites, type RequisitesValues } from './requisitesSlice'

type Values = Partial<RequisitesValues>

/**
 * Falls back to an empty object, so callers read single settings without checking that the whole
 * section exists.
 */
const selectSettings = (state: RootState) => selectData(dataIds.CONFIGS)(state).commonTransfer ?? {}

/**
 * Collects the rules for the current values, so the result has to be computed anew as they change.
 * `payer` has rules just while there is a bill, and `toBranchCorAcc` just for an external transfer
 * to a bank with several correspondent accounts; in other cases their entry is falsy.
 */
function getRules(page: Requisites, values: Values, state: RootState) {
  const { kind, vatId, selectRecord } = page
  // A text that isn't a key is shown as it is.
  const bankMessage = selectSettings(state).errorMsgFioRecipientFieldIndividual
  // The individual kind has no message of its own, so the bank's setting is used. An empty setting
  // becomes undefined here, which lets `??` below pick the general mandatory-field message; an
  // empty string would not.
  const nameEmpty = kind.nameEmpty ?? (bankMessage ? (bankMessage as TextKey) : undefined)
  return rulesOf({
    payerInn: [ownInnRule(values.payerInn, state)],
    [kind.nameField]: nameRules(nameEmpty ?? 'validator/mandatoryField'),
    account: [
      needed('payments/receiverAccountEmpty'),
      { handler: validators.accountNumber, message: 'payments/receiverAccountInvalid' },
      {
        handler: isUnknownAtBranch(page, state) && validators.customValidator,
        // The decision is already made by `handler`, which is false unless the account is unknown
        // at the branch. Once the validator is in place, this needs no look at the value.
        func: () => false,
        message: 'payments/receiverAccountUnknown',
      },
    ],
    toInn: kind.innRules,
    kpp: [{ handler: validators.kpp, message: 'payments/legal/receiverKppInvalid' }],
    toBranchName: [needed('payments/bankEmpty')],
    bic: [
      needed('payments/bankBicEmpty'),
      { handler: validators.bic, message: 'payments/bankBicInvalid' },
      knownBicRule(state),
    ],
    toBranchCorAcc: !values.internalPaymentSwitcher &&
      hasMultipleCorrAccounts(findBank(values.bic, state)) && [needed('payments/budget/selectReceiverCorrAcc')],
    amount: amountRules(state),
    payer: selectRecord(state).bill !== undefined && nameRules('payments/budget/payerValidation'),
    description: descriptionRules(getMaxDescriptionLength(vatId, values, state)),
  })
}

/** The document, without the line about VAT in its purpose. */
function documentOf(page: Requisites, values: Values, state: RootState) {
  // Shared by payment, template and commission data. The kind decides which fields exist: a legal
  // recipient gets `orgName` and `kpp`, the others `fio` and `checkDataId`; business kinds send
  // `uip`, the private one an income type.
  const { kind } = page
  const { bill } = page.selectRecord(state)
  // The full name replaces the typed one just when the lookup found exactly one recipient. With
  // none or two it isn't clear who is meant, so `fio` goes out as it stands in the form.
  const isOnly = kind.key === 'private' && foundRecipients(page, state)?.length === 1
  const fullName = isOnly ? recipientAt(page, values.bic, state)?.fullname : undefined
  // Looked up among the sources allowed for this kind of transfer, since its currency goes into
  // the loan fields. With no source chosen the rouble is used.
  const source = page.selectSources(values.internalPaymentSwitcher, state).find(({ id }) => id === values.from)
  return {
    from: values.from,
    payerInn: values.payerInn,
    account: unmaskAccountNumber(values.account),
    toInn: values.toInn,
    bic: values.bic,
    toBranchName: values.toBranchName,
    toBranchCorAcc: values.toBranchCorAcc,
    amount: values.amount || undefined,
    description: values.description,
    ...(kind.key === 'legal'
      ? { orgName: values.orgName, kpp: values.kpp }
      : { fio: fullName || values.fio, checkDataId: values.checkDataId }),
    ...(kind.isBusiness ? { uip: values.uip } : { incomeTypeId: values.incomeTypeId || undefined }),
    ...(kind.hasCurrencyControl && {
      exchangeRepatriationDate: getDateApiDMY(values.exchangeRepatriationDate) || null,
      ...loanFields({ ...values, loanCurrencyIsoCode: source?.currencyIsoCode ?? rouble }, state),
    }),
    ...(bill && { ...billFields(bill), payer: values.payer }),
  }
}

/** No field shows the identifier from a code or a template, so an alert has to tell that it is wrong. */
function hasWrongUip(page: RequisitesPage, { account, uip }: Values): boolean {
  // Returns true when payment must stop, after showing the alert itself. For example, with
  // prefixes 401 and 402 an account starting with 40702 passes unchecked, while one starting with
  // 40101 has its `uip` validated.
  const { kind } = page
  // Without the setting the list is empty, no prefix matches and the identifier isn't checked.
  const prefixes = selectSettings(getState()).balAcc2LevelForCheckUIP ?? []
  if (!kind.isBusiness || !prefixes.some(prefix => unmaskAccountNumber(account).startsWith(prefix))) return false
  if (validateOneField({ handler: validators.uip }, uip) === undefined) return false
  const title = paymentHeader(page, getState())
  // The alert isn't awaited, so the caller gets its refusal at once and not when the alert is
  // closed.
  void popupService.showAlert({ iconType: 'error', title, text: localize(`payments/${kind.key}/uipInvalid`) })
  return true
}

/**
 * Asks whether to move to the budget form and carries the typed values there through the address.
 * It reports nothing back: the caller refuses the payment whatever the answer.
 */
async function offerBudgetForm(page: RequisitesPage, values: Values) {
  const { kind } = page
  // A rejected dialog counts as a refusal, so closing it that way leaves the user on this form and
  // raises no error.
  const agrees = await popupService
    .showConfirm({
      title: paymentHeader(page, getState()),
      text: localize('payments/goToFillingTip'),
      confirm: localize(`payments/${kind.key}/goTo`),
    })
    .catch(() => false)
  if (!agrees) return
  // The budget form has its own field names: `kpp` travels as `field103`, and the name comes from
  // `fio` or `orgName` depending on the kind. Empty optional values become undefined.
  const payment = {
    from: values.from,
    uip: (kind.isBusiness && values.uip) || undefined,
    toName: values[kind.nameField],
    toAccount: unmaskAccountNumber(values.account),
    toInn: values.toInn || undefined,
    field103: (kind.key === 'legal' && values.kpp) || undefined,
    toBic: values.bic,
    amount: values.amount,
    description: values.description,
  }
  navigation.move(addressOf('/paymentBudget', payment))
}

/** Whether a bill or a receipt has filled in the form. It then begins with what is paid for, and has no steps. */
export const beginsWithPurpose = ({ selectRecord }: Requisites, state: RootState): boolean =>
  Boolean(selectRecord(state).bill || selectRecord(state).isFilledIn)

export type RequisitesPage = PaymentPage<RequisitesValues> & Requisites

/**
 * Runs once for each kind when the module loads, so nothing in its body outside the callbacks may
 * depend on loaded data.
 */
function definePage(kind: RequisitesKind): RequisitesPage {
  const page = declareRequisites(kind)
  const { id, key, word } = kind
  const { form, actions, vatId, selectRecord } = page
  const { TEMPLATE, PAYMENT, SUBSTITUTION, CHARGE_HOUSING, CHARGE_FROM_QR, SUBSTITUTION_QR } = paymentPageTypes
  const isHousing = (state: RootState) => selectPaymentEntry(state, id).isZkuPayment === true
  const definition: RequisitesPage = {
    ...page,
    id,
    title: `payments/${key}/header`,
    pageName: `payment${word}`,
    data: [...commonData, dataIds.BRANCHES, ...(kind.isBusiness ? [] : [dataIds.INCOME_TYPES])],
    startedBy: {
      templateId: TEMPLATE,
      paymentId: PAYMENT,
      ...(kind.isBusiness && { chargeHousingId: CHARGE_HOUSING }),
      from: SUBSTITUTION,
      ...(kind.isBusiness && { fromQR: CHARGE_FROM_QR }),
      ...(key === 'legal' && { qrCode: SUBSTITUTION_QR }),
    },
    fromTemplate: (template, state) => fromTemplate(page, template, state),
    fromOperation: (operation, state) => fromOperation(page, operation, state),
    fromAddress: start => fromAddress(page, start),
    // Drops the page's loaded data and folds the filled housing fields again. The rest of `zku` is
    // copied because the whole object is replaced.
    onResumed() {
      actions.clearData()
      const { zku } = form.values()
      if (zku?.showFilledFields) actions.setFormValues({ zku: { ...zku, showFilledFields: false } })
    },
    onFilled: start => afterFilling(page, start),
    // Sources depend on the switcher: an internal transfer and an external one may offer different
    // accounts.
    getSources: state => page.selectSources(form.values(state).internalPaymentSwitcher, state),

    steps: [{ name: 'selectType', fields: ['toInn', 'payer', 'account', 'toBranchName'] }, { name: 'selectSource' }],
    hasNoSteps: state => beginsWithPurpose(page, state),
    savesOnWideOnly: true,
    getRules: (values, state) => getRules(page, values, state),
    getTrustedRecipientType({ internalPaymentSwitcher }, state) {
      // A bill names its recipient: paid to anybody else, it would still count as paid.
      if (selectRecord(state).bill) return undefined
      // Follows the switcher, so the list of trusted recipients matches the way the money will go.
      return internalPaymentSwitcher ? 'transferRubInternal' : 'transferRubExternal'
    },
    // A person's INN is longer than a company's, and is often not known.
    canPayTrusted: ({ inn = '' }) => validateOneField(kind.innRules, inn) === undefined,
    onSetTrustedRecipient: ({ bic = '' }) => setBic(page, bic),
    getOffer: (values, state) => offerFor(`to${word}`, values.internalPaymentSwitcher, state),

    path: `v1/transfers/${key}`,
    unpriced: [kind.nameField],
    docType: kind.docType,
    errorText: `payments/${key}/paymentError`,
    // `description` stands after the spread on purpose: it replaces the plain purpose from
    // `documentOf` with the one that has the VAT line. Attachments are added just for kinds with
    // currency control, and no key appears when there are none.
    getPaymentData(values, state) {
      const description = withVatText(values.description, vatRequisitesText(vatId, values, state), isHousing(state))
      const files = kind.hasCurrencyControl ? selectAttachments(state, `payment${word}`) : []
      const attached = files.length > 0 && { exchangeAttachIds: files.map(({ fileId }) => fileId) }
      return { ...documentOf(page, values, state), description, ...attached }
    },
    // The amount is taken out of the document and put back just when neither a bill nor a utility
    // bill stands behind the payment, so a template made from a bill holds no amount.
    getTemplateData(values, state) {
      const { bill, isUtilityBill } = selectRecord(state)
      const { amount, ...document } = documentOf(page, values, state)
      return {
        ...document,
        description: withVatText(values.description, templateVatText(vatId, values, state), isHousing(state)),
        ...(!bill && !isUtilityBill && { amount }),
        internalPayment: values.internalPaymentSwitcher,
      }
    },
    // Returns undefined until a commission can be worked out. An amount of 0 isn't greater than
    // zero, so it gives undefined even with the source and bank chosen.
    getCommissionData(values, state) {
      // The bank's name is there once the BIC is whole and known.
      const isReady = values.from && values.toBranchName && compareAmounts(parseAmount(values.amount), 0) > 0
      return isReady ? documentOf(page, values, state) : undefined
    },
    periodic: {
      onWideOnly: true,
      isReadOnly: state =>
        page.kind.isBusiness && Boolean(selectRecord(state).bill || selectRecord(state).isUtilityBill),
    },
    getCommission: state => selectRecord(state).commission,
    // Checks run from the identifier to the repatriation date to the budget account, and the first
    // failure ends them, so the user meets one message at a time.
    async mayPay(values) {
      if (hasWrongUip(definition, values)) return false
      if (kind.hasCurrencyControl && !checkRepatriationDate(values.exchangeRepatriationDate, definition.title))
        return false
      // Internal transfers skip the budget question, as do accounts that aren't budget ones.
      if (values.internalPaymentSwitcher || !isBudgetAccount(values.account, getState())) return true
      // With the budget page closed there is nowhere to send the user, so the payment goes ahead
      // from this form.
      if (isClosedPage('/paymentBudget')(getState())) return true
      // False follows either answer: after agreeing the user is already on the other form, and
      // after declining a budget account still can't be paid from here.
      await offerBudgetForm(definition, values)
      return false
    },
    // Signing puts the user's own INN back as the payer's, except for the template type. Paid
    // charges are shown on success just when the record holds a bill at the moment of the call.
    getConfirmation: (_, { type }) => ({
      ...(type !== TEMPLATE && { onSigned: () => transferCommonActions.setPayerInn(id, selectOwnInn(getState())) }),
      ...(selectRecord(getState()).bill && { onSuccess: showPaidCharges }),
    }),
  }
  return definition
}

/**
 * Each call declares its own form and record, so the three pages don't share what is typed in
 * them.
 */
export const paymentPrivate = definePage(requisitesKinds.private)
export const paymentIndividual = definePage(requisitesKinds.individual)
export const paymentLegal = definePage(requisitesKinds.legal)
