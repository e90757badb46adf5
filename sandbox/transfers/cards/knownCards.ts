import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../../bank'
import { type Customer, fullNameOf } from '../../customer'
import { book } from '../../history/ledger'
import { masked } from '../../payments/cardNumbers'
import { targetFields, type Wallet, walletsOf } from '../../products/balances'
import { demoProducts } from '../../products/demoProducts'

export const olgasCard = '2200120000009001'
export const ownBin = '220012'

/** A card of another bank from which the provider takes money. */
export const outsideCard = '5555555555554444'

/** A card that Анна attached long ago. For it the bank's check answers that its holder may be trusted. */
export const attachedCard = { id: 'card-2208', whole: '5536911234502208' }

/** Cards whose whole numbers the client doesn't hold, so that the customer types the hidden digits. */
const unheld = new Map([
  [demoProducts.creditCard.id, demoProducts.creditCard.number.replace(/\*+/, '123450')],
  [attachedCard.id, attachedCard.whole],
])

export const hasNumber = (id: string) => !unheld.has(id)
export const isRightNumber = (id: string, number: string) => (unheld.get(id) ?? number) === number

export const cardsOf = (bank: Bank, customer: Customer) =>
  walletsOf(bank, customer).filter(wallet => wallet.walletType === 'card')

/** The customer whose card has this number. Only the masked numbers are compared: the sandbox has no others. */
export function findHolder(bank: Bank, number: string) {
  for (const holder of bank.customers) {
    const card = cardsOf(bank, holder).find(one => !one.isForeignBank && one.number === masked(number))
    if (card) return { holder, card }
  }
  return undefined
}

/** Credits a customer's product with money that another customer has sent. */
export function credit(
  bank: Bank,
  holder: Customer,
  wallet: Wallet,
  toSum: string,
  sender: Customer,
  description = 'Входящий перевод',
) {
  book(bank, holder, {
    type: DocType.external,
    external: true,
    payerOrReceiver: fullNameOf(sender),
    description,
    fromCurrencyIsoCode: wallet.currencyIsoCode,
    ...targetFields(wallet),
    toSum,
  })
}
