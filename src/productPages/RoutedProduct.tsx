import type { ComponentType } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { depositSelectors } from '@/products/productSelectors'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { type OwnProduct, type ProductPageProps, productKinds } from './productKinds'

interface RoutedProductProps {
  readonly page: ComponentType<ProductPageProps>
  /** The page has a frame of its own, with its button at the foot. */
  readonly isWholePage?: boolean
}

/** The page of a route such as "hideCard/:cardId". The name of the parameter decides which list is fetched. */
export function RoutedProduct({ page: Content, isWholePage }: RoutedProductProps) {
  const params = useParams()
  const { list, param } = Object.values(productKinds).find(kind => params[kind.param]) ?? productKinds.ACCOUNT
  const product = useSelector(state => {
    const products: readonly OwnProduct[] =
      list === dataIds.DEPOSITS ? depositSelectors.visibleDeposits(state).data : selectData(list)(state)
    return products.find(({ id }) => id === params[param])
  })
  const content = product ? (
    <Content key={product.id} product={product} isOnRoute />
  ) : (
    <InfoText>
      <Text k="products/missing" />
    </InfoText>
  )
  return <RequireData types={[list]}>{product && isWholePage ? content : <Page>{content}</Page>}</RequireData>
}
