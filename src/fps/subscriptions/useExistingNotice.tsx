/*
 * Looks for an existing subscription as soon as a code is given and, if there is one, shows a
 * popup with its shop, paying product and a link to change it. The search, the cancellation and
 * the change are done by the functions of `subscribe`; the hook ties them to the life of the
 * component and of the code.
 */
import { useEffect } from 'react'
import { tellFailure } from '@/confirmation/flow/failure'
import { getState } from '@/core/store/store'
import { localize, Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import type { QrRecognitionResult } from '@/payments/qr/qrPaymentSlice'
import { popupService } from '@/platform/dialogs/popupService'
import { fpsAccountSelectors } from '@/products/fpsProductSelectors'
import { getProductBalance } from '@/products/helpers/productTexts'
import { pickerProductTexts } from '@/products/tiles/pickerProductTexts'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { cancelSubscribing, changeExisting, type Existing, findExisting } from './subscribe'

function linesOf({ subscription }: Existing, onChange: () => void) {
  // The paying product may no longer be among the available ones. Its block is then false or
  // undefined and is dropped by the filter at the end.
  const product = fpsAccountSelectors.availableProducts(getState()).find(({ id }) => id === subscription.productId)
  const { getProductDescription, getProductTitle } = pickerProductTexts
  return [
    <span key="shop">
      <span className="ryx-row__title">{subscription.toLegalName}</span>
      <span className="ryx-row__text">{subscription.subscriptionServiceName}</span>
    </span>,
    product && (
      <span key="product">
        <span className="ryx-row__text">{localize('fps/subscription/account/current')}</span>
        <span className="ryx-row__title">{getProductDescription(product)}</span>
        <span className="ryx-row__title">{getProductBalance(product)}</span>
        <span className="ryx-row__text">{getProductTitle(product)}</span>
      </span>
    ),
    <StyledLink key="change" onClick={onChange}>
      <Text k="fps/subscription/account/change" />
    </StyledLink>,
    <SbpLogo key="logo" />,
  ].filter(Boolean)
}

/** Tells the customer if they already have this subscription. They can change it or go back to the shop. */
export function useExistingNotice(code: QrRecognitionResult) {
  useEffect(() => {
    // Turns false when the code changes or the component goes away. An answer that comes later
    // then opens no popup and reports no failure.
    let isWanted = true
    // The promise of the popup is also the handle by which it is closed. It is undefined until a
    // popup has been shown.
    let notice: Promise<unknown> | undefined
    const close = () => void (notice && popupService.closePopup(notice))
    const tell = (existing: Existing | undefined) => {
      if (!existing || !isWanted) return
      // Missing or empty messages join to an empty text, so the general title is used.
      notice = popupService.showAlert({
        title: existing.messages?.join(' ') || localize('fps/subscription/check'),
        text: linesOf(existing, () => {
          close()
          void changeExisting(code, existing.subscription)
        }),
        confirm: localize('common/close'),
        isVerticalButtons: true,
      })
      // `cancelSubscribing` checks the code itself, so a popup that closes because another code
      // was scanned cancels nothing.
      void notice.then(() => cancelSubscribing(code))
    }
    // The second handler gets only failures of the search, not errors thrown by `tell`.
    findExisting(code).then(tell, () => isWanted && tellFailure({}))
    return () => {
      isWanted = false
      close()
    }
  }, [code])
}
