import type { ReactNode } from 'react'
import type { ProductRecord } from '@/products/productRecords'
import { ProductTile } from '@/products/tiles/ProductTile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Page } from '@/ui/page/Page'

interface ProductActionProps {
  readonly isOnRoute: boolean | undefined
  /** Only where the title that the route table gives does not say enough. */
  readonly title?: string | undefined
  /** What it is about, for a page that doesn't say so elsewhere. */
  readonly product?: ProductRecord | undefined
  readonly footer: ReactNode
  readonly children: ReactNode
}

/** What a form does with a product: on a route a page with the buttons at its foot, in a window one below the other. */
export const ProductAction = ({ isOnRoute, title, product, footer, children }: ProductActionProps) =>
  isOnRoute ? (
    <Page title={title} footer={footer}>
      {product && (
        <HeaderBlock>
          <ul>
            <ProductTile item={product} />
          </ul>
        </HeaderBlock>
      )}
      {children}
    </Page>
  ) : (
    <>
      {children}
      {footer}
    </>
  )
