/*
 * Tells the customer what to note down, then hides the product on a click. The same component
 * serves as a whole page on a route and as a plain block elsewhere, and `isOnRoute` decides where
 * the title and the button go. The click runs `hide`, which calls the API, leaves the product's
 * view, reads the changed lists again and only then reports the success in a popup. The warning
 * and the popup both pass their lines through `withHiddenProductsLink`, so either can lead to the
 * hidden products.
 */
import { useState } from 'react'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { isCredit, isDeposit } from '@/products/helpers/kinds'
import { quotedTitle } from '@/products/helpers/productTexts'
import { productVisibilityApi } from '@/products/visibility/productVisibilityApi'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { Page } from '@/ui/page/Page'
import { closeProduct } from '../closeProduct'
import { changedLists, kindOf, type OwnProduct, type ProductPageProps } from '../productKinds'
import { RoutedProduct } from '../RoutedProduct'
import { withHiddenProductsLink } from './HiddenProductsLink'
import { lastFourOf } from './hiddenProducts'
import './HideProductPage.css'

/**
 * Looked up by the product's `entityType` after a success, so each kind that can be hidden needs
 * an entry.
 */
const successTexts = {
  ACCOUNT: 'productVisibility/accountSuccessfullyHidden',
  CARD: 'productVisibility/cardSuccessfullyHidden',
  CREDIT: 'productVisibility/creditSuccessfullyHidden',
  DEPOSIT: 'productVisibility/depositSuccessfullyHidden',
} as const

const isContract = (product: OwnProduct) => isCredit(product) || isDeposit(product)

function leave(product: OwnProduct) {
  if (getState().modal.isOpen && isContract(product)) return closeProduct({})
  modalActions.closeModal()
  navigation.redirect('/main')
}

async function hide(product: OwnProduct) {
  AppLoader.showPageLoader()
  const isHidden = await productVisibilityApi.hideProduct(kindOf(product).word, product.id)
  if (isHidden) {
    // The view is left before the lists are read again, so it isn't open on a product whose record
    // may change or drop out of them.
    leave(product)
    await fetchData(changedLists(product))
  }
  void AppLoader.hidePageLoader()
  // A failure ends here: the view stays open, the lists are not read again, and no popup is shown
  // from this function.
  if (!isHidden) return

  const text = localizeText(successTexts[product.entityType], quotedTitle(product), lastFourOf(product))
  void popupService.showAlert({
    title: localizeText('common/operationSuccess'),
    text: text.split('\n').map(withHiddenProductsLink),
  })
}

/** Tells the customer what to write down before they hide a product, since it can only be found again by that. */
export function HideProductPage({ product, isOnRoute }: ProductPageProps) {
  const [isBusy, setBusy] = useState(false)
  const { noun } = kindOf(product)
  // On a route, credits and deposits are described by number alone. Without a name the warning
  // uses `enterOne` instead of `enterAnyOf`, and the part of the sentence with the name is left
  // out.
  const name = isOnRoute && isContract(product) ? undefined : product.name
  const lastFour = lastFourOf(product)
  const action = <Text k={`productVisibility/hide${noun}`} />
  const warning = localizeText(
    `productVisibility/hide${noun}Confirm`,
    quotedTitle(product),
    lastFour,
    name ? 'productVisibility/enterAnyOf' : 'productVisibility/enterOne',
  )
  // A credit can also be found by its contract number, so that is what the customer is told to
  // write down. For the other kinds it is the last four digits.
  const number = isCredit(product) ? (product.contractNumber ?? '') : lastFour
  const onClick = () => {
    setBusy(true)
    // `finally` frees the button after a failure too, so the customer can try again.
    void hide(product).finally(() => setBusy(false))
  }
  const button = (
    <Button isBusy={isBusy} onClick={onClick}>
      {action}
    </Button>
  )
  const block = (
    <HeaderBlock header={!isOnRoute && action}>
      <div className="ryx-form ryx-hide-product">
        {warning.split('\n').map(line => (
          <p key={line}>{withHiddenProductsLink(line)}</p>
        ))}
        <p>
          <strong>
            {name && `${localizeText('productVisibility/hideProductConfirmName', name)} `}
            <Text k={`productVisibility/hide${noun}ConfirmNumber`} args={[number]} />
          </strong>{' '}
          <Text k="productVisibility/hideProductConfirmEnd" />
        </p>
        {!isOnRoute && button}
      </div>
    </HeaderBlock>
  )
  return isOnRoute ? <Page footer={button}>{block}</Page> : block
}

export const HideProductRoute = () => <RoutedProduct page={HideProductPage} isWholePage />
