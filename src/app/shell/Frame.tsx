/*
 * Draws what surrounds a page. An EMPTY route gets a bare main element and the footer; the others
 * go through `FullFrame`, where `useIsNarrow` chooses between the phone's and the wide page's
 * parts. One ref to the main element is shared by the skip button and three hooks that follow its
 * scrolling and fields. The elements for the second column and for the pull place are kept in
 * state and handed down to the page through `SecondColumn` and `PullPlace`.
 */
import { type ReactNode, useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { isBecomeClientMode } from '@/core/session/becomeClientMode'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { PfmNotice } from '@/history/finance/PfmNotice'
import { ProductsOverviewColumn } from '@/home/ProductsOverviewColumn'
import { Text } from '@/i18n/localize'
import { MustReadGate } from '@/messaging/mail/MustReadGate'
import { routeTypes, type ShownRoute } from '@/navigation/types'
import { SectionBanners } from '@/products/banners/SectionBanners'
import { useFieldInSight } from '@/ui/keyboard/useFieldInSight'
import { SecondColumn } from '@/ui/page/Page'
import { PullPlace } from '@/ui/refresh/PullToRefresh'
import { ModalRegistry } from '../windows/ModalRegistry'
import { SectionColumn } from './columns/SectionColumn'
import { AppFooter } from './footer/AppFooter'
import { DesktopHeader } from './headers/DesktopHeader'
import { MobileHeader } from './headers/MobileHeader'
import { isFoldingPage, useFoldingHeader } from './scrolling/foldingHeader'
import { useScrollPlace } from './scrolling/scrollPlace'
import '@/ui/print.css'
import './Frame.css'

/** The data of the bell, the customer's picture and the counters. Each page reads it again. */
const headerData = [dataIds.USER_NOTIFICATIONS, dataIds.USER_PHOTO, dataIds.MAILS_INPUT, dataIds.NEWS] as const

interface FrameProps {
  /**
   * Its `type` picks the frame, and LEFT_MENU also adds the section's parts: banners and the
   * products column on a wide page, `SectionColumn` inside the content on a narrow one.
   */
  readonly route: ShownRoute
  readonly children: ReactNode
}

/** The headers, menus and footer for this kind of route. */
export const Frame = ({ route, children }: FrameProps) =>
  route.type === routeTypes.EMPTY ? (
    <>
      <main tabIndex={-1} className="ryx-bare-page">
        {children}
      </main>
      <AppFooter />
    </>
  ) : (
    <FullFrame route={route}>{children}</FullFrame>
  )

/** The standard frame with headers, menus and footer. On a phone only the page between them scrolls. */
function FullFrame({ route, children }: FrameProps) {
  const mobile = useIsNarrow()
  const isBlocked = useSelector(({ app }) => app.appScrollBlock)
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  // Blocking wins over resizing: if both flags are true, the main element gets only the
  // `--blocked` class.
  const isNewcomer = useSelector(isBecomeClientMode)
  const page = useRef<HTMLElement>(null)
  // State and not a ref, because the page has to be drawn again once the element exists. On the
  // first render the value is null, so whatever reads `SecondColumn` must cope with null; the same
  // holds for `pullPlace`.
  const [secondColumn, setSecondColumn] = useState<HTMLElement | null>(null)
  const [pullPlace, setPullPlace] = useState<HTMLElement | null>(null)
  // The class and the hook below use this one flag, so the styles and the scroll handling can't
  // disagree.
  const isFolding = mobile && isFoldingPage(route)
  // The hooks run on every render and take their condition as an argument, since React needs the
  // same order of hooks when the width changes.
  useScrollPlace(page, mobile)
  useFoldingHeader(page, isFolding)
  useFieldInSight(page, mobile)

  return (
    <>
      {!mobile && (
        <>
          <button type="button" className="ryx-skip ryx-unseen" onClick={() => page.current?.focus()}>
            <Text k="app/skipToContent" />
          </button>
          <DesktopHeader />
        </>
      )}
      <main
        ref={page}
        tabIndex={-1}
        className={mergeClasses('ryx-content-wrapper', {
          'ryx-content-wrapper--blocked': isBlocked,
          'ryx-content-wrapper--resize': isNewcomer && !isBlocked,
          'ryx-content-wrapper--folding': isFolding,
        })}
      >
        <div className="ryx-column">
          <MobileHeader route={route} />
          {!mobile && route.type === routeTypes.LEFT_MENU && <SectionBanners page={route.link} />}
          <SecondColumn value={secondColumn}>
            <div className="content">
              <div ref={setPullPlace} />
              {mobile && route.type === routeTypes.LEFT_MENU && <SectionColumn route={route} />}
              <PullPlace value={pullPlace}>{children}</PullPlace>
            </div>
          </SecondColumn>
        </div>
        <div ref={setSecondColumn} className="ryx-column ryx-column--second">
          {!mobile && isSignedIn && route.type === routeTypes.LEFT_MENU && <ProductsOverviewColumn />}
        </div>
      </main>
      <MustReadGate data={headerData} />
      <ModalRegistry />
      <AppFooter />
      <PfmNotice />
    </>
  )
}
