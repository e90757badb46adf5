/*
 * Builds the rows for two kinds of documents that send a received transfer back. Both start from
 * the same kind and head rows and end with wayBack, which turns the transfer round: the product it
 * was credited to pays, and its sender receives. The request keeps the transfer in a nested
 * document, while the other renderer reads the transfer's fields from the document itself. Both
 * use the same data provider, and its data goes to wayBack for the row of the sender's bank.
 */
import { localize } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { historyFields } from '../../fields/historyFields'
import { historyStatusOptions } from '../../historyFilters'
import { getOperationType } from '../../operationTypes'
import { type HistoryItem, HistoryItemId } from '../../rows'
import { documentRenderer, type ProviderData } from '../documentRenderer'
import { type Payment, payerBank } from '../payments/blocks'
import { fpsBank, ownProducts, phoneRow, withFpsBanks } from './fpsBlocks'

/** The request to send back a transfer that the customer has received. */
interface Refusal extends Payment {
  readonly reason?: string
  /** The transfer that is sent back. */
  readonly document?: Payment
}

const { amount, client, clientDocument, custom, docDate, docNumber, logoFPS, operationType, product } = historyFields

const kind = (refusal: Refusal) => operationType(refusal, { value: localize('withdraw/operationType') })
const reason = (refusal: Refusal) => custom(refusal.reason, 'withdraw/reason')
/**
 * These rows read the refusal itself, not the nested transfer, so payerBank takes the branch name
 * and BIC of the refusal. The order here is the order of the rows in both documents.
 */
const head = [docDate, docNumber, client, payerBank, clientDocument, reason]

/** The returning payment: the product that was credited pays, and the sender of the transfer receives. */
const wayBack = (
  transfer: Payment,
  { toType }: Refusal,
  senderPhone: string,
  data: ProviderData,
): readonly HistoryItem[] => [
  amount({ amount: transfer.amount, iso: transfer.fromCurrencyIsoCode || 'RUR' }),
  product(
    { id: transfer.toId },
    {
      tags: [HistoryItemId.TARGET_PRODUCT],
      name: toType === 'card' ? 'history/fromCardWithdrawal' : 'history/fromAccountWithdrawal',
    },
  ),
  phoneRow(senderPhone, 'history/toPhoneNumber'),
  custom(transfer.fromName, 'history/toName'),
  fpsBank(transfer.senderBankId, data, 'history/recipientBank'),
  custom(localize('history/incomingPaymentWithdrawal'), 'history/description'),
]

export const fpsWithdrawRequestRenderer = documentRenderer<Refusal>({
  dataProviderConfig: withFpsBanks('all', ownProducts),
  rows: ({ providerData, configs }) => [
    kind,
    ({ status }) => {
      const known = historyStatusOptions.find(({ id }) => id === status)
      // The configured name replaces the usual one only for the status "unknown". For another
      // status this is false, and a missing or empty name also falls through to the text of the
      // option.
      const banksWord = status === 'unknown' && configs?.operationsHistoryInfo?.unknownStatusName
      // A status outside the options gives no row, and the check must come first because the name
      // is read from the option found.
      return known && custom(banksWord || localize(known.name), 'history/status')
    },
    ...head,
    () => ({ name: localize('withdraw/documentName'), value: '%HEADER%', check: true }),
    ({ document = {} }) => logoFPS(document),
    ({ document }) => Boolean(document?.type) && custom(getOperationType({ ...document }), 'withdraw/documentKind'),
    ({ document = {}, ...refusal }) => wayBack(document, refusal, phone(document.fromPhoneNumber), providerData),
  ],
})

/**
 * The document plays both parts here, so it is passed to wayBack twice: as the transfer with its
 * amount and parties, and as the refusal whose toType picks the card or the account wording.
 */
export const fpsWithdrawDocumentRenderer = documentRenderer<Refusal>({
  dataProviderConfig: withFpsBanks('all', ownProducts),
  rows: ({ providerData }) => [
    logoFPS,
    kind,
    ...head,
    document => wayBack(document, document, phone(document.fromPhoneNumber), providerData),
  ],
})
