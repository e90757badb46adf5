import { useEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { mergeClasses } from '@/core/utils/classNames'
import { Text, useTranslator } from '@/i18n/localize'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { backButton } from '@/navigation/backButton'
import type { HeaderSlot } from '@/navigation/types'
import { isShopPayment } from '@/payments/qr/scannedAddress'
import { headerActions } from '@/platform/header/headerSlice'
import { modalActions } from '@/platform/modal/modalSlice'

/** How much of the page stays visible between its header and an open sheet, in pixels. */
const sheetGap = 20

/**
 * True on a phone after a QR code was scanned. A wide page shows the longer title of the form, and a link is not a
 * code.
 */
function isQrPayment(state: RootState): boolean {
  const { search } = state.routing.location
  return state.app.mobile && new URLSearchParams(search).has('fromQR') && isShopPayment(search, state)
}

/**
 * The standard header of a page: an arrow back and the title. Pages can draw more into the element
 * "header-without-scroll-footer-content": below the title on narrow pages, at the end of its line on wide ones.
 */
export function MobilePageHeader({ title, template }: NonNullable<HeaderSlot['props']>) {
  const translate = useTranslator()
  const params = useSelector(({ header }) => header.params)
  const isQr = useSelector(state => template === 'sbp' && isQrPayment(state))
  const wrapper = useRef<HTMLDivElement>(null)

  useEffect(() => {
    const element = wrapper.current
    if (!element) return
    const observer = new ResizeObserver(() => {
      const { height, bottom } = element.getBoundingClientRect()
      if (height > 0) modalActions.updateData({ toY: Math.round(bottom) + sheetGap })
    })
    observer.observe(element)
    return () => {
      observer.disconnect()
      headerActions.setParams({ title: null })
    }
  }, [])

  const ownTitle = title && (
    <span className="ryx-page-header__lines">
      <Text k={title} />
    </span>
  )
  return (
    <div ref={wrapper} className={mergeClasses('ryx-page-header', params?.customClass)}>
      {!params?.hideHeader && (
        <>
          <button
            type="button"
            className="ryx-round-button ryx-page-header__back"
            aria-label={translate('common/back')}
            onClick={() => backButton.goBack()}
          >
            <ChevronLeftIcon />
          </button>
          {!params?.hideTitle && (
            <h1 className="ryx-page-header__title">
              {isQr ? <Text k="payments/singleQr/header" /> : (params?.title ?? ownTitle)}
            </h1>
          )}
        </>
      )}
      <div id="header-without-scroll-footer-content" className="ryx-page-header__more" />
    </div>
  )
}
