import type { ProductPageProps } from '@/productPages/productKinds'
import type { CardRecord } from '@/products/productRecords'

/** The props of every page about one card, in its window and on its route. */
export type CardProps = ProductPageProps<CardRecord>
