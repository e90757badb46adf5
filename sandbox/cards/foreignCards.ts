/*
 * Attaches cards of other banks to a customer and removes them again. Two routes share one handler
 * and differ in how much the body must contain. The number is checked in full, but the stored card
 * has just its masked form, built by foreignCard and added to the customer's cards.
 */
import * as v from 'valibot'
import { dayAt } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { filledText, optionalText, readBody } from '../body'
import { addProduct, replaceProducts } from '../products/productChanges'
import { listProducts } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { hasRightCheckDigit } from './checkDigit'
import { expiryIn, foreignCard } from './demoCards'
import { needCard } from './serveCardRequest'

const wrongNumber = 'Номер карты указан неверно'
/**
 * Month and year as four digits, such as 0230 for February 2030.
 */
const expiry = v.pipe(v.string(), v.regex(/^(0[1-9]|1[0-2])\d\d$/, 'Срок действия указан неверно'))

const attached = v.object({
  cardName: filledText('Укажите название карты'),
  cardNumber: v.pipe(v.string(), v.regex(/^\d{13,19}$/, wrongNumber), v.check(hasRightCheckDigit, wrongNumber)),
  expirationDate: v.optional(expiry),
  embossedName: optionalText,
})

/**
 * The later expirationDate replaces the optional one from attached, so here it is required. The
 * cvc2 is checked but not put on the card.
 */
const bound = v.object({
  ...attached.entries,
  expirationDate: expiry,
  cvc2: v.pipe(v.string(), v.regex(/^\d{3}$/, 'Код CVC2 указан неверно')),
})

/**
 * For 0230 the year is 2000 + 30 and the month 2 - 1, since months count from zero here. That
 * gives 1 February 2030, which expiryIn moves to the 28th.
 */
const lastDayOf = (monthAndYear: string) =>
  expiryIn(dayAt(2000 + Number(monthAndYear.slice(2)), Number(monthAndYear.slice(0, 2)) - 1, 1))

export function foreignCardRoutes(routes: Routes, bank: Bank) {
  for (const [path, schema] of [
    ['foreignBank', attached],
    ['way4Binding', bound],
  ] as const) {
    routes.post(`/v1/cards/${path}`, async context => {
      const customer = context.get('customer')
      const { cardName, cardNumber, expirationDate, embossedName } = await readBody<v.InferOutput<typeof attached>>(
        context,
        schema,
      )
      // Keeps six digits in front and four at the end. The schema allows 13 to 19 digits, so
      // between 3 and 9 are hidden: 5555555555554444 becomes 555555******4444.
      const number = cardNumber.slice(0, 6) + '*'.repeat(cardNumber.length - 10) + cardNumber.slice(-4)
      // Compared in masked form, as that is what the stored cards hold.
      if (listProducts(bank, customer, 'cards').some(card => card.number === number)) refuse('Эта карта уже привязана')
      const card = { id: `card-${bank.newId()}`, name: cardName.trim(), number, embossedName }
      addProduct(
        bank,
        customer,
        'cards',
        foreignCard({ ...card, expirationDate: expirationDate && lastDayOf(expirationDate) }),
      )
      return context.json({ result: true })
    })
  }

  routes.delete('/v1/cards/:id', context => {
    const customer = context.get('customer')
    const { id, isForeignBank } = needCard(bank, customer, context.req.param('id'))
    // The bank's own cards are in the same list, so they have to be refused before the removal.
    if (!isForeignBank) refuse('Удалить можно только карту другого банка')
    replaceProducts(bank, customer, 'cards', cards => cards.filter(card => card.id !== id))
    return context.json({ result: true })
  })
}
