import { useEffect, useRef } from 'react'
import { isBecomeClientMode } from '@/core/session/becomeClientMode'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { useLazy } from '@/core/utils/useLazy'
import { PaymentActions } from '@/home/PaymentActions'
import type { ShownRoute } from '@/navigation/types'
import { headerActions } from '@/platform/header/headerSlice'
import { headerBlockOf } from './headerBlocks'
import { headerOf, searchBlock } from './headerOf'
import './MobileHeader.css'

const loadOffer = () =>
  import('@/auth/becomeClient/RemoteIdentificationButton').then(module => module.RemoteIdentificationButton)

const paymentSections: ReadonlySet<string | undefined> = new Set(['payments', 'transfers'])

/** The pages for a product in these sections have a `menuLink`. */
const isPaymentsPage = ({ parent, menuLink }: ShownRoute) => paymentSections.has(parent?.path) && !menuLink

interface MobileHeaderProps {
  readonly route: ShownRoute
}

/**
 * The header of a page: on a phone a bar that stays while the page scrolls, on a wide page its heading. The page's own
 * block may follow below it. On a phone that block scrolls away with the page, or the content is pulled up over it.
 */
export function MobileHeader({ route }: MobileHeaderProps) {
  const mobile = useIsNarrow()
  const { middleComponent, lowComponent, headerBottomRadius } = headerOf(route)
  const isSearch = middleComponent?.baseComponent === searchBlock
  // On wide pages the search is in the bar above all pages.
  const Middle = isSearch && !mobile ? undefined : headerBlockOf(middleComponent)
  const Low = headerBlockOf(lowComponent)
  const isBlue = mobile && Boolean(isSearch || lowComponent)

  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  const hasPaymentActions = !mobile && isSignedIn && isPaymentsPage(route) && !lowComponent

  const Offer = useLazy(loadOffer, useSelector(isBecomeClientMode))
  const hasLowBlock = lowComponent && (Low || mobile)

  const header = useRef<HTMLElement>(null)
  const row = useRef<HTMLDivElement>(null)
  const low = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page draws its own
  useEffect(() => {
    headerActions.initHeader({
      fullHeader: header.current,
      midHeaderBlock: row.current,
      bottomHeaderBlock: low.current,
    })
  }, [route.link])

  return (
    <>
      {Middle && (
        <header
          ref={header}
          className={mergeClasses(
            'ryx-header-mobile ryx-header-mobile--fixed',
            isBlue && 'ryx-header-mobile--blue',
            headerBottomRadius && 'ryx-header-bottom-radius',
          )}
        >
          <div ref={row} className="ryx-header-mobile__inner">
            <Middle key={route.link} {...middleComponent?.props} />
          </div>
        </header>
      )}
      {Offer && !hasLowBlock && <Offer />}
      {hasPaymentActions && <PaymentActions />}
      {hasLowBlock && (
        <div ref={low} className={mergeClasses('content_low-component', lowComponent.className)}>
          {Offer && <Offer />}
          {Low && <Low {...lowComponent.props} />}
        </div>
      )}
    </>
  )
}
