/*
 * Builds the history rows of outgoing Faster Payments: a transfer by phone number and a payment by
 * QR code. Both share the aliases, the paying product and the consent rows, which are prepared
 * from the provided offers before any document is read. The payment by QR code also reads the
 * store directly for the INN limit and the list of subscriptions, so those rows depend on the
 * state at the moment they are built. The transfer checks the token of its provider data only if
 * there is some, whereas the payment by QR code always insists on it.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import type { DocumentOffer } from '../../documentRecords'
import { historyFields } from '../../fields/historyFields'
import { fpsOfferHelpers } from '../../offer/fpsOfferHelpers'
import { HistoryItemId } from '../../rows'
import { documentRenderer, type ProviderData } from '../documentRenderer'
import {
  fee,
  type Payment,
  type PaymentRow,
  paymentAliases,
  source,
  sum,
  targetBank,
  targetNumber,
} from '../payments/blocks'
import { dayOrMoment, fpsBank, listIn, operationId, ownProducts, phoneRow, withFpsBanks } from './fpsBlocks'

/**
 * Merges the limit into the existing type of the configs, so needsInn can read it without a cast.
 */
declare module '@/core/data/configs' {
  interface CommonTransferConfig {
    /** Above this sum the Faster Payments System requires the payer's INN. */
    readonly amountLimitSendInn?: number
  }
}

const { agreement, amount, client, custom, description, docNumber, law5286, linkInner, logoFPS, offer, tipFPS } =
  historyFields

/**
 * The offers are needed beside the products because the consent rows take their terms from them.
 */
const provided = { ...ownProducts, offers: dataIds.OFFERS } as const
/**
 * The receiver's own field comes last, so toName and recipientName win over receiverName when they
 * are filled.
 */
const aliases = {
  ...paymentAliases,
  receiverName: ['toName', 'recipientName', 'receiverName'],
  inn: ['inn', 'payerInn'],
} as const

const payingProduct = (payment: Payment) => source(payment, { isFps: true })
const receiver: PaymentRow = ({ receiverName }) => custom(receiverName, 'history/receiver')
const payerInn: PaymentRow = ({ inn }) => custom(inn, 'payments/payerInn')

/**
 * The customer's first payment may include the consent to the Faster Payments System. The product that pays is then the
 * one on which transfers are received.
 */
function consent({ offers }: ProviderData): PaymentRow {
  // The search runs once, when the table is made, and the returned builder keeps the result. If no
  // such offer was provided, terms is undefined and is passed on like that.
  const terms = listIn<DocumentOffer & { readonly type?: string }>(offers).find(
    ({ type }) => type === 'fpsServiceApplicationOffer',
  )
  // Gives two rows or none. The same source product appears here a second time, under the label of
  // the connected account.
  return payment =>
    payment.fpsAgreement && [
      agreement({ text: fpsOfferHelpers.getOfferModifiedLabel(terms), isHtml: true }),
      source(payment, { isFps: true, name: 'fps/request/connect/account' }),
    ]
}

export const fpsTransferRenderer = documentRenderer<Payment>({
  dataProviderConfig: withFpsBanks('C2CPUSHReceiver', provided),
  checksToken: 'ifGiven',
  aliases,
  // The bank is looked up in the provided list only if the document has bankRecipientId. Otherwise
  // targetBank builds the row from the payment itself.
  rows: ({ providerData }) => [
    docNumber,
    dayOrMoment,
    sum,
    fee,
    payingProduct,
    client,
    payerInn,
    receiver,
    ({ phoneNumber }) => phoneRow(phone(phoneNumber), 'history/phoneNumber'),
    payment => (payment.bankRecipientId ? fpsBank(payment.bankRecipientId, providerData) : targetBank(payment)),
    payment =>
      targetNumber(payment, {
        id: HistoryItemId.TARGET,
        name: payment.toType === 'card' ? 'history/toCard' : 'history/toAccount',
      }),
    law5286,
    description,
    operationId,
    consent(providerData),
    logoFPS,
  ],
})

const needsInn = ({ amountFrom }: Payment) => {
  // Taken from the store and not from the configs of the view, so it works even if the caller
  // passes no configs.
  const limit = selectData(dataIds.CONFIGS)(getState()).commonTransfer?.amountLimitSendInn
  // The comparison is strict: with a limit of 100000, a payment of 100000 shows no INN and one of
  // 100001 does. Without a configured limit the INN row is left out.
  return limit !== undefined && compareAmounts(amountFrom, limit) > 0
}

/**
 * Gives the rows of a subscription that is agreed to together with the payment, or none without
 * the agreement. The purpose row carries FPS_SUBSCRIPTION both as a tag and as its id, the latter
 * set after the spread.
 */
const newSubscription: PaymentRow = ({ fpsSubscriptionAgreement, fpsSubscriptionPurpose, fpsSubscriptionName }) =>
  fpsSubscriptionAgreement && [
    agreement({ text: localize('fps/subscription/agreement') }),
    {
      ...custom(fpsSubscriptionPurpose, 'fps/subscription/field/subscriptionPurpose', undefined, [
        HistoryItemId.FPS_SUBSCRIPTION,
      ]),
      id: HistoryItemId.FPS_SUBSCRIPTION,
    },
    custom(fpsSubscriptionName, 'fps/subscription/field/subscriptionName'),
  ]

/**
 * The row is always built, and check tells whether the payment was really made by subscription.
 * The flag simple is true when the id is not among the subscriptions in the store, which is also
 * the case while that list is not loaded.
 */
const paidSubscription: PaymentRow = ({ isPayByFpsSubscription, fpsSubscriptionId, fpsSubscriptionName }) =>
  linkInner({
    name: 'history/type/paymentBySubscription',
    check: isPayByFpsSubscription === true,
    value: localize('fps/subscription/history/payBySubscription'),
    link: fpsSubscriptionName,
    path: '/user/fpsSubscriptions',
    simple: !listIn<{ readonly id: string }>(selectData(dataIds.FPS_SUBSCRIPTIONS)(getState())).some(
      ({ id }) => id === fpsSubscriptionId,
    ),
  })

export const fpsQrPaymentRenderer = documentRenderer<Payment>({
  dataProviderConfig: withFpsBanks('all', provided),
  checksToken: 'always',
  aliases: { ...aliases, toInn: ['toInn', 'toLegalInn'], toOgrn: ['toOgrn', 'toLegalOgrn'] },
  // The INN row is tested for each payment, as the limit applies to its amount. The offer row is
  // skipped for the scenario C2BCBRFND alone, so a payment without a scenario keeps it.
  rows: ({ providerData }) => [
    ({ statusText }) => custom(statusText, 'history/clientState'),
    payment => sum(payment, { isChangeable: false }),
    dayOrMoment,
    payment => needsInn(payment) && payerInn(payment),
    payingProduct,
    receiver,
    ({ phoneNumber }) => phoneRow(phone(phoneNumber), 'history/phoneNumber'),
    ({ toBranchName }) => custom(toBranchName, 'history/receiverBank'),
    ({ description: purpose }) => custom(purpose, 'payments/fpsQr/descriptionLabel'),
    payment => payment.fpsC2BScenario !== 'C2BCBRFND' && offer(payment),
    ({ toLegalName }) => custom(toLegalName, 'history/fps/legal-individual'),
    consent(providerData),
    ({ fpsDocumentSBPay }) => tipFPS(fpsDocumentSBPay, localize('history/type/fpsPay')),
    ({ toInn }) => custom(toInn, 'history/fps/legalInn'),
    ({ toOgrn }) => custom(toOgrn, 'history/fps/legalOgrn'),
    newSubscription,
    ({ fpsSubscriptionLimitAmount: limit }) =>
      amount({ amount: limit, iso: 'RUR' }, { name: 'fps/subscription/history/limitAmount' }),
    paidSubscription,
    operationId,
    logoFPS,
  ],
})
