/*
 * Draws the provider's page in a modal window whenever the p2pFrame state says it is open. Other
 * components only switch that state, and the address of the page is worked out here. Closing
 * resets the state, and a signed-in customer who closes the window is also led on to another page.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { globals } from '@/core/globals'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { closeKeyboard } from '@/platform/device/screen'
import { navigation } from '@/platform/navigation'
import { useData } from '@/ui/data/useData'
import { TransferFrame } from '@/ui/frame/TransferFrame'
import { InfoText } from '@/ui/loader/InfoText'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { p2pFrameActions } from './p2pFrameSlice'

/**
 * Milliseconds between closing the window and moving on.
 */
const leavingTime = 100

/** The card-to-card provider's own page, in a window over the client. */
export function TransferFrameHost() {
  const { p2pTransferFrameURL, p2pTransferAvailableNoAuth } = useData(dataIds.CONFIGS).p2pTransferConfig ?? {}
  const isOpen = useSelector(({ p2pFrame }) => p2pFrame.isOpen)
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  // Watched for the effect below, whose cleanup runs when the path changes, so the window closes
  // even if this component stays mounted.
  const pathname = useSelector(({ routing }) => routing.location.pathname)
  const translate = useTranslator()
  // Without a sign-in the config has to allow the page. The address from the config goes before
  // the global one, and if nothing is left the window shows a notice instead of a frame.
  const source = (isSignedIn || p2pTransferAvailableNoAuth) && (p2pTransferFrameURL || globals.p2pFrameUrl)

  // biome-ignore lint/correctness/useExhaustiveDependencies: the window closes with the page that has opened it
  useEffect(() => () => void p2pFrameActions.close(), [pathname])

  // An argument marks a closing by the customer. Called without one, it closes the window and
  // stays on the page.
  const close = (byCustomer?: object) => {
    closeKeyboard()
    p2pFrameActions.close()
    // The page under the window is empty.
    if (byCustomer && isSignedIn) setTimeout(() => navigation.move('/paymentMyself'), leavingTime)
  }
  return (
    <ModalWithFixedHeader
      isOpen={isOpen}
      label={translate('login/cardToCard')}
      classModifiers="full-layout"
      showCloseButton
      onRequestClose={close}
    >
      {source ? (
        <TransferFrame source={source} />
      ) : (
        <InfoText>
          <Text k="payments/p2p/notAvailable" />
        </InfoText>
      )}
    </ModalWithFixedHeader>
  )
}
