/*
 * Turns a card, its terms and the settings into the blocks of rows that the details view draws.
 * Each group of rows has its own function, which lists its rows in the order of display and gives
 * them even where there is no value. `detailBlocks` joins the groups, lets `isShown` sift the rows
 * and then drops the blocks that are left empty. The helpers at the top hide the fields that don't
 * apply to a debit card or to another bank's card by reading them from an empty object.
 */
import type { ReactNode } from 'react'
import { givenAddress } from '@/core/address'
import type { CardInfoConfig } from '@/core/data/configs'
import { type Amount, isZero } from '@/core/money'
import { cardExpireStatus } from '@/core/utils/dates'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { currencyName } from '@/i18n/money/currencies'
import { decimalText } from '@/i18n/numbers/decimal'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { accountNumber, cardExpired, cardNumberFull } from '@/i18n/numbers/productNumbers'
import { getCardTypeImage } from '@/products/cardModel'
import { type CardTermRecord, getCardTariffs, getCardTerms } from '@/products/helpers/cardTerms'
import { getStatus, getStatusClassName } from '@/products/helpers/productStatus'
import type { CardRecord } from '@/products/productRecords'
import { type InfoRow, isShown } from '@/ui/details/infoRows'
import { MoneySum } from '@/ui/money/MoneySum'
import { SafeHtml } from '@/ui/SafeHtml'
import { getCardCVV, getCardNumberFull } from './cardSecrets'

/**
 * Merged into the interface of the settings by TypeScript. The fields are optional, so the code
 * below has to work without them.
 */
declare module '@/core/data/configs' {
  interface CardInfoConfig {
    /** The address of the terms of service, for cards whose own terms name none. */
    readonly termService?: string
    /** How often the customer may ask for the code of a virtual card. */
    readonly receiveCVV2Limit?: { readonly enabled?: boolean; readonly limit?: number }
  }
}

/**
 * `more` is spread last, so a `name` or `value` in it would replace the ones given before.
 */
const row = (name: TextKey, value: ReactNode, more?: InfoRow): InfoRow => ({ name: localize(name), value, ...more })
const linkTo = (href: string | undefined, text: TextKey) =>
  href ? { href: givenAddress(href), text: localize(text) } : []
/**
 * For sums that aren't worth a row when they are zero, such as the cashback and the hold. A
 * missing amount stays undefined.
 */
const unlessZero = (amount: Amount | undefined) => (isZero(amount) ? undefined : amount)

/**
 * Binds the card's currency once for a whole group of rows. A zero amount still gets its sum: just
 * undefined and an empty string count as missing here, and a plain truthiness test would lose a
 * numeric 0.
 */
const moneyOf =
  ({ currencyIsoCode }: CardRecord) =>
  (name: TextKey, amount: Amount | undefined) =>
    row(
      name,
      amount !== undefined && amount !== '' && <MoneySum amount={amount} currencyIso={currencyIsoCode} withCoins />,
    )

/**
 * A rate is the value and its notation the description below it. Without a rate the notation moves
 * up and becomes the value, so that a rate given in words alone isn't lost. A rate of 0 is a rate
 * and is shown.
 */
const rateRow = (name: TextKey, rate: Amount | undefined, notation: string | undefined) =>
  rate === undefined || rate === ''
    ? row(name, notation)
    : row(name, `${decimalText(rate)}%`, { description: notation })

/** The credit's fields of a debit card mean nothing, so they are left out. */
const creditOf = (card: CardRecord): Partial<CardRecord> => (card.isDebet ? {} : card)
/**
 * The same device for a card of another bank: any field read through it is undefined, so the rows
 * need no condition of their own.
 */
const ownOf = (card: CardRecord): Partial<CardRecord> => (card.isForeignBank ? {} : card)

/**
 * A card with either of these statuses gets an empty row instead of an expiry date. Otherwise the
 * state from `cardExpireStatus` picks both the label and the warning style, so every state it can
 * return needs a text under `cards/`. With no state the label is the ordinary one.
 */
function expiryRow(card: CardRecord): InfoRow {
  if (card.status === 'BLOCKED' || card.status === 'GOT_BY_CARDHOLDER') return {}
  const state = cardExpireStatus(card)
  return row(state ? `cards/${state}` : 'cards/cardExpirationDate', cardExpired(card.expirationDate), {
    modifiers: state && 'forbidden',
  })
}

/**
 * The balance is read through `ownOf`, so a card of another bank has none here. The link to the
 * full number is given to virtual cards alone, and the picture of the card's type is found by
 * `cardBin` first and by the number when that is empty.
 */
function mainRows(card: CardRecord) {
  const money = moneyOf(card)
  const showFull = { text: localize('cards/showFull'), onClick: () => void getCardNumberFull(card.id) }
  return [
    money('cards/cardBalance', ownOf(card).balance),
    money('cards/cardBalanceOwn', card.balanceOwn),
    money('cards/cardCashback', unlessZero(card.currentCashback)),
    row('cards/cardNumber', cardNumberFull(card.number), {
      icon: getCardTypeImage(card.cardBin || card.number),
      link: card.isVirtual ? showFull : [],
    }),
    expiryRow(card),
    row('cards/category', card.kind?.name),
    row('cards/status', getStatus(card), { modifiers: getStatusClassName(card) }),
  ]
}

/**
 * Gives the hint and the link beside the code, without a value; the caller adds the asterisks for
 * a virtual card. The order of the checks matters, because a configured limit of zero has a text
 * of its own and must be met before the general refusal.
 */
function getCVV2Field(
  { id, actions, cvv2ReceiveAttemptsRemaining: left }: CardRecord,
  { receiveCVV2Limit }: CardInfoConfig,
): InfoRow {
  // With the limit enabled, a limit of 3 and no count on the card, the hint says 3. After a reply
  // that leaves 1 it says 1, and at 0 the link gives way to the refusal. While the limit isn't
  // enabled the count is ignored and no number is shown.
  const { enabled, limit } = receiveCVV2Limit ?? {}
  // A missing limit becomes NaN here, which doesn't equal 0, so it doesn't end in this text.
  if (enabled && Number(limit) === 0) return { description: localize('cards/cardCVVInfoMessageHasBeenAlreadyReceived') }
  if (!actions?.canCheckCVV2 || (enabled && left === 0)) return { description: localize('cards/cardCVVForbidden') }
  return {
    description: enabled && localize('cards/sendCCV2limit', left ?? limit),
    link: { text: localize('cards/sendCCV2'), onClick: () => void getCardCVV(id) },
  }
}

/**
 * The first match wins: a virtual card is called virtual even if it is also the main one or
 * belongs to another bank.
 */
function kindOf({ isVirtual, isForeignBank, isMain }: CardRecord): TextKey {
  if (isVirtual) return 'cards/virtual'
  if (isForeignBank) return 'cards/foreignBankCard'
  return isMain ? 'cards/main' : 'cards/additional'
}

/**
 * A percent rate of "0.00" parses to 0 and gives no value, while "7.5" is passed on as it is. A
 * missing rate parses to NaN, which passes the comparison, and then yields undefined as the value.
 * The terms of service come from the card's own terms, or else from the settings.
 */
function detailRows(card: CardRecord, terms: CardTermRecord, settings: CardInfoConfig, wallets: string) {
  const money = moneyOf(card)
  const credit = creditOf(card)
  const own = ownOf(card)
  // Some rows give a text even when the card has no data, such as "absent" for no additional cards
  // or "not connected" for messages. They need this flag, since reading through `own` would make
  // them claim this of another bank's card.
  const isOwn = !card.isForeignBank
  return [
    row('cards/cardType', card.cardType?.cardTypeName, {
      link: linkTo(terms.link || settings.termService, 'cards/serviceTerms'),
    }),
    row('cards/cardPercentRate', Number.parseFloat(card.currentPercentRate ?? '') !== 0 && card.currentPercentRate),
    money('cards/cardHold', unlessZero(card.hold)),
    money('cards/currentDebtAmount', credit.currentDebtAmount),
    money('cards/creditLimit', credit.creditLimit),
    row('cards/cvv2', card.isVirtual && '****', getCVV2Field(card, settings)),
    row('cards/cardAccount', card.visibleAccount && accountNumber(card.paymentRequisites?.account)),
    row('cards/cardCurrency', !isOwn && currencyName(card.currencyIsoCode)),
    row('cards/cardKind', localize(kindOf(card))),
    row('cards/contactlessPayment', wallets),
    row('cards/additionalCards', isOwn && (card.additional?.length || localize('cards/absent'))),
    row('cards/cardHolder', card.cardHolderName),
    row('cards/embossedName', card.embossedName),
    row('cards/payTerm', serverDate(credit.payTerm)),
    rateRow('cards/percentRate', credit.percentRate, credit.percentRateNotation),
    money('cards/currentDebtPercents', credit.currentDebtPercents),
    row(
      'cards/smsInfoEnabled',
      isOwn && localize(card.smsInfoTariff ? 'cards/sms/connected' : 'cards/sms/notConnected'),
    ),
    row('cards/smsInfoTariff', own.smsInfoTariff),
    row('cards/smsInfoNumber', formatPhoneFromServer(own.smsInfoNumber)),
    row('cards/loyaltyPrograms', own.loyaltyProgramInfo?.join(', '), {
      link: linkTo(terms.loyaltyLink, 'cards/loyaltyTerms'),
    }),
  ]
}

/**
 * Everything here is read through `credit`, so for a debit card no row has a value. The notation
 * of the rate is kept under a name that starts with `overdue`, unlike the rate itself.
 */
function overdueRows(card: CardRecord) {
  const money = moneyOf(card)
  const credit = creditOf(card)
  return [
    money('cards/overDebtAmount2', credit.overDebtAmount),
    rateRow('cards/overDebtPercentRate', credit.overDebtPercentRate, credit.overdueDebtPercentRateNotation),
    money('cards/overDebtPercents', credit.overDebtPercents),
    money('cards/penaltyOverLiabilities', credit.penaltyOverLiabilities),
    money('cards/penaltyOverDebt', credit.penaltyOverDebt),
  ]
}

/**
 * The payment's fields are read through `credit`, but the two of the grace period come from the
 * card itself and don't depend on `isDebet`.
 */
function nextPaymentRows(card: CardRecord) {
  const money = moneyOf(card)
  const credit = creditOf(card)
  return [
    money('cards/minPayAmount', credit.minPayAmount),
    money('cards/totalAmountNextPay', credit.totalAmountNextPay),
    row('cards/nextPayTerm', serverDate(credit.nextPayTerm)),
    money('cards/gracePeriodAmount', card.gracePeriodAmount),
    row('cards/gracePeriodDate', serverDate(card.gracePeriodDate)),
  ]
}

/**
 * `as const` keeps the names as literals, so that TypeScript can check both the fields of the
 * terms and the text keys built from them. A name added here needs a text under `cards/virtual/`.
 */
const virtualRows = (terms: CardTermRecord) =>
  (['features', 'cashbackInfo', 'privileges', 'annualFeeInfo'] as const).map(name => {
    // These terms hold HTML, so they go through `SafeHtml` and not into the row as plain text. An
    // empty one is passed on without an element around it, which would otherwise look like a
    // value.
    const html = terms[name]
    return row(`cards/virtual/${name}`, html && <SafeHtml html={html} />)
  })

/**
 * Sorted as numbers within text, so "2" comes before "10", and a tariff without `absId` comes
 * first. `toSorted` makes a new array and leaves the one from `getCardTariffs` alone. The names
 * come with the tariffs and are no text keys, hence no `row` here.
 */
const tariffRows = (card: CardRecord, allTerms: readonly CardTermRecord[]): readonly InfoRow[] =>
  getCardTariffs(card, allTerms)
    .toSorted((one, other) => String(one.absId ?? '').localeCompare(String(other.absId ?? ''), 'en', { numeric: true }))
    .map(({ name, text, link }) => ({ name, value: text, link: linkTo(link, 'cards/tariffTerms') }))

/** All details of a card, in blocks. A block without rows is left out. */
export function detailBlocks(
  card: CardRecord,
  allTerms: readonly CardTermRecord[],
  settings: CardInfoConfig = {},
  wallets = '',
) {
  const terms = getCardTerms(card, allTerms)
  // The order of this list is the order on the screen. The headers also serve as React keys in the
  // view, so they must differ from one another.
  const blocks: readonly (readonly [TextKey, readonly InfoRow[]])[] = [
    ['cards/mainInfo', mainRows(card)],
    ['cards/detailedInfo', detailRows(card, terms, settings, wallets)],
    ['cards/overDebtAmount', overdueRows(card)],
    ['cards/nextPayHeader', nextPaymentRows(card)],
    ['cards/virtual/rules', card.isVirtual ? virtualRows(terms) : []],
    ['cards/tariff', card.isForeignBank ? [] : tariffRows(card, allTerms)],
  ]
  // The rows are sifted before the blocks, since a block counts as empty only after its rows
  // without content are gone.
  return blocks.map(([header, rows]) => ({ header, rows: rows.filter(isShown) })).filter(({ rows }) => rows.length > 0)
}
