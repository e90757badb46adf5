/*
 * Serves account types, fees, offers and product lists, and turns an opening request into a
 * document. The open function checks type, currency, consent and fee in that order, then hands
 * receiveDocument a model and an execute closure. The fee is charged and the account added only
 * when that closure runs. Lists are read from bank.productsOf on each request, so a new account
 * shows up in the next reply.
 */
import { type Context, Hono } from 'hono'
import type { AccountTypeRecord } from '@/accounts/open/accountTypes'
import { compareAmounts, subtractAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { receiveDocument } from '../documents/receiveDocument'
import { currencies } from '../payments/rates'
import { refusal } from '../refusal'
import type { StandEnv } from '../signIn/sessions'
import { changeRests } from './balances'

const { roubles, dollars, euros } = currencies

interface StandAccountType extends AccountTypeRecord {
  /** What the opening costs in roubles, by the currency of the account. */
  readonly fees: Readonly<Record<string, number>>
  /**
   * HTML of the terms to be approved; a type without it needs no approval in the offer reply.
   */
  readonly offer?: string
}

/**
 * A currency with no entry in fees costs nothing, because both readers of the table fall back to
 * 0. Opening a current account in dollars costs 300 roubles, a savings account nothing.
 */
const accountTypes: readonly StandAccountType[] = [
  {
    id: 'current',
    fullName: 'Текущий счёт',
    conditionDesc: 'Для ежедневных расчётов',
    conditionText: 'Обслуживание — бесплатно.\nПереводы между своими счетами — без комиссии.',
    conditionURL: 'https://tarvikbank.example/accounts/current.pdf',
    currencies: [roubles, dollars, euros],
    actions: { canOpen: true },
    agreementContract: true,
    fees: { USD: 300, EUR: 300 },
  },
  {
    id: 'savings',
    fullName: 'Накопительный счёт',
    conditionDesc: 'Проценты каждый месяц, деньги всегда под рукой',
    currencies: [roubles],
    actions: { canOpen: true },
    fees: {},
    offer: '<p>С <a href="https://tarvikbank.example/savings.pdf">условиями начисления процентов</a> согласен</p>',
  },
  {
    id: 'business',
    fullName: 'Счёт индивидуального предпринимателя',
    currencies: [roubles],
    actions: { canOpen: false },
    fees: {},
  },
]

interface OpeningRequest {
  readonly accountTypeId?: string
  readonly currencyId?: string
  readonly commissionProductId?: string
  readonly agreementContract?: boolean
}

const typeOf = (id: string | undefined) => accountTypes.find(type => type.id === id)

/**
 * Pairs of URL path and the key of the list in the customer's products. The literal types let
 * products[kind] be checked by the compiler.
 */
const lists = [
  ['accounts', 'accounts'],
  ['cards', 'cards'],
  ['deposits', 'deposits'],
  ['credits', 'credits'],
  ['broker/accounts', 'brokerageAccounts'],
  ['insurance/contracts', 'insuranceContracts'],
] as const

/**
 * Shared by all customers, so that two of them don't get the same account number. A number is used
 * up when the model is built, even if the document is not executed.
 */
let opened = 0

export function accountRoutes(bank: Bank) {
  const productsOf = (customer: Customer) => bank.productsOf(customer.id)

  const open = (context: Context<StandEnv>, request: OpeningRequest): object => {
    const customer = context.get('customer')
    const type = typeOf(request.accountTypeId)
    const currency = type?.currencies?.find(({ id }) => id === request.currencyId)
    // Covers an unknown type, a type closed to opening and a currency that the type does not
    // offer.
    if (!type?.actions?.canOpen || !currency) return refusal('Такой счёт открыть нельзя')
    if (type.agreementContract && !request.agreementContract) return refusal('Нужно согласие с условиями договора')

    const fee = type.fees[currency.isoCode] ?? 0
    const { accounts, cards } = productsOf(customer)
    // The commission may come from an account or a card; a deposit's id finds no payer.
    const account = accounts.find(({ id }) => id === request.commissionProductId)
    const card = cards.find(({ id }) => id === request.commissionProductId)
    const payer = account ?? card
    // Without a fee the payer may be left out, and all later uses of it allow for that.
    if (fee > 0 && !payer) return refusal('Укажите, откуда списать комиссию')
    if (compareAmounts(account?.rest ?? card?.balance, fee) < 0) return refusal('Не хватает денег на комиссию')

    // The counter is read before it grows, so the first account ends in 07001 and the second in
    // 07002.
    const number = `40817${currency.id}0000000${String(7001 + opened++).padStart(5, '0')}`
    // The date is cut to 19 characters, which leaves UTC time without milliseconds and zone mark.
    // Fields about the payer appear only when there is a fee, and the note on a free opening only
    // when there is none.
    const model = {
      docType: DocType.accountRequestType,
      docDate: new Date().toISOString().slice(0, 19),
      customer: `${customer.lastName} ${customer.firstName} ${customer.middleName}`,
      branchName: 'Отделение «Центральное»',
      accountTypeName: type.fullName,
      currencyIsoCode: currency.isoCode,
      accountNumber: number,
      commission: {
        amount: fee,
        currencyIsoCode: 'RUR',
        ...(fee === 0 && { commissionText: 'Комиссия не взимается' }),
      },
      ...(fee > 0 && {
        commissionProductId: payer?.id,
        commissionAccountNumber: payer?.number,
        commissionProductIsoCode: payer?.currencyIsoCode,
      }),
    }
    const execute = () => {
      // changeRests adds what it is given, so the fee is turned into a negative amount: 300
      // becomes a change of minus 300.
      if (payer) changeRests(bank, customer, { [payer.id]: subtractAmounts(0, fee) })
      // Products are read again after the charge, because changeRests puts new lists in place.
      // Appending to the accounts taken before it would undo the charge. The new id ends in the
      // last four digits of the number, so 07001 gives account-7001.
      const products = productsOf(customer)
      const added = {
        id: `account-${number.slice(-4)}`,
        number,
        systemName: type.fullName,
        accountType: { typeId: type.id, fullName: type.fullName },
        currencyIsoCode: currency.isoCode,
        status: 'OPEN',
        rest: '0.00',
        actions: { canOpenAccountCommission: true },
      }
      products.accounts = [...products.accounts, added]
    }
    // Nothing has changed in the customer's products up to this point; the closure carries the
    // whole effect.
    return receiveDocument(
      bank,
      { session: context.get('session'), customer },
      { docType: DocType.accountRequestType, model, execute },
    )
  }

  const routes = new Hono<StandEnv>()
  routes.get('/v1/accounts/types', context => context.json({ result: true, list: accountTypes }))
  routes.get('/v1/accounts/fees', context => {
    const { accountTypeId, currCode = '' } = context.req.query()
    // Quotes from the same table that open charges from, so both give one amount. An unknown type
    // or currency is quoted as 0.
    const amount = typeOf(accountTypeId)?.fees[currCode] ?? 0
    return context.json({ result: true, list: [{ amount, currencyIsoCode: 'RUR' }] })
  })
  routes.post('/v1/accounts/offer', async context => {
    const { accountTypeId } = await context.req.json<OpeningRequest>()
    const text = typeOf(accountTypeId)?.offer
    // A type without an offer, or an unknown one, is answered with the result alone.
    return context.json({ result: true, ...(text && { text, needApprove: true }) })
  })
  routes.post('/v1/accounts', async context => context.json(open(context, await context.req.json<OpeningRequest>())))

  for (const [path, kind] of lists) {
    routes.get(`/v1/${path}`, context => {
      const products = productsOf(context.get('customer'))
      // The time is moved before the header is set, so a forced update is already visible in its
      // own reply.
      if (context.req.query('_forceUpdate') === 'true') products.renewedAt.set(kind, new Date())
      // Until a list is renewed for the first time, it counts as unchanged since the bank started.
      context.header('Last-Modified', (products.renewedAt.get(kind) ?? bank.startedAt).toUTCString())
      return context.json({ result: true, list: products[kind] })
    })
  }
  return routes
}
