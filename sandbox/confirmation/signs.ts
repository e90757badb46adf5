/*
 * Lists the four ways to sign a document and picks those that a given customer may use.
 */
import type { Customer, SignType } from '../customer'
import { keyVane } from './keyVane'
import { scratchCard } from './scratchCard'

export const ownMeans = { keyVane, scratchCard }

export const signs: readonly { readonly id: string; readonly type: SignType; readonly caption: string }[] = [
  { id: 'sign-1', type: 'sms', caption: 'Код из SMS' },
  { id: 'sign-2', type: 'keyVane', caption: 'Ключ KeyVane' },
  { id: 'sign-3', type: 'scratchCard', caption: 'Сеансовый ключ' },
  { id: 'sign-4', type: 'email', caption: 'Код по электронной почте' },
]

/**
 * A customer who chooses gets the whole list. Without `signTypes` the others get SMS alone, and
 * the order of `signs` is kept.
 */
export const signsOf = ({ choosesSign, signTypes = ['sms'] }: Customer) =>
  choosesSign ? signs : signs.filter(({ type }) => signTypes.includes(type))
