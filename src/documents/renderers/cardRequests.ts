/*
 * Builds the history renderers for requests about a card that the customer already has, such as a
 * block, a new PIN or other limits. cardRequest puts the rows of one kind between a common
 * beginning and end, and a kind may replace the card rows, the fee rows or add aliases. The small
 * factories above the renderers make rows that differ only in a label or in the field that holds
 * typed text. Most of the values are turned into words by the shared field helpers.
 */
import { isEmpty } from '@/core/utils/values'
import { bankDayOf } from '@/i18n/bankTime'
import { date, serverDate } from '@/i18n/dates/format'
import { deliveryAddressRequisite } from '@/i18n/details'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { historyFields } from '../fields/historyFields'
import type { CardLimit, CardServiceRequest } from '../requestRecords'
import { type Aliases, documentRenderer, type RowBuilder } from './documentRenderer'
import { branchAliases, deliveryWay, requestHead } from './requestBlocks'

const {
  apiFormatFields,
  attachments,
  cardEmbossedName,
  cardHolderName,
  commission,
  commissionDetails,
  custom,
  noteFromBank,
  offer,
  product,
  reason,
} = historyFields

type Row = RowBuilder<CardServiceRequest>

/**
 * The type is optional because the restriction request gives its card without one, while the
 * others say 'card'.
 */
const cardRow =
  (type?: 'card'): Row =>
  ({ cardId: id, cardNumber: number, cardCurrencyIsoCode: iso }) =>
    product({ id, number, iso, type }, { name: 'cards/card' })

/**
 * What a kind of request changes in the common frame. A card or fee list replaces the default one
 * entirely, so rows to be kept must be repeated in it; aliases are added to those of the branch.
 */
interface Departures {
  readonly aliases?: Aliases<CardServiceRequest>
  readonly card?: readonly Row[]
  readonly fee?: readonly Row[]
}

/** Puts the rows that all requests about a card have around the rows of one kind. */
const cardRequest = (
  own: readonly Row[],
  {
    aliases,
    card = [cardRow('card'), cardEmbossedName, cardHolderName],
    fee = [commission, commissionDetails],
  }: Departures = {},
) =>
  documentRenderer<CardServiceRequest>({
    aliases: { ...branchAliases, ...aliases },
    rows: [...requestHead, ...card, ...own, ...fee, noteFromBank, offer],
  })

/**
 * Text typed by the customer comes first, then reasonText, then requestReason. The reason counts
 * as the customer's own if there is typed text or the anotherReason flag is set.
 */
const reasonRow =
  (name: TextKey, typed: 'changePinReasonText' | 'customReason'): Row =>
  request =>
    reason({
      name,
      value: request[typed] || request.reasonText || request.requestReason,
      isCustom: request[typed] || request.anotherReason,
    })

/**
 * Typed text arrives in reissueReasonText for blocks too. With 'Другая' chosen and 'В отъезде'
 * typed, the row reads 'Иное: В отъезде', and the chosen reason is not shown.
 */
const blockReasonRow =
  (name: TextKey): Row =>
  ({ reissueReasonText: typed, requestReason, anotherReason }) =>
    reason({ name, value: typed || requestReason, isCustom: typed || anotherReason })

export const cardPinChangeRenderer = cardRequest([reasonRow('cards/changePinReason', 'changePinReasonText')])

export const cardRenewalRefusalRenderer = cardRequest([reasonRow('cards/rejectCardServiceType', 'customReason')])

export const cardActivationRenderer = cardRequest([])

/**
 * Only the card itself is listed before the new account: the embossed name is left out even if the
 * request has one.
 */
export const cardAccountChangeRenderer = cardRequest(
  [({ newAccount }) => custom(accountNumber(newAccount), 'accounts/newCardAccount')],
  {
    aliases: { name: ['name', 'customer'] },
    card: [cardRow('card')],
  },
)

/**
 * The limit may come as overdraftLimit and is read as amount. A rate that is missing or 0 gives no
 * row, and files are added after the fee.
 */
export const cardOverdraftRenderer = cardRequest(
  [
    ({ amount, cardCurrencyIsoCode: currencyIso }) =>
      !isEmpty(amount) && custom(getFormattedAmount(amount, { currencyIso }), 'overdraft/limit'),
    ({ overdraftRate: rate = 0 }) => Number(rate) > 0 && custom(`${decimalText(rate)}%`, 'overdraft/rate2'),
    ({ requisites, cardCurrencyIsoCode: currencyIso }) => apiFormatFields(requisites, { currencyIso }),
  ],
  {
    aliases: { amount: ['amount', 'overdraftLimit'] },
    fee: [commission, commissionDetails, ({ attachInfo }) => attachments(attachInfo)],
  },
)

/**
 * Here anotherReason makes the reason the customer's own only together with requestReason. With
 * reasonText 'Сломана' and the flag alone, the row says just 'Сломана'. The fee is forced to show,
 * so a free reissue states that nothing is charged.
 */
export const cardReissueRenderer = cardRequest(
  [
    ({ reissueReasonText: typed, reasonText, requestReason, anotherReason }) =>
      reason({
        name: 'cards/reissueReason',
        value: typed || reasonText || requestReason,
        isCustom: typed || (requestReason && anotherReason),
      }),
    ({ newHolderName }) => custom(newHolderName, 'cards/newCardHolder'),
    ({ newEmbossedName }) => custom(newEmbossedName, 'cards/newEmbossedName'),
    deliveryWay,
    ({ delivery }) => custom(deliveryAddressRequisite(delivery?.address), 'delivery/address'),
  ],
  {
    aliases: { cardEmbossedName: ['embossedName'] },
    fee: [request => commission(request, { forceDisplay: true }), commissionDetails],
  },
)

export const cardBlockRenderer = cardRequest([
  ({ startBlockDate, docDate }) => {
    // A block that begins at once does so on the customer's day, which the bank's may not be.
    const isAtOnce = startBlockDate && docDate && startBlockDate <= bankDayOf(docDate)
    // Without a docDate the start cannot be called immediate, and the day is shown as sent:
    // '2027-01-05' gives 05.01.2027.
    return custom(isAtOnce ? date(docDate) : serverDate(startBlockDate), 'cards/block/blockTemporaryStart')
  },
  ({ endBlockDate }) => custom(serverDate(endBlockDate), 'cards/block/blockTemporaryEnd'),
  blockReasonRow('cards/block/blockReasonNoun'),
])

export const cardUnblockRenderer = cardRequest([blockReasonRow('cards/block/unblockReasonNoun')])

/**
 * The sum is compared with undefined because 0 is a real limit. Without a sum the count of
 * operations is the value, and a limit that is reset and has neither says that the bank's own
 * limit applies again.
 */
const limitRow = ({ shortText, sum, operationCount, reset }: CardLimit, currencyIso: string | undefined) => ({
  name: shortText,
  value:
    sum === undefined
      ? (operationCount ?? (reset && localize('cards/limitUnset')))
      : getFormattedAmount(sum, { currencyIso }),
  description: reset && localize('cards/limitReset'),
  check: true,
})

export const cardLimitsChangeRenderer = cardRequest([
  ({ limits, cardCurrencyIsoCode }) => limits?.map(limit => limitRow(limit, cardCurrencyIsoCode)),
])

/** A card's record names its tariff by these words too, in every language. */
export const smsTariffNames = { FULL: 'Полный', BASE: 'Базовый' } as const

/**
 * Any code other than the two known ones is shown as not determined; the caller leaves out the row
 * when there is no code at all.
 */
const smsTariffName = (code: string) => (code === 'FULL' || code === 'BASE' ? smsTariffNames[code] : 'Не определен')

/**
 * The action decides which rows make sense: the tariff is shown only when informing is switched
 * on, and the phones are left out when it is switched off. An unknown action gives no rows.
 */
const smsInformingRows: Row = ({ smsInfoType, phoneNumberSet, smsInfoTariff, emailAddressSet }) => {
  const informing = (text: TextKey) => custom(localize(text), 'cards/informing')
  const phones = custom(phoneNumberSet?.map(formatPhoneFromServer).join(', '), 'cards/smsNumber')
  const emails = custom(emailAddressSet?.join(', '), 'cards/sms/emailLabel')
  const tariff = custom(smsInfoTariff && smsTariffName(smsInfoTariff), 'cards/smsTariff')
  if (smsInfoType === 'ADD') return [informing('cards/smsInfoOn'), phones, tariff, emails]
  if (smsInfoType === 'UPDATE') return [informing('cards/smsInfoChange'), phones, emails]
  return smsInfoType === 'REMOVE' && [informing('cards/smsInfoOff'), emails]
}

export const cardSmsInformingRenderer = cardRequest([smsInformingRows])

/**
 * The keys are in lower case while requests send codes such as 'INTERNET', so the code is lowered
 * before the lookup.
 */
const restrictionName = localize.alias({
  abroad: 'history/cardRestrictions/abroad',
  internet: 'history/cardRestrictions/internet',
  withdraw: 'history/cardRestrictions/withdraw',
})

export const cardRestrictionDetails = cardRequest(
  [
    ({ restrictionType }) => custom(restrictionName(restrictionType?.toLowerCase()), 'cards/restrictionType'),
    ({ restrictionEnabled }) =>
      custom(localize(restrictionEnabled ? 'common/allow' : 'common/disallow'), 'cards/setRestriction'),
  ],
  { card: [cardRow(), cardEmbossedName, cardHolderName] },
)
