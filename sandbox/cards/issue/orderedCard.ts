/*
 * Turns a customer's choices and the bank's priced terms into the request that issues a new card.
 * `orderedCard` first matches the card type, program and currency against the terms. The helpers
 * then check the credit limit, first pay, payer, account and servicing, and each of them refuses a
 * choice that does not fit. All helpers read the same `Ordering`. The finished card is held by the
 * request's `moves` and `execute`, so nothing is stored while the request is being built.
 * `paidFrom` is shared with the offer text, so the quoted sum and the charged sum come from one
 * calculation.
 */
import type { CardProgramRecord } from '@/cards/order/orderRecords'
import { compareAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../../bank'
import { type Customer, fullNameOf } from '../../customer'
import { printedSum } from '../../documents/pdf'
import type { BankRequest } from '../../documents/serveRequest'
import { readAnswers } from '../../forms/questionnaire'
import { exchange, findRate } from '../../payments/rates'
import { needWallet, sourceFields, targetFields, type Wallet } from '../../products/balances'
import { addProduct, changeProduct } from '../../products/productChanges'
import { listProducts } from '../../products/products'
import { refuse } from '../../refusal'
import { cvv2Requests } from '../demoCards'
import { type Card, needCard } from '../serveCardRequest'
import { blockReminders, type PricedTerms, paymentSystems, serviceSchemes } from './cardTerms'
import { delivered } from './delivered'
import { newNumber } from './newNumber'
import type { Order } from './orderBody'

const kindNames = { DEBET: 'Дебетовая', VIRTUAL: 'Виртуальная', CREDIT: 'Кредитная' }

/**
 * `parent` is set only when an additional card is ordered. Without it the new card is a main one.
 */
interface Ordering {
  readonly bank: Bank
  readonly customer: Customer
  readonly order: Order
  readonly terms: PricedTerms
  readonly parent: Card | undefined
}

/**
 * Accepts only a limit that the program lists for the card's currency. Limits are compared as
 * amounts, not as text. A program with no limits in that currency leaves an empty list, so every
 * sum is refused. The refusal names the possible limits in ascending order.
 */
function creditLimitOf({ creditLimit, cardCurrencyIsoCode }: Order, program: CardProgramRecord) {
  const limits = program.terms?.find(({ currency }) => currency.isoCode === cardCurrencyIsoCode)?.fixCreditLimits ?? []
  if (limits.some(limit => compareAmounts(limit, creditLimit) === 0)) return creditLimit
  const offered = limits.toSorted(compareAmounts).map(limit => printedSum(limit, cardCurrencyIsoCode))
  return refuse(`По этой программе возможен лимит: ${offered.join('; ')}`)
}

/**
 * The payer must be named in the order, be one of the customer's wallets and carry the
 * `canCardOpenFrom` right. It is called once for the checks and again when the money moves.
 */
function payerOf({ bank, customer, order }: Ordering) {
  const payer = needWallet(bank, customer, order.firstPayFrom ?? refuse('Укажите, откуда оплатить карту'))
  return payer.actions?.canCardOpenFrom ? payer : refuse('С этого счета оплатить карту нельзя')
}

/**
 * Gives undefined when the terms ask no first pay in the card's currency. Otherwise the order must
 * name the same first pay and at least its sum. With a least sum of 1000.00, an order of 999.99 is
 * refused, while 1500.00 passes and is returned as 1500.00, not cut down to the minimum.
 */
function firstPayOf(ordering: Ordering) {
  const { order, terms } = ordering
  const asked = terms.firstPays?.find(({ currencyIsoCode }) => currencyIsoCode === order.cardCurrencyIsoCode)
  if (!asked) return undefined
  const { id, description, currencyIsoCode, sum: least } = asked
  if (order.firstPay?.firstPayId !== id || compareAmounts(order.firstPay.sum, least) < 0) {
    return refuse(`Первоначальный взнос — от ${printedSum(least, currencyIsoCode)}`)
  }
  return { description, currencyIsoCode, sum: order.firstPay.sum }
}

/** What a product pays for a first pay, which is converted at the bank's rate where the currencies differ. */
export function paidFrom(bank: Bank, { currencyIsoCode: source = 'RUR' }: Wallet, sum: string, currency: string) {
  // With equal currencies only `amount` is given. `toSum` appears only after a conversion.
  if (source === currency) return { amount: sum }
  const rate = findRate(bank.rates, source, currency) ?? refuse('С этого счета взнос внести нельзя')
  // `amount` leaves the product in its own currency, and `toSum` is what arrives on the card in
  // the card's currency.
  return { amount: exchange({ amount: sum, currency, source }, rate), toSum: sum }
}

/**
 * The account must belong to the customer, allow cards to be attached and be in the card's
 * currency. A miss on any of the three ends in the same refusal.
 */
function accountOf({ bank, customer, order }: Ordering) {
  const account = listProducts(bank, customer, 'accounts').find(({ id }) => id === order.accountId)
  const suits = account?.accountType?.allowAttachCard && account.currencyIsoCode === order.cardCurrencyIsoCode
  return suits ? account : refuse('Выберите счет карты')
}

/** The customer's choices for the servicing of the card, in the fields of the request's details. */
function servicingOf({ bank, customer, order, terms }: Ordering) {
  // An unknown scheme id is refused only where the terms require a scheme. Elsewhere the scheme's
  // name just stays undefined.
  const scheme = serviceSchemes.find(({ id }) => id === order.cardMntPaySchemeId)
  if (terms.serviceSchemeRequired && !scheme) refuse('Выберите схему оплаты обслуживания')
  const codeword = order.sensitiveData?.codeword
  if (terms.codeword && !codeword) refuse('Укажите кодовое слово')
  // The product for the remaining money is looked up only when the terms ask for it, so a
  // destination sent without need is ignored.
  const rest = terms.enterAccountDebetAfterClose ? needWallet(bank, customer, order.restTransferDest ?? '') : undefined
  return {
    cardMntPaySchemeName: scheme?.description,
    restTransferDest: rest?.id,
    restTransferAccountNumber: rest?.number,
    codeword,
    blockPassQuestion: blockReminders.find(({ id }) => id === order.blockPassQuestionId)?.description,
    blockPassQuestionOther: order.blockPassQuestionOther,
    blockPass: order.blockPass,
    phoneNumberSet: order.phoneNumberSet,
    image: order.image,
    limits: order.limits.map(({ limitTypeId, ...value }) => ({
      ...value,
      shortText: terms.limits?.find(({ id }) => id === limitTypeId)?.shortDescription ?? refuse('Лимит не найден'),
    })),
  }
}

/** The request for a new card, which is issued as soon as it is signed. */
export function orderedCard(ordering: Ordering): BankRequest {
  const { bank, customer, order, terms, parent } = ordering
  const { cardKindId, cardCurrencyIsoCode: currencyIsoCode, cardEmbossedName } = order
  const isCredit = cardKindId === 'CREDIT'
  const isVirtual = cardKindId === 'VIRTUAL'
  // The type must match by id and by its virtual flag, so a plastic type cannot be ordered as a
  // virtual card or the other way round.
  const type = terms.cardTypes?.find(({ id, virtual }) => id === order.cardTypeId && virtual === isVirtual)
  const system = paymentSystems.find(({ id }) => id === type?.paymentSystemId)
  const programId = isCredit ? order.creditProductId : order.debetProductId
  const program = (isCredit ? terms.creditProducts : terms.debetProducts)?.find(({ id }) => id === programId)
  // An unknown type leaves `system` undefined too, so this one check covers the type, the payment
  // system, the program and the currency. The code below relies on all of them being found.
  if (!system || !program || !terms.currencies?.some(({ isoCode }) => isoCode === currencyIsoCode)) {
    return refuse('Такую карту открыть нельзя')
  }

  // These checks run before a number is made, and each value stays undefined where the kind of
  // card or the terms do not call for it.
  const creditLimit = isCredit ? creditLimitOf(order, program) : undefined
  const firstPay = firstPayOf(ordering)
  const payer = terms.enterAccountFirstPay ? payerOf(ordering) : undefined
  const account = terms.accountRequired ? accountOf(ordering) : undefined
  // Keeps the last ten digits, which drops the country or trunk prefix. "8 (000) 123-45-67"
  // becomes "0001234567", and the SMS number below puts 7 in front of it.
  const phones = order.phoneNumberSet?.map(phone => phone.replace(/\D/g, '').slice(-10))
  // The number is made once, while the request is built. The card, its id and the request's target
  // all use it, so the card that `execute` adds is the one the request named.
  const { number, expirationDate } = newNumber(system.bin)
  const card: Card = {
    id: `card-${number.slice(-4)}`,
    number,
    expirationDate,
    systemName: system.name,
    cardType: system.cardType,
    cardProduct: terms.cardProduct,
    status: isVirtual ? 'ACTIVE' : 'GOT_BY_CARDHOLDER',
    embossedName: cardEmbossedName,
    cardHolderName: fullNameOf(customer),
    currencyIsoCode,
    creditLimit,
    // A card on an account has no money of its own. A credit limit is in the balance from the start, since lending it
    // is not an operation.
    ...(account
      ? { accountId: account.id, paymentRequisites: { account: account.number } }
      : { balance: creditLimit ?? '0.00' }),
    isDebet: !isCredit,
    isMain: !parent,
    isWithdrawal: true,
    isInternetUsing: true,
    ...(isVirtual && { isVirtual, cvv2ReceiveAttemptsRemaining: cvv2Requests }),
    ...(phones?.length && { smsInfoTariff: 'Полный', smsInfoNumber: `7${phones[0]}`, phoneSmsInfo: phones }),
  }

  // The secret step comes before the code and is asked only if the order carries sensitive data.
  // Where no separate payer is chosen, the fee for an additional card falls to its parent card.
  return {
    steps: order.sensitiveData ? ['sensitive', 'code'] : ['code'],
    model: {
      branchName: 'Отделение «Центральное»',
      cardKindName: kindNames[cardKindId],
      cardType: system.cardType.cardTypeName,
      cardProduct: terms.cardProduct?.name,
      cardCurrencyIsoCode: currencyIsoCode,
      cardEmbossedName,
      cardAccountId: account?.id,
      cardAccount: account?.number,
      firstPay,
      firstPayFrom: (payer ?? (terms.price ? parent : undefined))?.id,
      firstPayFromAccountNumber: payer?.number,
      ...servicingOf(ordering),
      ...(!isVirtual && delivered(order.delivery, terms, isCredit)),
      ...(isCredit && {
        creditProduct: program.name,
        creditDescription: program.description,
        creditLimit,
        isoCode: currencyIsoCode,
      }),
      requisiteGroups: readAnswers(bank, customer, program.requisiteGroups, order.requisiteGroups),
    },
    target: { targetId: card.id, targetType: 'card', targetNumber: number },
    rows: [['Карта', `${terms.cardProduct?.name}, ${system.cardType.cardTypeName}`]],
    fee: { amount: terms.price ?? '0.00', payerId: (payer ?? parent)?.id },
    // Looks the payer up again, so its right to pay is checked once more when the moves are made.
    // The list is empty if the terms asked for no first pay.
    moves() {
      if (!firstPay) return []
      const source = payerOf(ordering)
      const ends = { ...sourceFields(source), ...targetFields({ ...card, walletType: 'card' }) }
      const paid = paidFrom(bank, source, firstPay.sum, firstPay.currencyIsoCode)
      return [{ type: DocType.account, ...ends, ...paid, description: 'Первоначальный взнос на карту' }]
    },
    // The card is added before the account and the parent card refer to its id. Both are read
    // again here, so cards linked to them since the request was built stay in their lists. The
    // account keeps objects with an id, while the parent keeps bare ids.
    execute() {
      addProduct(bank, customer, 'cards', card)
      if (account) {
        const { cards = [] } = accountOf(ordering)
        changeProduct(bank, customer, 'accounts', account.id, { cards: [...cards, { id: card.id }] })
      }
      if (parent) {
        const { additional = [] } = needCard(bank, customer, parent.id)
        changeProduct(bank, customer, 'cards', parent.id, { additional: [...additional, card.id] })
      }
    },
  }
}
