/*
 * Shows the phone linked to a product as a button, in full or as a small icon, and nothing if
 * there is no phone. Both forms share one click handler, which leads to the product's page and
 * opens the phone page there.
 */
import type { MouseEvent } from 'react'
import { givenAddress } from '@/core/address'
import { withQuery } from '@/core/api/path'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { SmartphoneIcon } from '@/icons/contacts/SmartphoneIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'
import { getProductUrl } from '../helpers/kinds'
import type { ProductRecord } from '../productRecords'

interface ProductPhoneLinkProps {
  readonly product: ProductRecord
}

/**
 * Builds the handler for one product. Stopping the event keeps the click from also triggering a
 * handler on an element around the button. The product's id travels in the address as `item`.
 */
const openPhonePage = (product: ProductRecord) => (event: MouseEvent) => {
  event.stopPropagation()
  navigation.move(givenAddress(withQuery(`/${getProductUrl(product)}`, { item: product.id })))
  modalActions.setPage(givenPage('phone'))
}

/** The phone that is linked to a product. It leads to the page where the phone is linked. */
export const ProductPhoneLink = ({ product }: ProductPhoneLinkProps) =>
  product.phone ? (
    <Button classModifiers="third" className="ryx-products-block__item-descr" onClick={openPhonePage(product)}>
      <SmartphoneIcon /> {formatPhoneFromServer(product.phone)}
    </Button>
  ) : null

/**
 * The number is only the icon's title here, which suits places without room for the digits.
 */
export const ProductPhoneLinkCompact = ({ product }: ProductPhoneLinkProps) =>
  product.phone ? (
    <Button classModifiers="third" className="ryx-added-phone" onClick={openPhonePage(product)}>
      <SmartphoneIcon title={formatPhoneFromServer(product.phone)} />
    </Button>
  ) : null
