import { useState } from 'react'

/**
 * Gives the product, or its last known record while it is missing from its list, so that a screen keeps it between two
 * answers.
 */
export function useLastKnown<Product>(product: Product | undefined): Product | undefined {
  const [known, setKnown] = useState(product)
  if (product && product !== known) setKnown(product)
  return product ?? known
}
