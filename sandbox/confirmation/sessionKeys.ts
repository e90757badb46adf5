/*
 * Swaps a customer's current card of signing keys for another one, in two ways. The PUT route
 * binds the spare card at once, after checking the current card's password, while the request
 * served at `/v1/sessionKeys` draws a new card and puts it in force when the request is executed.
 * Both ways end in `replaceCard`. Failed bindings are counted on the customer's current key set,
 * and the spare card's use is remembered per customer.
 */
import { randomInt } from 'node:crypto'
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { readBody } from '../body'
import { serveRequest } from '../documents/serveRequest'
import { sendMail } from '../mail'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { attempts } from './ownMeans'
import { keySetOf, keysPerCard, printedCard, replaceCard } from './scratchCard'

/** The card of keys that the customer was given at the bank. */
const spareCard = printedCard('7002')

/** Binding the card a second time would make its used keys valid again. */
const spareOf = perCustomer(() => ({ wasBound: false }))

/**
 * The upper bound of `randomInt` is exclusive, so the range is 100000 to 999999 and no result
 * needs a leading zero.
 */
const sixDigits = () => String(randomInt(100_000, 1_000_000))

export const newKeyCard = (bank: Bank) => ({
  number: bank.newId(),
  password: sixDigits(),
  keys: Array.from({ length: keysPerCard }, sixDigits),
})

const binding = v.object({ oldScratchCardPassword: v.string(), newScratchCardNumber: v.string() })

export function sessionKeyRoutes(routes: Routes, bank: Bank) {
  routes.put('/v1/users/sessionKeys', async context => {
    const { oldScratchCardPassword: password, newScratchCardNumber: number } = await readBody(context, binding)
    const customer = context.get('customer')
    const set = keySetOf(bank, customer)
    const spare = spareOf(bank, customer)
    const blocked = `Карта ключей № ${set.card.number} заблокирована. Создайте новый комплект`
    // This check comes before the password is compared, so a blocked set refuses even the right
    // password.
    if (set.failedBindings >= attempts) refuse(blocked)
    // A wrong password, an unknown card number and a spare card that is already bound all count as
    // a failure and get the same message.
    if (password !== set.card.password || number !== spareCard.number || spare.wasBound) {
      set.failedBindings += 1
      // The failure that reaches the limit is answered with the blocking text at once, not on the
      // next try.
      refuse(set.failedBindings >= attempts ? blocked : 'Неверный пароль активации или номер новой карты')
    }
    spare.wasBound = true
    replaceCard(bank, customer, spareCard)
    return context.json({ result: true, messages: [`Карта ключей № ${number} привязана`] })
  })

  serveRequest(routes, bank, {
    path: '/v1/sessionKeys',
    docType: DocType.createSessionKeysType,
    title: 'Новый комплект сеансовых ключей',
    body: v.object({ deliveryType: v.picklist(['screen', 'email']) }),
    request({ deliveryType }, customer) {
      const card = newKeyCard(bank)
      const { number: id, password, keys } = card
      const newCard = { id, dateCreate: written() }
      // The model gets the id and date alone. Password and keys go into `secretFields`, and just
      // for delivery to the screen.
      return {
        model: { deliveryType, newCard },
        ...(deliveryType === 'screen' && { secretFields: { newCard: { ...newCard, password, keys } } }),
        // The card drawn above stays without effect until this runs, so an unsigned request leaves
        // the old keys valid.
        execute() {
          replaceCard(bank, customer, card)
          if (deliveryType === 'email')
            sendMail(customer, `Карта № ${id}, пароль ${password}, ключи: ${keys.join(' ')}`)
        },
      }
    },
  })
}
