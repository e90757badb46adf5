/*
 * Shows the names of the shop from the response and, where possible, a button that opens the
 * shop's address and then leaves the result. The button needs a `redirectUrl`, a native platform
 * and permission to leave, which `onLeave` expresses by being present.
 */
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { getStringValue } from '@/core/utils/values'
import { Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { isNative } from '@/platform/device/platform'
import { openInAppBrowser } from '@/platform/device/systemBrowser'
import { Button } from '@/ui/button/Button'
import './MerchantBlock.css'

interface MerchantBlockProps {
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
  /** Absent while the result may not be left. */
  readonly onLeave: (() => void) | undefined
}

/** The shop that was paid, and on a phone a button that returns to it. */
export function MerchantBlock({ params: { redirectUrl }, response: { model = {} }, onLeave }: MerchantBlockProps) {
  const returnToShop = (address: string) => {
    openInAppBrowser(address)
    // The button is drawn only with `onLeave`, but this function is created outside that check, so
    // the callback may still be undefined for the compiler.
    onLeave?.()
  }
  return (
    <section className="ryx-merchant">
      <p className="ryx-merchant__name">{getStringValue(model.recipientName ?? model.toTspName)}</p>
      <p className="ryx-result__note">{getStringValue(model.toLegalName)}</p>
      <SbpLogo />
      {redirectUrl && onLeave && isNative() && (
        <Button classModifiers="second" onClick={() => returnToShop(redirectUrl)}>
          <Text k="common/returnToShop" />
        </Button>
      )}
    </section>
  )
}
