import { addMonths } from '@/i18n/dates/days'
import { bankToday } from '../../bankTime'
import { expiryIn } from '../demoCards'

let issued = 0

/** The masked number and the expiry of a card that is made today. */
export const newNumber = (bin: string) => ({
  number: `${bin}******${8101 + issued++}`,
  expirationDate: expiryIn(addMonths(bankToday(), 5 * 12)),
})
