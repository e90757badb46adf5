import type { ProductRecord } from '../productRecords'

/** The customer's favourite product, then the others in their order. */
export const favouriteFirst = <Product extends ProductRecord>(products: readonly Product[]): readonly Product[] => [
  ...products.filter(product => product.isFavouriteProduct),
  ...products.filter(product => !product.isFavouriteProduct),
]
