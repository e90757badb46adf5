/*
 * Registers the three routes that a card operation shares: its fee, its terms and the request
 * itself. Each starts by finding the customer's card and refuses if there is none. The request
 * route validates the body, lets the operation check it and describe a document, then adds the
 * card's details, the target, the fee and a check of rights before receiveRequest takes over. The
 * operation writes to the card only through the change function that it is given.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import type { DocType } from '@/documents/documentTypes'
import type { ProductActions } from '@/products/productRecords'
import type { Bank } from '../bank'
import { readBody, type Schema } from '../body'
import type { Customer } from '../customer'
import { type BankRequest, receiveRequest } from '../documents/serveRequest'
import { changeProduct } from '../products/productChanges'
import { listProducts, type Product } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

export type Card = Product<'cards'>

/**
 * Asks listProducts on each call instead of keeping a card, which the refusal check at the end of
 * the request route depends on.
 */
export const findCard = (bank: Bank, customer: Customer, id: string | undefined): Card | undefined =>
  listProducts(bank, customer, 'cards').find(card => card.id === id)

export const needCard = (bank: Bank, customer: Customer, id: string | undefined): Card =>
  findCard(bank, customer, id) ?? refuse('Карта не найдена')

/**
 * What an operation gets to work with. The change function is already bound to this customer and
 * card, and its type leaves out the balance, so an operation can't set money through it.
 */
export interface HeldCard {
  readonly card: Card
  readonly customer: Customer
  readonly change: (fields: Partial<Omit<Card, 'balance'>>) => void
}

interface CardRequest extends Pick<BankRequest, 'model' | 'rows' | 'steps' | 'refusal' | 'execute'> {
  readonly docType: DocType
  readonly title: string
  /** The flag that the card needs, when the request comes and when it is carried out. */
  readonly needs: keyof ProductActions
  /** The refusal of a card that lacks that flag. */
  readonly otherwise?: string
}

interface CardRequestKind<Body> {
  readonly segment: string
  readonly method?: 'POST'
  readonly body: Schema<Body>
  /** Roubles, taken from the card itself. A function gets the body of the question or of the request. */
  readonly fee?: string | ((sent: Readonly<Record<string, unknown>>) => string)
  readonly offer?: { readonly text: string; readonly needApprove?: boolean }
  request(body: Body, held: HeldCard): CardRequest
}

/** Serves the fee, the terms and the request of one operation on a card. */
export function serveCardRequest<Body>(routes: Routes, bank: Bank, kind: CardRequestKind<Body>) {
  // An operation that names no method is served by PUT, and one that names no fee costs '0.00'.
  const { segment, method = 'PUT', fee = '0.00', offer } = kind
  const path = `/v1/cards/:id/${segment}` as const
  // The loose schema lets any fields through, because the fee question and the request send
  // different bodies to the same function. A fixed fee needs no body at all.
  const feeOf = async (context: Context) =>
    typeof fee === 'string' ? fee : fee(await readBody(context, v.looseObject({})))

  routes.post(`${path}/commission`, async context => {
    needCard(bank, context.get('customer'), context.req.param('id'))
    const amount = await feeOf(context)
    return context.json({ result: true, minAmount: amount, maxAmount: amount, currencyIsoCode: 'RUR' })
  })

  routes.post(`${path}/offer`, context => {
    needCard(bank, context.get('customer'), context.req.param('id'))
    // Spreading an undefined offer adds nothing, so an operation without terms answers with the
    // bare result.
    return context.json({ result: true, ...offer })
  })

  routes.on(method, path, async context => {
    const customer = context.get('customer')
    const card = needCard(bank, customer, context.req.param('id'))
    const { id, number, currencyIsoCode, embossedName, cardHolderName } = card
    const change: HeldCard['change'] = fields => changeProduct(bank, customer, 'cards', id, fields)
    // These three are taken out of the description because they are handled below; the rest is
    // passed on as it is.
    const {
      needs,
      otherwise = 'Для этой карты операция недоступна',
      model,
      ...request
    } = kind.request(await readBody(context, kind.body), { card, customer, change })
    const about = {
      cardId: id,
      cardNumber: number,
      cardCurrencyIsoCode: currencyIsoCode,
      cardEmbossedName: embossedName,
      cardHolderName,
    }
    // The order of the spreads matters: the model, target, fee and refusal set here replace any
    // from the operation, while inside the model the operation's own fields come last and win.
    return context.json(
      receiveRequest(context, bank, {
        ...request,
        model: { ...about, branchName: 'Отделение «Центральное»', offer, ...model },
        target: { targetId: id, targetType: 'card', targetNumber: number },
        fee: { amount: await feeOf(context), payerId: id, isOfCard: true },
        // Looks the card up again when called, since its rights may have changed after the request
        // came. A vanished card or a missing flag gives the general refusal; otherwise the
        // operation's own check, if it has one, decides.
        refusal: () => (findCard(bank, customer, id)?.actions?.[needs] ? request.refusal?.() : otherwise),
      }),
    )
  })
}
