import { useState } from 'react'

/** The product, or what it last was while it is in no list: a screen doesn't lose it between two answers. */
export function useLastKnown<Product>(product: Product | undefined): Product | undefined {
  const [known, setKnown] = useState(product)
  if (product && product !== known) setKnown(product)
  return product ?? known
}
