import type { ProductPageProps } from '@/productPages/productKinds'
import type { CardRecord } from '@/products/productRecords'

/** What every page about one card is given, in its window and on its route. */
export type CardProps = ProductPageProps<CardRecord>
