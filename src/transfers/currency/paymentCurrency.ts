/*
 * Defines how the shared payment page handles a currency transfer: where its data comes from,
 * which rules and steps it has and what it sends. Templates and past operations pass through
 * formOf on their way into the form, and documentOf turns the form back into the fields for
 * payments, templates and commission requests. The two must stay in step, or a saved template
 * would lose fields when opened. The form is held in its slice, and banks.ts fills in bank details
 * when the mode or the recipient changes.
 */
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import { selectAttachments } from '@/forms/attachments/attachmentsSlice'
import type { FormValues } from '@/forms/state/formSlice'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import { maskAccountNumber, unmaskAccountNumber } from '@/i18n/masks/products'
import { loanFields } from '@/payments/currencyControl/loanFields'
import { checkRepatriationDate } from '@/payments/currencyControl/repatriationDate'
import { typedBefore } from '@/payments/page/cameWith'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { textsOf } from '../transferRules'
import { setBankByBic, setMode } from './banks'
import { currencyRules } from './currencyRules'
import { paymentCurrencySelectors } from './paymentCurrencySelectors'
import {
  abroadFields,
  bankFields,
  intermediaryFields,
  ownerFields,
  type PaymentCurrencyValues,
  paymentCurrencyActions,
  paymentCurrencyForm,
  textFields,
} from './paymentCurrencySlice'

type Values = Partial<PaymentCurrencyValues>

/**
 * Also the key under which the attachments are selected, so it must match the name given to
 * CurrencyControl.
 */
export const pageName = 'paymentCurrency'

function formOf(model: FormValues): PaymentPrefill<PaymentCurrencyValues>['form'] {
  const texts = textsOf(model, [...textFields, 'loanCurrencyIsoCode'])
  // Only a strict true counts, so a model without this field is treated as a transfer abroad.
  const isInternal = model.internalPayment === true
  // The order of the spreads matters: within the bank, the later entries replace the
  // intermediary's texts with those of an empty model and the account number with its masked form.
  // The intermediary's switch isn't stored in the model but derived: a single filled field, such
  // as mediaBankBIC, turns it on, though never within the bank.
  return {
    ...texts,
    typed: typedBefore(texts, ownerFields),
    ...(isInternal && { ...textsOf({}, intermediaryFields), toNumber: maskAccountNumber(texts.toNumber) }),
    ...(Array.isArray(model.loanPayments) && { loanPayments: model.loanPayments }),
    internalPaymentSwitcher: isInternal,
    mediaBankSwitcher: !isInternal && intermediaryFields.some(name => texts[name]),
  }
}

/**
 * Fields that don't apply are left out instead of being sent empty: chargesFrom unless the charges
 * type is 'OUR', toInn if it is blank or the transfer goes abroad, and the intermediary unless its
 * switch is on. An empty sum becomes undefined, but an empty date becomes null.
 */
function documentOf(values: Values, state: RootState) {
  const { internalPaymentSwitcher: isInternal, mediaBankSwitcher, chargesType, toNumber, toInn } = values
  return {
    ...textsOf(values, ['from', 'chargesType', 'toName', 'toBranchName', 'toBranchBic', 'ground']),
    toNumber: isInternal ? unmaskAccountNumber(toNumber) : toNumber,
    amountFrom: values.amountFrom || undefined,
    exchangeRepatriationDate: getDateApiDMY(values.exchangeRepatriationDate) || null,
    ...loanFields(values, state),
    ...(chargesType === 'OUR' && { chargesFrom: values.chargesFrom }),
    ...(isInternal ? toInn && { toInn } : textsOf(values, abroadFields)),
    ...(!isInternal && mediaBankSwitcher && textsOf(values, intermediaryFields)),
  }
}

/**
 * The two modes have separate offers, so the offer has to be looked up again after a change of
 * mode.
 */
const getOffer = ({ internalPaymentSwitcher }: Values, state: RootState) =>
  findOffer(
    selectData(dataIds.OFFERS)(state),
    internalPaymentSwitcher ? 'transferCurrInternalType' : 'transferCurrExternalType',
  )

/** A transfer in a foreign currency to somebody's account, within the bank or abroad. */
export const paymentCurrency: PaymentPage<PaymentCurrencyValues> = {
  id: paymentPages.CURRENCY_PAGE,
  form: paymentCurrencyForm,
  title: 'payments/currency/header',
  pageName,
  periodic: {},
  actions: paymentCurrencyActions,
  data: [
    dataIds.USER,
    dataIds.ACCOUNTS,
    dataIds.CARDS,
    dataIds.DEPOSITS,
    dataIds.COUNTRIES,
    dataIds.BRANCHES,
    dataIds.CURRENCIES,
    dataIds.TRUSTED_RECIPIENTS,
    dataIds.OFFERS,
    dataIds.BANKS,
  ],
  startedBy: {
    templateId: paymentPageTypes.TEMPLATE,
    paymentId: paymentPageTypes.PAYMENT,
    from: paymentPageTypes.SUBSTITUTION,
  },
  // A template without a model still opens: the empty default gives a form for a transfer abroad
  // with the intermediary switched off.
  fromTemplate: ({ name, model = {} }) => ({ form: { ...formOf(model), templateName: name } }),
  // The documents for the currency control belong to one payment, so they aren't repeated.
  fromOperation: ({ exchangeRepatriationDate, loanCurrencyIsoCode, loanPayments, ...operation }) => {
    // An operation names some fields differently from the form, for instance amount instead of
    // amountFrom. The renamed fields come after the spread below, so they win over equal names in
    // the operation.
    const { fromId: from, chargesFromId: chargesFrom, receiverName: toName, amount, description } = operation
    return { form: formOf({ ...operation, from, chargesFrom, toName, amountFrom: amount, ground: description }) }
  },
  fromAddress: ({ address }) => ({ form: { from: address.from } }),
  // Clears the repatriation date, supplies 'USD' if no loan currency is set, and then settles the
  // mode. One of the two services, for accounts or for cards, is enough to keep a transfer abroad;
  // with neither, the form is switched to a transfer within the bank. Going through setMode also
  // fills in a sole branch.
  onResumed() {
    const { internalPaymentSwitcher, loanCurrencyIsoCode } = paymentCurrencyForm.values()
    const services = selectData(dataIds.USER_SERVICES)(getState())
    const maySendAbroad = services.transferCurrExternalOutAccService || services.transferCurrExternalOutCardService
    // The date comes from a template, and no field could change it.
    paymentCurrencyActions.setFormValues({
      exchangeRepatriationDate: '',
      loanCurrencyIsoCode: loanCurrencyIsoCode || 'USD',
    })
    if (!internalPaymentSwitcher && !maySendAbroad) setMode(true)
  },
  getSources: paymentCurrencySelectors.sources,
  getNeeded: state => (paymentCurrencySelectors.sources(state).length === 0 ? 'foreign' : undefined),
  sourceChoice: 'favourite',

  steps: [
    { name: 'selectType', fields: ['toName', 'toNumber', 'toInn', 'toCountryCode', 'toPlace', 'toAddress'] },
    {
      name: 'selectBank',
      fields: ['toBranchName', ...Object.values(bankFields).flatMap(Object.values), 'toBranchCorAcc'],
    },
    { name: 'selectSource' },
  ],
  getRules: currencyRules,
  getTrustedRecipientType: values => (values.internalPaymentSwitcher ? 'transferCurrInternal' : 'transferCurrExternal'),
  // The lookup isn't awaited, so the bank's details appear later. The recipient's code must
  // already be in the form by then, or setBankByBic discards the answer; an empty code sends no
  // request.
  onSetTrustedRecipient: ({ bic }) => void setBankByBic('receiver', getStringValue(bic)),
  getOffer,

  path: 'v1/transfers/currency',
  unpriced: ['ground', 'toName'],
  docType: DocType.currency,
  errorText: 'payments/currency/paymentError',
  // Only the ids of the files are sent, and with no files the field is absent instead of an empty
  // list.
  getPaymentData(values, state) {
    const files = selectAttachments(state, pageName).map(({ fileId }) => fileId)
    return { ...documentOf(values, state), ...(files.length > 0 && { exchangeAttachIds: files }) }
  },
  // internalPayment is the field from which formOf restores the mode; without it, a template of an
  // internal transfer would open as one abroad.
  getTemplateData: (values, state) => ({
    ...documentOf(values, state),
    internalPayment: values.internalPaymentSwitcher,
  }),
  // Returns undefined until the commission can be asked for. For 'OUR' the paying account must be
  // chosen, while for 'BEN' the type alone is enough. The sum must be above zero, so '0' isn't
  // ready and '100.00' is, provided the source and the bank's code are filled in.
  getCommissionData(values, state) {
    const { from, toBranchBic, amountFrom, chargesType, chargesFrom } = values
    const hasPayer = chargesType === 'OUR' ? chargesFrom : chargesType
    const isReady = from && toBranchBic && hasPayer && compareAmounts(parseAmount(amountFrom), 0) > 0
    return isReady ? documentOf(values, state) : undefined
  },
  getCommission: ({ payments }) => payments.paymentCurrency.commission,
  mayPay: ({ exchangeRepatriationDate: day }) => checkRepatriationDate(day, paymentCurrency.title),
}
