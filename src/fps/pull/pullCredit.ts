/*
 * Describes the transfer that brings a customer's money from another bank, as a page object for
 * the shared payment page. Settings decide whether the customer picks the credited product; if
 * not, the linked product is only shown and no product is sent. A form starts empty, from a
 * template or from an earlier operation. Then onFilled loads the sending banks, drops a bank that
 * is no longer offered, and either fills in the linked product or warns about the one taken over.
 */
import { getFPSConfirmParams } from '@/confirmation/fpsConfirmParams'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import { declareForm } from '@/forms/state/declareForm'
import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { carriedConsent, fetchConsent } from '@/payments/fpsConsent/fpsAgreement'
import { type PaymentPrefill, type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { rouble, sourcesThat } from '@/payments/roubles/roubleTransfers'
import { popupService } from '@/platform/dialogs/popupService'
import { fetchFpsBanks } from '@/products/banks/fpsBanks'
import { productData } from '@/products/fpsProductSelectors'
import { frequentFirst, otherBanks } from '../bankItems'
import { fpsState } from '../startingState'

declare module '@/core/data/configs' {
  interface Configs {
    readonly fpsMe2MePullCredit?: {
      /** The customer chooses the product that is credited. Otherwise it is the linked one. */
      readonly canShowAccount?: boolean
      /** The chosen product becomes the linked one. */
      readonly canChangeProduct?: boolean
    }
  }
}

interface PullValues extends PaymentValues {
  /** The id of the product that is credited. */
  readonly toNumber: string
  /** The system's id of the other bank. */
  readonly bankSenderId: string
  readonly fpsAgreement: boolean
}

const { USUAL, TEMPLATE, PAYMENT } = paymentPageTypes
const id = paymentPages.ME2ME_PULL_PAGE
const form = declareForm<PullValues>('PaymentMe2MePullCreditPage', { keeps: 'draft' })

export const senders = 'ME2MEPULLSender'
export const selectSenders = frequentFirst(otherBanks(senders))
export const selectTargets = sourcesThat('canFpsMe2MePullCredit')
export const selectLinkedTarget = (state: RootState) => selectTargets(state).find(one => one.linkFpsTarvik)

const settingsOf = (state: RootState) => selectData(dataIds.CONFIGS)(state).fpsMe2MePullCredit
/**
 * Missing settings or a missing flag count as no choice.
 */
export const choosesTarget = (state: RootState) => settingsOf(state)?.canShowAccount === true

/**
 * Called for a pick in the field and, through onFilled, for a product taken from a template or an
 * operation. An empty id gives no warning. If no product is linked yet, each chosen one counts as
 * new, because its id differs from undefined.
 */
export function warnOfNewDefault(productId: unknown) {
  const state = getState()
  const isNew = choosesTarget(state) && productId && productId !== selectLinkedTarget(state)?.id
  if (isNew && settingsOf(state)?.canChangeProduct)
    void popupService.showAlert({ text: localize('payments/me2me/account/warning') })
}

/**
 * Fills the field only when the customer sees it. Without a linked product the field is left as it
 * is.
 */
function prefillToNumber() {
  const state = getState()
  const linked = choosesTarget(state) && selectLinkedTarget(state)
  if (linked) form.change('toNumber', linked.id)
}

/**
 * The kept product is looked up among the present targets, so one that can no longer be credited
 * leaves the field without a value instead of an id that the picker does not offer.
 */
const prefillOf = (kept: FormValues, state: RootState): PaymentPrefill<PullValues> => ({
  form: {
    templateName: getStringValue(kept.templateName),
    toNumber: selectTargets(state).find(target => target.id === kept.to)?.id,
    bankSenderId: getStringValue(kept.bankSenderId),
    amount: getStringValue(kept.amount),
  },
})

/**
 * Both a forbidden choice and an empty field end as undefined. With canShowAccount false, a
 * template for account-6605 is thus sent without "to", even though the form still holds the id.
 */
const getTemplateData = ({ amount, toNumber, bankSenderId }: Partial<PullValues>, state: RootState) => ({
  amount,
  to: (choosesTarget(state) && toNumber) || undefined,
  bankSenderId,
  currencyIsoCode: rouble,
})

/** Fetches the customer's own money from another bank. */
export const pullCredit: PaymentPage<PullValues> = {
  id,
  form,
  title: 'payments/me2me/header',
  actions: paymentPageActions<PullValues>({
    id,
    prefix: 'PAYMENT_ME2ME_PULL_CREDIT.',
    record: 'paymentMe2MePullCredit',
    emptyRecord: fpsState.payments.paymentMe2MePullCredit,
    form,
    initialValues: { templateName: '', toNumber: '', bankSenderId: '', amount: '' },
  }),
  data: [dataIds.USER, dataIds.CONFIGS, ...productData, dataIds.OFFERS, dataIds.CURRENCIES, dataIds.FPS_FREQUENT_BANKS],

  startedBy: { paymentId: PAYMENT, templateId: TEMPLATE },
  // The name comes after the spread, so it wins over a templateName inside the model.
  fromTemplate: ({ name, model }, state) => prefillOf({ ...model, templateName: name }, state),
  // An operation calls the credited product toId, a template calls it "to"; renaming it here lets
  // prefillOf serve both.
  fromOperation: ({ amount, toId, bankSenderId }, state) => prefillOf({ amount, to: toId, bankSenderId }, state),
  // The money leaves an account at another bank, so there is no product of this bank to pay from.
  getSources: () => [],
  getNeeded: state => (selectTargets(state).length === 0 ? 'target' : undefined),
  sourceChoice: 'none',
  async onFilled({ type }) {
    // Has to finish first, because the check of the bank below reads the loaded list.
    await fetchFpsBanks(senders)
    // Read after the wait, so that a bank chosen during the loading is the one that is checked.
    const { bankSenderId, toNumber } = form.values()
    const banks = selectSenders(getState())
    // An empty list says nothing about the bank, as it may mean that loading failed; the field is
    // then kept. With a filled list, an id that is not in it is cleared, and the customer has to
    // choose again.
    if (bankSenderId && banks.length > 0 && !banks.some(bank => bank.id === bankSenderId))
      form.change('bankSenderId', '')
    // Only a new payment gets the linked product. A template or an operation brings its own, which
    // may differ from the linked one and then calls for the warning.
    if (type === USUAL) prefillToNumber()
    else warnOfNewDefault(toNumber)
  },

  path: 'v1/transfers/fpsMe2me',
  docType: DocType.Me2MePullCredit,
  errorText: 'payments/me2me/paymentError',
  getTemplateData,
  // A payment is the template's data plus the agreement, so a change to getTemplateData alters
  // both documents.
  getPaymentData: (values, state) => ({
    ...getTemplateData(values, state),
    fpsAgreement: carriedConsent(values, state),
  }),
  getCommissionData: () => undefined,
  getCommission: () => undefined,
  getOffer: (_, state) => findOffer(selectData(dataIds.OFFERS)(state), 'transferMe2MePullCreditType'),
  // Reads the store when it is called, so the confirmation gets the settings and the linked
  // product of that moment. Without a linked product linkedFpsAccount is undefined.
  getConfirmation() {
    const state = getState()
    const linked = selectLinkedTarget(state)
    return {
      ...getFPSConfirmParams(),
      successTextDone: localize('payments/fps/confirmation/me2me/successTextDone'),
      successTextFail: localize('payments/fps/confirmation/me2me/successTextFail'),
      successTextTimeout: localize('payments/fps/confirmation/me2me/successTextTimeout'),
      additionalReqs: { canShowAccount: choosesTarget(state), linkedFpsAccount: linked && { id: linked.id } },
      hideInfoComponent: true,
      showLogoInTop: true,
      // The transfer may have brought the consent, or linked another product.
      onSuccess: () => void fetchConsent(),
    }
  },
}
