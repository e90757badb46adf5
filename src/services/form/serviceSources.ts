import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { favouriteProductHelpers } from '@/products/favourite/favouriteProductHelpers'
import { isCard, isCreditCard } from '@/products/helpers/kinds'
import type { ProductRecord } from '@/products/productRecords'
import { transferSourceProductsSelector } from '@/products/transferSources'

export const sourceData = [dataIds.USER, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS] as const

export const paysServices = ({ actions }: ProductRecord): boolean => actions?.canTransferServiceFrom === true

export function sourcesOf(state: RootState): readonly ProductRecord[] {
  const { accounts, cards, deposits } = transferSourceProductsSelector(state)
  return [...accounts, ...cards, ...deposits].filter(paysServices)
}

export const isServiceSource = (id: unknown, state: RootState) => sourcesOf(state).some(product => product.id === id)

/**
 * The customer's main product, else a default one, if the bank's settings ask for it. Only a debit card or a main
 * account `replaces` the source of a template or a past payment.
 */
export function usualSource(state: RootState): { readonly id?: string; readonly replaces?: boolean } {
  const mainId = selectData(dataIds.USER)(state).mainProduct?.productId
  const main = sourcesOf(state).find(({ id }) => id === mainId)
  if (main) return { id: main.id, replaces: !isCreditCard(main) }
  if (!selectData(dataIds.CONFIGS)(state).tarvikbankConfig?.sourceDefault) return {}
  const usual = favouriteProductHelpers.pickDefaultProduct({}, sourcesOf(state), 'card')
  return usual ? { id: usual.id, replaces: isCard(usual) } : {}
}
