import type { ComponentType, JSXElementConstructor, ReactNode } from 'react'
import type { DataSlot } from '@/core/data/dataSlice'
import type { DataEntry } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import type { WindowPage } from '@/platform/modal/windows'
import type { ProductRecord } from '@/products/productRecords'
import type { ProductMenu } from '../menu/productMenu'
import type { ProductProps } from '../productKinds'

/** The pages that the windows of all kinds can have. A kind adds its own in its `windows.ts`. */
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

/** The code of a page, as `retryingLazy` returns it. */
export type LazyProductPage<Product> = () => JSXElementConstructor<ProductProps<Product>>

/** The settings of the window for one kind of products. */
export interface ProductWindowKind<Product> {
  /** Fetched when the window opens. */
  readonly data: readonly DataEntry[]
  /** The lists in which the product is looked for, in this order. The switcher offers the list that contains it. */
  readonly lists: readonly ProductList<Product>[]
  /**
   * Without it the window has only the page "details"; a phone then shows the whole summary above and the menu below.
   */
  readonly switcherLabel?: TextKey
  /** Shown after a product's title in the switcher. */
  readonly switcherMarks?: (product: ProductRecord) => ReactNode
  readonly menuHeader: TextKey
  readonly Summary: ComponentType<ProductProps<Product>>
  readonly useMenu: (product: Product) => ProductMenu
  /** The menu entry of each page whose name doesn't begin with it. */
  readonly entryOf?: Readonly<Record<string, WindowPage>>
  /** The pages by their names, such as "details" or "manage/block". The page "actions" is made from the menu. */
  readonly pages: Readonly<Record<string, LazyProductPage<Product>>>
}
