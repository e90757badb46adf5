import type { ReactNode } from 'react'
import type { ProductRecord } from '@/products/productRecords'
import { ProductTile } from '@/products/tiles/ProductTile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Page } from '@/ui/page/Page'

interface ProductActionProps {
  readonly isOnRoute: boolean | undefined
  /** Needed only if the title in the route table does not say enough. */
  readonly title?: string | undefined
  /** The product of the form, if the page doesn't show it elsewhere. */
  readonly product?: ProductRecord | undefined
  readonly footer: ReactNode
  readonly children: ReactNode
}

/**
 * The frame of a form about a product. On a route it is a page with the buttons at its foot, in a window the buttons
 * follow the fields.
 */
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
