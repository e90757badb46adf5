import { useEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { localize } from '@/i18n/localize'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { ScannedCode } from '@/payments/qr/ScannedCode'
import { isOfCode, isShopPayment } from '@/payments/qr/scannedAddress'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { useLocation } from '@/platform/routerAdapter'
import { Loader } from '@/ui/loader/Loader'
import { isFpsPageLocked } from './fpsServiceLock'
import { FpsQrForm } from './qr/FpsQrForm'
import { FpsPhoneForm } from './transfer/FpsPhoneForm'

/** Whether the customer may use the system. One who is locked out is led to the main page. */
function useIsUnlocked(): boolean {
  const [isUnlocked, setUnlocked] = useState(false)
  useEffect(() => {
    let isOpen = true
    void isFpsPageLocked().then(isLocked => {
      if (isOpen && isLocked) navigation.pushQuery('/main', '')
      else if (isOpen) setUnlocked(true)
    })
    return () => {
      isOpen = false
    }
  }, [])
  return isUnlocked
}

function Payment({ embedding }: PaymentPageProps) {
  const { search } = useLocation()
  const isForShop = useSelector(state => !embedding && isShopPayment(search, state))
  // The form for a phone number is not what the customer was about to pay.
  const [hasLostCode] = useState(!embedding && isOfCode(search) && !isForShop)
  useEffect(() => {
    if (hasLostCode) {
      void popupService.showAlert({ text: localize('payments/lost/code') })
      navigation.redirect('/main')
    } else if (!isOfCode(search)) qrPaymentActions.clearData()
  }, [search, hasLostCode])
  if (!useIsUnlocked() || hasLostCode) return <Loader />
  return isForShop ? (
    <FpsQrForm byLink={new URLSearchParams(search).has('isCustomUrl')} />
  ) : (
    <FpsPhoneForm embedding={embedding} />
  )
}

/** Pays the shop whose code or link has opened it; otherwise sends money to a phone number. */
export const PaymentFPSPage = (props: PaymentPageProps) => (
  <ScannedCode>
    <Payment {...props} />
  </ScannedCode>
)
