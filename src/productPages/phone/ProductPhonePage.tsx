import { type ComponentType, type ReactNode, useEffect } from 'react'
import { ProductTransactions } from '@/history/product/ProductTransactions'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { NoProducts } from '../NoProducts'
import type { OwnProduct, ProductProps } from '../productKinds'
import { chooseProduct, type PhoneList, useChosenProduct } from './phoneKind'

interface ProductPhonePageProps<Product> {
  readonly kind: PhoneList<Product>
  readonly actions?: ComponentType<ProductProps<Product>>
  readonly emptyText: TextKey
  /** Tells a customer without products of this kind that they may have one. */
  readonly noneText: TextKey
  /** The ways to a first product, shown under that text. */
  readonly offers?: ReactNode
}

/** The part under the carousel: the actions of the chosen product, and its operations. */
export function ProductPhonePage<Product extends OwnProduct>(props: ProductPhonePageProps<Product>) {
  const { kind, actions: Actions, emptyText, noneText, offers } = props
  const { slot, id, product } = useChosenProduct(kind)
  const firstId = slot.data[0]?.id

  useEffect(() => {
    if (!id && firstId) chooseProduct(kind.page, firstId)
  }, [kind, id, firstId])
  // The main page has opened this page and not a window, so a window opened later must not lead back there.
  useEffect(() => void modalActions.setIsMainPage(false), [])

  return (
    <RequireData types={[kind.dataId]}>
      {product ? (
        <Page key={product.id}>
          {Actions && <Actions product={product} />}
          <ProductTransactions
            productId={product.id}
            productType={product.entityType}
            emptyText={emptyText}
            modalPrevPage="transactions"
          />
        </Page>
      ) : (
        <Page>
          <InfoText>{firstId ? <Text k="products/missing" /> : <NoProducts k={noneText} />}</InfoText>
          {!firstId && offers}
        </Page>
      )}
    </RequireData>
  )
}
