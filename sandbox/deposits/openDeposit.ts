/*
 * Turns a customer's wish to open a deposit into a BankRequest that can be shown, confirmed and
 * carried out. The body passes the schema first, then findOffer looks up the offer, figuresOf
 * settles the term and the rate, and arrangementsOf settles where the interest goes and what
 * happens when the term ends. A mismatch on the way ends in refuse, and the code after such a call
 * counts on it not returning. The result carries the model, the printed rows and two callbacks,
 * moves and execute, which work with the values settled here.
 */
import * as v from 'valibot'
import { type Amount, compareAmounts } from '@/core/money'
import { prolongationModes } from '@/core/serverValues'
import { daysOf, lowerBoundOf } from '@/deposits/offers/depositOffers'
import { DocType } from '@/documents/documentTypes'
import { addDays } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import { optionalText, readBody, sumOrZero } from '../body'
import type { Customer } from '../customer'
import { printedRate, printedSum } from '../documents/pdf'
import { type BankRequest, serveRequest } from '../documents/serveRequest'
import { needWallet, sourceFields } from '../products/balances'
import { isOfferedTo } from '../products/offers'
import { addProduct } from '../products/productChanges'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { findOffer, type Group, type Offer } from './offers'
import { tableIdOf } from './printedDeposits'

const { BY_DEPOSIT_TYPE, CUSTOM_MODE, PROLONGATION, SAMEAS_ACCOUNT_FROM, SELECT_ACCOUNT } = prolongationModes

const wrongTerm = 'Такой срок условиями вклада не предусмотрен'
const wrongRate = 'Такая ставка условиями вклада не предусмотрена'

/**
 * The term may come as text or as a number: "91" becomes 91, while "abc" becomes NaN and fails the
 * integer check. The rate stays a string with a point and at most two decimals, so "7.25" passes
 * and "7,25" or "7.255" does not.
 */
const opening = v.object({
  depositGroupId: v.string(),
  depositTypeId: v.string(),
  amount: sumOrZero,
  term: v.optional(v.pipe(v.union([v.string(), v.number()]), v.transform(Number), v.integer(wrongTerm))),
  percentRate: v.optional(v.pipe(v.string(), v.regex(/^\d+(\.\d{1,2})?$/, wrongRate))),
  fromProductId: optionalText,
  accrualType: optionalText,
  percentToAccountId: optionalText,
  percentToCardId: optionalText,
  endTransferToProductId: optionalText,
  tarvikOffer: v.optional(v.boolean()),
})
type Opening = v.InferOutput<typeof opening>

/**
 * Both bounds are inclusive, and a missing max leaves the range open above.
 */
const isWithin = (value: Amount, min: Amount | undefined, max: Amount | undefined) =>
  compareAmounts(value, min) >= 0 && (!max || compareAmounts(value, max) <= 0)

/**
 * Returns undefined when there is no text, so that spreading the result into an answer adds
 * nothing.
 */
const offeredTerms = (text: string | undefined) => (text ? { text, needApprove: true } : undefined)

/** The term and the rate of the request, or the offer's own if none were sent. */
function figuresOf(
  offer: Offer,
  { amount, term = offer.term?.termdays, percentRate = String(offer.rate ?? '') }: Opening,
) {
  if (!isWithin(amount, lowerBoundOf(offer), offer.maxAmount)) refuse('Такая сумма условиями вклада не предусмотрена')
  const days = daysOf(offer.term)
  // With a range of days the term must lie inside it, and a missing term counts as 0. An offer
  // without a range accepts no term at all.
  if (days ? !isWithin(term ?? 0, ...days) : term !== undefined) refuse(wrongTerm)
  // A fixed offer uses its own rate as both bounds, so only that rate passes. With flexibleTerm
  // set, anything from depRateFrom to depRateTo does.
  const [lowest, highest] = offer.flexibleTerm ? [offer.depRateFrom, offer.depRateTo] : [offer.rate, offer.rate]
  if (!isWithin(percentRate, lowest, highest)) refuse(wrongRate)
  return { term, percentRate }
}

/**
 * The group either lists the choices itself or holds the code BY_DEPOSIT_TYPE, which hands the
 * question to the offer. Accrual and prolongation are resolved separately, so one may come from
 * the group and the other from the offer.
 */
function arrangementsOf(group: Group, offer: Offer, { accrualType, endTransferToProductId }: Opening) {
  const { accrualTypes } = group.accrualTypes?.some(({ code }) => code === BY_DEPOSIT_TYPE) ? offer : group
  const accrual = accrualTypes?.find(({ code }) => code === accrualType) ?? refuse('Укажите, куда зачислять проценты')
  const mode = (group.prolongation?.code === BY_DEPOSIT_TYPE ? offer : group).prolongation?.code
  // An end product must be sent exactly when the mode is SELECT_ACCOUNT: without an id the test
  // reads true !== false and refuses, and in another mode an id gives false !== true. CUSTOM_MODE
  // accepts both.
  if (mode !== CUSTOM_MODE && (mode === SELECT_ACCOUNT) !== Boolean(endTransferToProductId)) {
    refuse('Счет для перевода по окончании срока указан неверно')
  }
  return { accrual, mode }
}

/**
 * Kept for the life of the module, across banks and customers. A number is taken as soon as a
 * request passes its checks, even if execute never runs, so gaps are normal.
 */
let opened = 0

function openDeposit(bank: Bank, customer: Customer, request: Opening): BankRequest {
  const { amount, fromProductId, percentToAccountId, percentToCardId, endTransferToProductId } = request
  const found = findOffer(request.depositTypeId)
  // An unknown type gives undefined here, which never equals the group id, since the schema makes
  // that a string. Past this line found is therefore set.
  if (found?.group.id !== request.depositGroupId || !isOfferedTo(customer, found.offer))
    refuse('Такой вклад открыть нельзя')
  if (!request.tarvikOffer) refuse('Нужно согласие с условиями договора')
  const { group, offer } = found
  const { term, percentRate } = figuresOf(offer, request)
  const { accrual, mode } = arrangementsOf(group, offer, request)
  const currencyIsoCode = offer.currency?.isoCode ?? 'RUR'

  // Finds a product of the customer and demands the deposit's currency and the given action flag.
  // The flags come from the rights that the deposits subject gives to accounts, cards and
  // deposits.
  const product = (id: string | undefined, flag: `can${string}`) => {
    const wallet = needWallet(bank, customer, id)
    if (wallet.currencyIsoCode !== currencyIsoCode) refuse('Валюта счета или карты не совпадает с валютой вклада')
    return wallet.actions?.[flag] ? wallet : refuse('Этот счет или карту для вклада использовать нельзя')
  }
  // A function, so that moves() looks the wallet up and checks it anew instead of using the one
  // found when the request was built. A deposit opened with zero needs no source, and
  // fromProductId is then ignored.
  const source = () => (compareAmounts(amount, 0) > 0 ? product(fromProductId, 'canDepositOpenFrom') : undefined)
  // Called only for its refusals; the model repeats the ids as they were sent.
  if (accrual.code === 'ACCOUNT') product(percentToAccountId, 'canDepositOpenPercentTo')
  if (accrual.code === 'CARD') product(percentToCardId, 'canDepositOpenPercentTo')
  const chosenEnd = endTransferToProductId ? product(endTransferToProductId, 'canDepositCloseTo') : undefined
  // In this mode the money returns to where it came from, so there is no end product if the
  // deposit opens with zero. arrangementsOf has already refused a separately chosen one.
  const end = mode === SAMEAS_ACCOUNT_FROM ? source() : chosenEnd

  // The first deposit in RUR gets 42306, 810, 0000000 and 08001, that is 42306810000000008001, and
  // the id deposit-8001. The next one ends in 8002.
  const number = `42306${currencyIsoCode === 'RUR' ? 810 : 840}0000000${String(8001 + opened++).padStart(5, '0')}`
  const id = `deposit-${number.slice(-4)}`
  // Without a term, or with a term of 0, closeDate is left out altogether.
  const dates = { createDate: bankToday(), ...(term && { closeDate: addDays(bankToday(), term) }) }
  const attachments = group.hasTable ? [{ id: tableIdOf(offer) }] : undefined
  // Takes personal and termsToApprove out of what the client sees as depoType; the terms travel in
  // the offer field instead.
  const { personal, termsToApprove, ...depoType } = offer
  const toDeposit = { toId: id, toType: 'deposit', toNumber: number, toCurrencyIsoCode: currencyIsoCode }
  return {
    ...(attachments && { steps: ['accept', 'code'], acceptModel: { attachments } }),
    model: {
      depositTypeName: group.name,
      depoType,
      amount,
      currencyISOCode: currencyIsoCode,
      term,
      percentRate,
      fromProductId: source()?.id,
      accrualType: accrual.code,
      accrualTypeText: accrual.name,
      percentToAccountId,
      percentToCardId,
      endTransferToProductId: end?.id,
      closeDate: dates.closeDate,
      offer: offeredTerms(termsToApprove),
      ...(attachments && {
        attachments,
        additionalTerms: [
          { sysName: 'PARAM_10', name: 'Минимальная гарантированная ставка', value: percentRate.replace('.', ',') },
        ],
      }),
    },
    signedFields: { accountNumber: number },
    target: { targetId: id, targetType: 'deposit', targetNumber: number, targetProductType: group.name },
    rows: [
      ['Вклад', group.name],
      ['Сумма', printedSum(amount, currencyIsoCode)],
      ['Срок', term ? `${term} дн.` : 'Бессрочный'],
      ['Ставка', printedRate(percentRate)],
    ],
    // Describes the transfer from the source to the new deposit by the id and number fixed above.
    // An opening with zero moves nothing.
    moves() {
      const wallet = source()
      const description = `Открытие вклада «${group.name}»`
      return wallet ? [{ type: DocType.account, ...sourceFields(wallet), ...toDeposit, amount, description }] : []
    },
    // The balance starts at 0.00 because the opening sum belongs to moves(). The deposit is
    // prolongable in PROLONGATION mode, or in CUSTOM_MODE when no end product was chosen.
    execute: () =>
      addProduct(bank, customer, 'deposits', {
        id,
        number,
        systemName: `Вклад «${group.name}»`,
        accountType: {
          typeId: term ? 'deposit' : 'DDR',
          fullName: group.name,
          isDeposit: true,
          showAsDep: true,
        },
        status: 'OPEN',
        balance: '0.00',
        currencyIsoCode,
        interestRate: percentRate,
        ...dates,
        ...(offer.percentTerm && { percentTerm: offer.percentTerm }),
        ...(offer.depIrreducibleAmt && { minDepBalance: offer.depIrreducibleAmt }),
        ...(end?.walletType === 'account' && { refundAccountId: end.id }),
        prolongable: mode === PROLONGATION || (mode === CUSTOM_MODE && !end),
        replenishment: offer.replenishment ?? false,
        withDrawal: offer.withdrawal ?? false,
      }),
  }
}

export function openDepositRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/deposits/offer', async context => {
    const { depositTypeId } = await readBody(context, v.object({ depositTypeId: optionalText }))
    // If the offer is unknown or has no terms to approve, the answer is just the result flag.
    return context.json({ result: true, ...offeredTerms(findOffer(depositTypeId)?.offer.termsToApprove) })
  })
  serveRequest(routes, bank, {
    path: '/v1/deposits',
    docType: DocType.depositRequestType,
    title: 'Открытие вклада',
    body: opening,
    request: (body, customer) => openDeposit(bank, customer, body),
  })
}
