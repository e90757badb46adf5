import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { favouriteProductHelpers } from '@/products/favourite/favouriteProductHelpers'
import type { ProductRecord } from '@/products/productRecords'
import { transferSourceProductsSelector } from '@/products/transferSources'

export const sourceData = [dataIds.USER, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS] as const

export const paysServices = ({ actions }: ProductRecord): boolean => actions?.canTransferServiceFrom === true

export function sourcesOf(state: RootState): readonly ProductRecord[] {
  const { accounts, cards, deposits } = transferSourceProductsSelector(state)
  return [...accounts, ...cards, ...deposits].filter(paysServices)
}

export const isServiceSource = (id: unknown, state: RootState) => sourcesOf(state).some(product => product.id === id)

/** The customer's main product, else a default card, if the bank's settings ask for one. */
export function favouriteSourceId(state: RootState): string | undefined {
  const mainId = selectData(dataIds.USER)(state).mainProduct?.productId
  if (isServiceSource(mainId, state)) return mainId
  if (!selectData(dataIds.CONFIGS)(state).tarvikbankConfig?.sourceDefault) return undefined
  return favouriteProductHelpers.pickDefaultProduct({}, sourcesOf(state), 'card')?.id
}
