import { expiry } from '../demoCards'

let issued = 0

/** The masked number and the expiry of a card that is made today. */
export const newNumber = (bin: string) => ({
  number: `${bin}******${8101 + issued++}`,
  expirationDate: expiry(new Date(), 5 * 365),
})
