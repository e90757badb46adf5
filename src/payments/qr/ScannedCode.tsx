import { type ReactNode, useEffect, useState } from 'react'
import { getState } from '@/core/store/store'
import { isEmpty } from '@/core/utils/values'
import { useLocation } from '@/platform/routerAdapter'
import { Loader } from '@/ui/loader/Loader'
import { keptCode } from './keptCode'
import { isOfCode } from './scannedAddress'

/** Shows a page that a code or a link has opened, once the bank has read again what a reload has lost of it. */
export function ScannedCode({ children }: { readonly children: ReactNode }) {
  const { search } = useLocation()
  const [isRead, setRead] = useState(!isOfCode(search) || !isEmpty(getState().paymentSingleQr))
  useEffect(() => {
    if (isRead) return
    void keptCode
      .readAgain()
      .catch(() => undefined)
      .then(() => setRead(true))
  }, [isRead])
  return isRead ? children : <Loader />
}
