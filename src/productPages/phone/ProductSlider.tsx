/*
 * Keeps a carousel of products and the address in step. The address names a product,
 * `useChosenProduct` finds it in the list, and `Slides` moves the carousel to its index. A swipe
 * goes the other way: `follow` puts the new product's id into the address. `ProductSlider` adds
 * the standard slides, the header's title, the facts under the carousel and the refresh of the
 * list.
 */
import { type ReactElement, useEffect, useLayoutEffect, useRef } from 'react'
import { useIsNarrow } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { headerActions } from '@/platform/header/headerSlice'
import { getStatus, isStopped } from '@/products/helpers/productStatus'
import { endOfNumber, getProductBalance, getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { wasRead } from '@/products/productSelectors'
import { Carousel, type CarouselHandle } from '@/ui/carousel/Carousel'
import { RowGuard } from '@/ui/list/RowGuard'
import { MoneySum } from '@/ui/money/MoneySum'
import { chooseProduct, type PhoneKind, type PhoneList, useChosenProduct } from './phoneKind'
import { useSliderRefresh } from './useSliderRefresh'
import '../productFacts.css'
import './ProductSlider.css'

interface SlidesProps<Product> {
  readonly kind: PhoneList<Product>
  readonly products: readonly Product[]
  readonly chosen: number
  /** Gives a component, so that a product that can't be drawn takes nothing with it but its own slide. */
  readonly children: (product: Product) => ReactElement
}

/**
 * An index outside the list gives an empty name. `trim` removes the space that would remain if
 * either part were empty.
 */
const nameOf = (product: ProductRecord | undefined) =>
  product ? `${getProductTitle(product)} ${endOfNumber(product)}`.trim() : ''

const undrawn = (
  <p className="ryx-product-slider__slide">
    <Text k="products/unreadable" />
  </p>
)

/** A carousel that shows the product in the address. A swipe changes the address. */
export function Slides<Product extends ProductRecord>({ kind, products, chosen, children }: SlidesProps<Product>) {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  const carousel = useRef<CarouselHandle>(null)
  // The index that the carousel last reported. It is a ref because a change of it alone needs no
  // render.
  const inView = useRef(0)

  // A slide that the customer is swiping into view finishes its own movement.
  useLayoutEffect(() => {
    // After a swipe from 0 to 2, `follow` has already stored 2, so the new `chosen` of 2 causes no
    // second move. If the address changes to the third product by other means, the ref still holds
    // 0 and the carousel is moved.
    if (inView.current !== chosen) carousel.current?.moveTo(chosen, false)
  }, [chosen])

  const follow = (index: number) => {
    // Stored before the address changes, because the effect above compares it with the new
    // `chosen`.
    inView.current = index
    const product = products[index]
    // A report of the product that is already chosen leaves the address alone, and so does an
    // index without a product.
    if (product && index !== chosen) chooseProduct(kind.page, product.id)
  }
  return (
    <Carousel
      ref={carousel}
      label={translate(kind.label)}
      nameOf={index => nameOf(products[index])}
      hasDots
      hasArrows={!isNarrow}
      onChange={follow}
    >
      {products.map(product => (
        <RowGuard key={product.id} record={product} instead={undrawn}>
          {children(product)}
        </RowGuard>
      ))}
    </Carousel>
  )
}

interface SlideProps<Product> {
  readonly kind: PhoneKind<Product>
  readonly product: Product
}

function Slide<Product extends ProductRecord>({ kind, product }: SlideProps<Product>) {
  // Only an empty text becomes a dash. A balance of zero is still drawn as a sum.
  const balance = getProductBalance(product, true)
  return (
    <div className="ryx-product-slider__slide">
      <h2 className="ryx-product-slider__balance">
        {balance === '' ? '—' : <MoneySum amount={balance} currencyIso={product.currencyIsoCode} withCoins />}
      </h2>
      {kind.noteOf(product)}
      {isStopped(product) && <p className="ryx-product-slider__state">{getStatus(product)}</p>}
    </div>
  )
}

/** The lower part of a product page's header: all products of the kind, with the chosen one in the middle. */
export function ProductSlider<Product extends ProductRecord>({ kind }: { readonly kind: PhoneKind<Product> }) {
  const { slot, product } = useChosenProduct(kind)
  const title = product && kind.titleOf(product)
  useSliderRefresh(kind.dataId, slot)
  // The cleanup takes the title back when it changes or the page is left, so the header does not
  // keep the name of a product that is gone.
  useEffect(() => {
    if (!title) return
    headerActions.setParams({ title })
    return () => void headerActions.setParams({ title: null })
  }, [title])

  // Only a list that has been read and is empty draws nothing. Until then the facts stand with
  // dashes. The hooks come before this return because React needs the same hooks in each render.
  if (wasRead(slot) && slot.data.length === 0) return null
  // `product` was found in `slot.data` itself, so `indexOf` can't give -1. If the address names no
  // product of the list, the carousel is left out and the facts show dashes.
  return (
    <div className="ryx-product-slider">
      {product && (
        <Slides kind={kind} products={slot.data} chosen={slot.data.indexOf(product)}>
          {product => <Slide kind={kind} product={product} />}
        </Slides>
      )}
      <dl className="ryx-product-facts">
        {kind.facts.map(([name, valueFor]) => (
          <div key={name}>
            <dt>
              <Text k={name} />
            </dt>
            <dd>{(product && valueFor(product)) || '—'}</dd>
          </div>
        ))}
      </dl>
    </div>
  )
}
