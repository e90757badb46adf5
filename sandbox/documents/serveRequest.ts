import type { Context } from 'hono'
import { type Amount, compareAmounts, roundAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { readBody, type Schema } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { book, lacksMoney, type NewOperation } from '../history/ledger'
import { exchange, findRate } from '../payments/rates'
import { findWallet, sourceFields, type Wallet } from '../products/balances'
import { isUsable } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import type { DocumentOrder, RequestFacts } from './documents'
import { receiveDocument, senderOf } from './receiveDocument'

interface RequestFee {
  readonly amount: Amount
  /** Roubles, unless it is given. A product in another currency pays at the bank's rate. */
  readonly currencyIsoCode?: string
  /** The product that the customer has chosen to pay the fee. */
  readonly payerId: string | undefined
  /** The fee for a card, which may be blocked: its account pays all the same. */
  readonly isOfCard?: boolean
}

export interface BankRequest
  extends Pick<DocumentOrder, 'steps' | 'acceptModel' | 'signedFields' | 'secretFields' | 'refusal' | 'execute'>,
    Omit<RequestFacts, 'title'> {
  /** What its details show, beside its date, its customer and its fee. */
  readonly model: object
  readonly fee?: RequestFee
  /**
   * Returns what the request moves beside its fee, such as the rest of a closed account. Called at each check of the
   * money, and once more just before `execute`. The money is moved after `execute`, which may open the product that
   * receives it.
   */
  readonly moves?: () => readonly NewOperation[]
}

interface RequestName extends Pick<RequestFacts, 'title'> {
  readonly docType: DocType
}

interface RequestKind<Body> extends RequestName {
  readonly method?: 'POST' | 'PUT' | 'DELETE'
  readonly path: string
  readonly body: Schema<Body>
  /** Called when the request comes, with the values in its path. Returns what it orders, or refuses it. */
  request(body: Body, customer: Customer, params: Readonly<Record<string, string>>): BankRequest
}

function feeOperation(bank: Bank, title: string, { amount, currencyIsoCode = 'RUR' }: RequestFee, payer: Wallet) {
  const source = payer.currencyIsoCode ?? 'RUR'
  const rate = () => findRate(bank.rates, source, currencyIsoCode) ?? refuse('С этого счета комиссию списать нельзя')
  return {
    type: DocType.external,
    external: true,
    payerOrReceiver: 'Тарвикбанк',
    operationIcon: 'tarvikbank',
    description: `Комиссия: ${title.replace(/^[А-Я](?=[а-я])/, first => first.toLowerCase())}`,
    ...sourceFields(payer),
    amount: roundAmount(amount, 2),
    fromCurrencyIsoCode: currencyIsoCode,
    toCurrencyIsoCode: currencyIsoCode,
    ...(source !== currencyIsoCode && {
      amountProduct: exchange({ amount, currency: currencyIsoCode, source }, rate()),
      fromCurrencyIsoCodeProduct: source,
    }),
  }
}

const feeFields = ({ amount, currencyIsoCode = 'RUR' }: RequestFee, payer: Wallet | undefined) =>
  payer
    ? {
        commission: { amount, currencyIsoCode },
        commissionProductId: payer.id,
        commissionAccountNumber: payer.number,
        commissionProductIsoCode: payer.currencyIsoCode,
      }
    : { commission: { amount, currencyIsoCode, commissionText: 'Комиссия не взимается' } }

/** The answer to a request to the bank. Call it where `serveRequest` does not fit. */
export function receiveRequest(context: Context<SandboxEnv>, bank: Bank, request: BankRequest & RequestName): object {
  const { docType, title, target, rows, model, fee, moves = () => [], steps, refusal, execute } = request
  const customer = context.get('customer')
  const isCharged = fee !== undefined && compareAmounts(fee.amount, 0) > 0
  const payer = isCharged
    ? (findWallet(bank, customer, fee.payerId) ?? refuse('Укажите, откуда списать комиссию'))
    : undefined
  const fees = fee && payer ? [feeOperation(bank, title, fee, payer)] : []
  const about = { docType, docDate: written(), customer: fullNameOf(customer) }
  return receiveDocument(bank, senderOf(context), {
    docType,
    steps,
    acceptModel: request.acceptModel,
    signedFields: request.signedFields,
    secretFields: request.secretFields,
    model: { ...about, ...(fee && feeFields(fee, payer)), ...model },
    request: { title, target, rows },
    refusal() {
      if (payer && !fee?.isOfCard && !isUsable(findWallet(bank, customer, payer.id) ?? {}))
        return 'С этого счета комиссию списать нельзя'
      if (lacksMoney(bank, customer, fees)) return 'Не хватает денег на комиссию'
      return lacksMoney(bank, customer, [...fees, ...moves()]) ? 'Недостаточно средств' : refusal?.()
    },
    execute(document) {
      const operations = [...fees, ...moves()]
      execute?.(document)
      for (const operation of operations) book(bank, customer, operation)
    },
  })
}

/**
 * Serves the path of a request to the bank. The money for its fee is checked when it comes and again when it is
 * carried out; then the fee is taken, as an operation of its own.
 */
export function serveRequest<Body>(routes: Routes, bank: Bank, kind: RequestKind<Body>) {
  const { method = 'POST', path, docType, title } = kind
  routes.on(method, path, async context => {
    const request = kind.request(await readBody(context, kind.body), context.get('customer'), context.req.param())
    return context.json(receiveRequest(context, bank, { ...request, docType, title }))
  })
}
