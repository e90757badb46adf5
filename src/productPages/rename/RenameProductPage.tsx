/*
 * Places the rename form on a route or in a product's window and decides where a successful rename
 * leads. On a route the customer goes back, while in the window the page "details" is shown again.
 */
import { Text } from '@/i18n/localize'
import { backButton } from '@/navigation/backButton'
import { modalActions } from '@/platform/modal/modalSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import type { ProductPageProps } from '../productKinds'
import { RoutedProduct } from '../RoutedProduct'
import { RenameProductForm } from './RenameProductForm'

const showDetails = () => modalActions.setPage('details')
const goBack = () => backButton.goBack({ fallback: '/main' })

/**
 * Without `isOnRoute` the form also takes its window class, so the two branches differ in more
 * than the header.
 */
export const RenameProductPage = ({ product, isOnRoute }: ProductPageProps) =>
  isOnRoute ? (
    <RenameProductForm product={product} onDone={goBack} isOnRoute />
  ) : (
    <HeaderBlock header={<Text k="products/renaming" />}>
      <RenameProductForm product={product} onDone={showDetails} />
    </HeaderBlock>
  )

export const RenameProductRoute = () => <RoutedProduct page={RenameProductPage} isWholePage />
