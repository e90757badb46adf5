/*
 * Describes the transfer to a card that is found by an alias: its form, sources, rules and
 * requests. Templates and operations enter through `prefillOf`, and `documentOf` turns the form
 * back into data for the payment, the template and the commission. For `complete`, `withReceiver`
 * asks who stands behind the alias and adds the answer to the document, or tells the customer why
 * it can't. The type of alias runs through all of this, since it decides how the alias is shown,
 * checked and sent.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { tellFailure } from '@/confirmation/flow/failure'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { declareForm } from '@/forms/state/declareForm'
import { type FormValues, selectFormIsValid } from '@/forms/state/formSlice'
import { email } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { digitsOf } from '@/i18n/masks/normaliser'
import { phone } from '@/i18n/numbers/phones'
import { localizeText } from '@/i18n/translate'
import { type PaymentPrefill, type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { hasReturned } from '@/platform/browserSteps'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { needed, rulesOf } from '../bankDetails'
import { transfersState } from '../startingState'
import { idAmong, messageRules, sumRules, textsOf } from '../transferRules'
import { findAliasType, inCurrencies, isEmail, isPhone, selectAliasTypes, selectVisaInfo } from './aliasTypes'

interface PaymentVisaValues extends PaymentValues {
  readonly aliasTypeId: string
  readonly alias: string
  readonly amountFrom: string
  readonly description: string
}
type Values = Partial<PaymentVisaValues>

/** What Visa knows about the holder of an alias. */
interface VisaAliasInfo
  extends Readonly<Partial<Record<'recipientName' | 'branchName' | 'address' | 'cardNumber' | 'cardType', string>>> {
  /**
   * Only a true `result` counts as a found recipient; otherwise `messages` may give the reason.
   */
  readonly result?: boolean
  readonly messages?: string | readonly string[]
}

const form = declareForm<PaymentVisaValues>('PaymentVisaDirectPage', { keeps: 'draft' })
const actions = paymentPageActions({
  id: paymentPages.VISA_DIRECT_PAGE,
  prefix: 'PAYMENT_VISA.',
  record: 'paymentVisa',
  emptyRecord: transfersState.payments.paymentVisa,
  form,
  initialValues: { templateName: '', from: '', aliasTypeId: '', alias: '', amountFrom: '', description: '' },
})
// An alias belongs to its type, so changing the type empties it. A phone number must not stay
// behind as an e-mail address.
form.handleChange('aliasTypeId', () => ({ alias: '' }))

const sources = createSelector(
  [offeredProducts.accounts, offeredProducts.cards, selectVisaInfo, selectData(dataIds.CURRENCIES)],
  (accounts, cards, settings, currencies): readonly ProductRecord[] => {
    // Cards must be visible and able to have an alias. Accounts skip this check, but both kinds
    // must pass the next one.
    const products = [...accounts, ...cards.filter(card => !card.isHidden && card.actions?.canCreateVisaAlias)]
    // Both permissions are needed; a product without `actions` is left out.
    const allowed = products.filter(product => product.actions?.canVisaTransferFrom && product.actions.canVisaDebit)
    return favouriteFirst(inCurrencies(allowed, settings?.debitCardCurrencies, currencies))
  },
)

/**
 * Undefined while no source is chosen or the chosen one isn't offered any more.
 */
export const selectVisaCurrency = (state: RootState) =>
  sources(state).find(({ id }) => id === form.values(state).from)?.currencyIsoCode

/**
 * Takes a template's model or an operation, whose fields may have other types than the form
 * expects. `textsOf` makes texts of them, and a source that isn't offered any more becomes "".
 */
function prefillOf(model: FormValues, state: RootState): PaymentPrefill<PaymentVisaValues> {
  // `amount` and `alias` are taken out of the rest on purpose: the form calls the sum
  // `amountFrom`, and a phone alias has to be formatted before it is shown.
  const { alias, amount, ...texts } = textsOf(model, ['aliasTypeId', 'alias', 'amount', 'description', 'templateName'])
  return {
    form: {
      ...texts,
      amountFrom: amount,
      from: idAmong(sources(state), model.from),
      alias: isPhone(findAliasType(texts.aliasTypeId, state)) ? phone(alias, false, false, true) : alias,
    },
  }
}

/**
 * A phone alias is reduced to its digits, undoing the format given by `prefillOf` or typed by the
 * customer; other aliases are sent as they are. An empty sum becomes undefined.
 */
const documentOf = ({ from, amountFrom, alias, aliasTypeId, description }: Values, state: RootState) => ({
  from,
  amount: amountFrom || undefined,
  alias: isPhone(findAliasType(aliasTypeId, state)) ? digitsOf(alias, true) : alias,
  aliasTypeId,
  description,
})
type VisaAliasTransferDocument = ReturnType<typeof documentOf>

/**
 * Returns the document with the recipient's details, or undefined once the customer has been told
 * that the alias wasn't resolved.
 */
async function withReceiver(document: VisaAliasTransferDocument) {
  const data = { aliasTypeId: document.aliasTypeId, alias: document.alias }
  AppLoader.showPageLoader()
  // A failed request becomes undefined instead of an exception, so the loader is hidden in this
  // case too and the general error is shown.
  const info = await apiClient.post<VisaAliasInfo | undefined>('v1/visa/alias/resolve', { data }).catch(() => undefined)
  await AppLoader.hidePageLoader()
  if (info?.result) {
    // The answer and the document use different names, such as `recipientName` and `toName`, so
    // the fields are mapped one by one.
    const { recipientName: toName, branchName: toBranchName, address, cardNumber, cardType } = info
    return { ...document, toName, toBranchName, toAddress: address, toNumber: cardNumber, toType: cardType }
  }
  // If an answer came but without a positive result, the text from the settings goes before the
  // bank's messages. If no answer came, neither is used.
  const bankMessage = info && (selectVisaInfo(getState())?.aliasResolveErrorText || info.messages)
  // `length` works for a text and for a list alike, so both "" and [] lead to the general text
  // instead of an empty popup.
  const text = bankMessage?.length ? bankMessage : localize('payments/visaDirect/alias/error')
  // The popup isn't awaited: the function returns undefined at once, while the message is still
  // open.
  void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text })
  return undefined
}

const errorText = 'payments/visaDirect/error'

/** A transfer to the card that Visa knows under a phone number or another alias. */
export const paymentVisa: PaymentPage<PaymentVisaValues, VisaAliasTransferDocument> = {
  id: paymentPages.VISA_DIRECT_PAGE,
  form,
  title: 'payments/visaDirect/header',
  actions,
  data: [
    dataIds.USER,
    dataIds.CONFIGS,
    dataIds.ACCOUNTS,
    dataIds.CARDS,
    dataIds.CURRENCIES,
    dataIds.OFFERS,
    dataIds.ALIAS_TYPES,
  ],
  startedBy: { templateId: paymentPageTypes.TEMPLATE, paymentId: paymentPageTypes.PAYMENT },
  fromTemplate: ({ name, model }, state) => prefillOf({ ...model, templateName: name }, state),
  // An operation names its source `fromId`, but `prefillOf` reads `from`; the later key replaces a
  // `from` that the operation may have.
  fromOperation: (operation, state) => prefillOf({ ...operation, from: operation.fromId }, state),
  // A new transfer keeps only the type of alias of the last one. A step back leads to the one that was begun.
  onResumed() {
    if (hasReturned()) return
    const types = selectAliasTypes(getState())
    // The last type is kept if it is still offered; otherwise a phone type is preferred, and
    // failing that the first in order. Ids are compared as texts, because they may be numbers in
    // one place and texts in the other.
    const type = types.find(({ id }) => String(id) === String(form.values().aliasTypeId)) ?? types.find(isPhone)
    actions.setData({ form: { aliasTypeId: (type ?? types[0])?.id } })
  },
  onFilled() {
    // Taking two items is enough to tell whether there is exactly one: `only` is set and `other`
    // isn't. A type that is already filled in is left alone, even if it is no longer offered.
    const [only, other] = selectAliasTypes(getState())
    // The picker is hidden if there is only one type.
    if (only && !other && !form.values().aliasTypeId) actions.setFormValues({ aliasTypeId: only.id })
  },
  getSources: sources,
  sourceChoice: 'none',

  // The rules are built from the current values, because two of them depend on the form: the
  // e-mail validator is used only for an e-mail type, and for other types `handler` is false; the
  // scale of the sum follows the currency of the source.
  getRules: ({ aliasTypeId }, state) =>
    rulesOf({
      alias: [
        needed('visaDirectService/error/alias'),
        { handler: isEmail(findAliasType(aliasTypeId, state)) && email },
      ],
      amountFrom: sumRules(selectVisaCurrency(state), state),
      description: messageRules(140),
    }),
  getOffer: (_, state) => findOffer(selectData(dataIds.OFFERS)(state), 'visaAliasTransferOffer'),

  path: 'v1/transfers/visa',
  withoutFee: true,
  docType: DocType.visa,
  errorText,
  // The general error text is passed as `otherwise`, for a failure that brings no text of its own.
  tellRefusal: failure => tellFailure(failure, { otherwise: localizeText(errorText) }),
  getPaymentData: documentOf,
  getTemplateData: documentOf,
  // Gives undefined until there is a sum and the form is valid, so no commission is asked for
  // half-filled values.
  getCommissionData: (values, state) =>
    values.amountFrom && selectFormIsValid(state, form.name) ? documentOf(values, state) : undefined,
  getCommission: ({ payments }) => payments.paymentVisa.commission,
  complete: withReceiver,
  getConfirmation: () => ({
    successTextDone: localize('payments/visaDirect/success'),
    successTextFail: localize(errorText),
    successTextTimeout: localize('payments/confirmation/successText'),
    getStampText,
    waitForFinalStatusUpdate: true,
    hideCloseButtonsWhenLoader: true,
  }),
}
