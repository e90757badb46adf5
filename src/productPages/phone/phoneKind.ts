import type { ReactNode } from 'react'
import type { PageAddress } from '@/core/address'
import type { DataId } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { decimalText } from '@/i18n/numbers/decimal'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'
import { formatUrlWithQuery, getQueryParamFromLocation } from '@/platform/urlHelpers'
import type { AccountRecord, CreditRecord, DepositRecord, ProductRecord } from '@/products/productRecords'
import type { ProductList } from '../window/windowKind'

/** What the page and the carousel of one kind of products share. */
export interface PhoneList<Product> {
  readonly page: PageAddress
  readonly label: TextKey
  readonly dataId: DataId
  readonly list: ProductList<Product>
}

/** Adds what the standard slides show. */
export interface PhoneKind<Product> extends PhoneList<Product> {
  /** The header's title, which replaces the name of the kind. */
  readonly titleOf: (product: Product) => string | undefined
  /** Shown under the balance on a slide. */
  readonly noteOf: (product: Product) => ReactNode
  /** Shown under the carousel. */
  readonly facts: readonly (readonly [name: TextKey, value: (product: Product) => ReactNode])[]
}

/** Adds no step to the history: Back leaves the page, however many products the customer has looked at. */
export const chooseProduct = (page: PageAddress, id: string) =>
  navigation.pushQuery(page, formatUrlWithQuery('', { item: id }))

/** The kind's list, and the product in it that the address names. */
export function useChosenProduct<Product extends ProductRecord>({ list }: PhoneList<Product>) {
  const slot = useSelector(list)
  const id = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'item'))
  return { slot, id, product: slot.data.find(product => product.id === id) }
}

export const accountFacts: PhoneKind<AccountRecord | DepositRecord>['facts'] = [
  ['products/slider/accountType', ({ accountType }) => accountType?.fullName],
  ['products/slider/closeDate', ({ closeDate }) => serverDate(closeDate)],
]

export const rateNote = ({ interestRate }: CreditRecord | DepositRecord) =>
  interestRate !== undefined && localizeText('products/slider/rate', decimalText(interestRate))
