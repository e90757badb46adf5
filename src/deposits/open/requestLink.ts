import { addressOf } from '@/core/address'
import { parseAmount } from '@/core/money'
import { parseQueryStringFromLocation } from '@/platform/urlHelpers'
import type { DepositType } from '../offers/depositOffers'

export const requestAddress = ({ id, name }: DepositType, amount: string, term?: string | number) =>
  addressOf('/depositRequest', { groupId: name.id, typeId: id, amount, term })

export interface RequestLink {
  readonly groupId: string
  readonly typeId: string
  readonly amount: string
  readonly term: string
}

/** Reads the offer from an address. An amount or a term that is not a plain number is ignored. */
export function readRequestLink(search: string): RequestLink | undefined {
  const { groupId, typeId, amount = '', term = '' } = parseQueryStringFromLocation({ pathname: '', search }) ?? {}
  if (!groupId || !typeId) return undefined
  return {
    groupId,
    typeId,
    amount: (/^\d{1,15}(\.\d{1,2})?$/.test(amount) && parseAmount(amount)) || '',
    term: /^\d{1,12}$/.test(term) ? term : '',
  }
}
