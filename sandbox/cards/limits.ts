/*
 * Shows a card's spending limits and lets the customer lower them or bring back the bank's own.
 * The limit types are fixed, and `ownLimits` holds only what a customer has changed. `limitsOf`
 * joins the two, and both the lists and the change request read the limits through it. A change is
 * checked when the request is built and stored only when it is executed.
 */
import * as v from 'valibot'
import { compareAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { sumOrZero } from '../body'
import type { Customer } from '../customer'
import { printedSum } from '../documents/pdf'
import { perCustomer } from '../perCustomer'
import { demoProducts } from '../products/demoProducts'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { type Card, needCard, serveCardRequest } from './serveCardRequest'

/** `most` is the bank's own limit, which a reset brings back. */
const types = [
  {
    id: 'cash',
    shortText: 'Снятие наличных',
    periodName: 'месяц',
    isMoney: true,
    most: '150000.00',
    spent: '35000.00',
  },
  { id: 'purchases', shortText: 'Покупки', periodName: 'день', isMoney: true, most: '300000.00', spent: '1284.50' },
  { id: 'count', shortText: 'Число операций', periodName: 'день', isMoney: false, most: '50', spent: '3' },
] as const

/** What the customer has set, by the ids of the card and the type. */
const ownLimits = perCustomer(() => new Map<string, string>())

/**
 * Only the demo salary card has limits. Other cards get an empty list, so any change asked for
 * them is refused.
 */
const limitsOf = (bank: Bank, customer: Customer, { id }: Card) =>
  (id === demoProducts.salaryCard.id ? types : []).map(type => {
    // The card id is part of the key because one map holds the limits of all the customer's cards.
    const key = `${id}/${type.id}`
    return { ...type, key, value: ownLimits(bank, customer).get(key) ?? type.most }
  })

/**
 * Both values are optional here, since the schema does not know which type is a sum and which a
 * count. The request checks that below.
 */
const newLimit = v.object({
  limitTypeId: v.string(),
  sum: v.optional(sumOrZero),
  operationCount: v.optional(v.pipe(v.string(), v.digits('Число операций указано неверно'))),
  reset: v.optional(v.boolean()),
})

export function limitRoutes(routes: Routes, bank: Bank) {
  const askedFor = (customer: Customer, id: string) => limitsOf(bank, customer, needCard(bank, customer, id))

  routes.get('/v1/cards/:id/limitTypes', context => {
    // Values are kept as text for every type. A count becomes a number only in the answer, so "50"
    // is sent as 50.
    const list = askedFor(context.get('customer'), context.req.param('id')).map(
      ({ id, shortText, periodName, isMoney, value }) => ({
        id,
        shortText,
        periodName,
        isMoney,
        userEdit: true,
        ...(isMoney ? { amount: value } : { operationCount: Number(value) }),
      }),
    )
    return context.json({ result: true, list })
  })

  routes.get('/v1/cards/:id/limitRests', context =>
    context.json(
      askedFor(context.get('customer'), context.req.param('id')).map(({ id, isMoney, value, spent }) =>
        isMoney
          ? { id, summ: value, amountRest: spent }
          : { id, operationCount: Number(value), operationCountRest: Number(spent) },
      ),
    ),
  )

  serveCardRequest(routes, bank, {
    segment: 'limits',
    body: v.object({ limits: v.pipe(v.array(newLimit), v.nonEmpty('Выберите лимит')) }),
    request({ limits }, { card, customer }) {
      // Read once, so all changes in a request are compared with the values in force before it.
      const known = limitsOf(bank, customer, card)
      const changes = limits.map(({ limitTypeId, sum, operationCount, reset }) => {
        const type = known.find(({ id }) => id === limitTypeId) ?? refuse('Такого лимита у карты нет')
        // A reset comes before the checks below. It ignores any value sent with it and may raise
        // the limit.
        if (reset) return { ...type, value: type.most, shown: { reset } }
        const value = (type.isMoney ? sum : operationCount) ?? refuse('Укажите значение лимита')
        // The comparison is with the present value, not with the bank's maximum. Once purchases
        // are lowered from 300000.00 to 100000.00, asking for 200000.00 is refused, and only a
        // reset leads back up. An equal value passes.
        if (compareAmounts(value, type.value) > 0) refuse('Лимит можно только уменьшить')
        return { ...type, value, shown: type.isMoney ? { sum: value } : { operationCount: Number(value) } }
      })
      return {
        docType: DocType.cardChangeLimitsType,
        title: 'Изменение лимитов по карте',
        needs: 'canSetLimits',
        model: { limits: changes.map(({ shortText, shown }) => ({ shortText, ...shown })) },
        rows: changes.map(({ shortText, isMoney, value }) => [
          shortText,
          isMoney ? printedSum(value, card.currencyIsoCode) : value,
        ]),
        // Values are stored in the order they were sent, so if a type is repeated the last one
        // stays. A reset stores the bank's value as an ordinary entry.
        execute() {
          for (const { key, value } of changes) ownLimits(bank, customer).set(key, value)
        },
      }
    },
  })
}
