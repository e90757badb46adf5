import type { ComponentType, JSXElementConstructor, ReactNode } from 'react'
import type { DataSlot } from '@/core/data/dataSlice'
import type { DataEntry } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import type { ProductRecord } from '@/products/productRecords'
import type { ProductMenu } from '../menu/productMenu'
import type { ProductProps } from '../productKinds'

/** The pages that the windows of all kinds may have; a kind adds its own in its `windows.ts`. */
export type ProductPageName =
  | 'actions'
  | 'bankingDetails'
  | 'bankServices'
  | 'inquiries'
  | 'details'
  | 'hide'
  | 'phone'
  | 'rename'
  | 'serviceHistory'
  | 'transactions'

export type ProductList<Product> = (state: RootState) => DataSlot<readonly Product[]>

/** What `retryingLazy` makes of a page's code. */
export type LazyProductPage<Product> = () => JSXElementConstructor<ProductProps<Product>>

/** All that tells the window of one kind of products from that of another. */
export interface ProductWindowKind<Product> {
  /** Fetched when the window opens. */
  readonly data: readonly DataEntry[]
  /** Where the product is looked for, in this order. The switcher offers the list in which it stands. */
  readonly lists: readonly ProductList<Product>[]
  /** Without it the window has the one page "details": a phone shows its whole summary above, and its menu below. */
  readonly switcherLabel?: TextKey
  /** What follows a product's title in the switcher. */
  readonly switcherMarks?: (product: ProductRecord) => ReactNode
  readonly menuHeader: TextKey
  readonly Summary: ComponentType<ProductProps<Product>>
  readonly useMenu: (product: Product) => ProductMenu
  /** By name, such as "details" or "manage/block". The page "actions" is made of the menu. */
  readonly pages: Readonly<Record<string, LazyProductPage<Product>>>
}
