/*
 * A means of signing by a printed card of numbered keys, used strictly in order. The state of each
 * customer's card is one mutable object: question names the next key, take checks it and moves on,
 * and lockOf reports a card that is blocked or used up. A new card resets all the counts.
 */
import { addMonths } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import type { Bank } from '../bank'
import { bankDayOf } from '../bankTime'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import { refusal } from '../refusal'
import { attempts, type OwnMeans } from './ownMeans'

export interface KeyCard {
  readonly number: string
  /** The customer enters it to bind the card. */
  readonly password: string
  readonly keys: readonly string[]
}

export const keysPerCard = 20

/** On the cards that the bank prints, key № n is 100000 + n. */
export const printedCard = (number: string): KeyCard => ({
  number,
  password: '1234',
  keys: Array.from({ length: keysPerCard }, (_, place) => String(100_001 + place)),
})

const unused = (card: KeyCard) => ({ card, usedKeys: 0, attemptsRemaining: attempts, failedBindings: 0 })

/** The customer's current card, with the count of used keys and of wrong answers. */
export const keySetOf = perCustomer(() => unused(printedCard('7001')))

/**
 * The state is changed in place, so code that already holds the object from keySetOf sees the new
 * card.
 */
export const replaceCard = (bank: Bank, customer: Customer, card: KeyCard) =>
  void Object.assign(keySetOf(bank, customer), unused(card))

export function cardFields(bank: Bank, customer: Customer) {
  const { card, usedKeys } = keySetOf(bank, customer)
  return {
    cardNumber: card.number,
    keysLeft: card.keys.length - usedKeys,
    activeUntil: serverDate(addMonths(bankDayOf(bank.startedAt), 12)),
  }
}

const locked = (message: string) => ({ ...refusal(message), scratchCardInfo: { scratchCardLock: true } })

export const scratchCard: OwnMeans = {
  question(bank, { customer }) {
    const { usedKeys, attemptsRemaining } = keySetOf(bank, customer)
    const { cardNumber, keysLeft, activeUntil } = cardFields(bank, customer)
    // Keys are numbered from 1 and stored from 0: after 3 used keys the customer is asked for № 4,
    // which is keys[3], '100004' on a printed card.
    return {
      prompt: `Введите ключ № ${usedKeys + 1} с карты № ${cardNumber}`,
      scratchCardInfo: { keysLeft, aliveTime: activeUntil, attemptsRemaining },
    }
  },
  take(bank, { customer }, key) {
    const set = keySetOf(bank, customer)
    // Once all keys are used the index is past the end, and no answer equals undefined.
    const isRight = key === set.card.keys[set.usedKeys]
    // A wrong answer leaves the place unchanged, so the same key is asked for again.
    if (isRight) set.usedKeys += 1
    set.attemptsRemaining = isRight ? attempts : set.attemptsRemaining - 1
    return isRight
  },
  lockOf(bank, customer) {
    const { card, usedKeys, attemptsRemaining, failedBindings } = keySetOf(bank, customer)
    if (attemptsRemaining === 0 || failedBindings >= attempts)
      return locked(`Карта ключей № ${card.number} заблокирована`)
    return usedKeys < card.keys.length ? undefined : locked('Ключи на карте закончились. Создайте новый комплект')
  },
}
