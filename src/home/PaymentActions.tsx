/*
 * Builds the quick payment buttons, both as loose entries for another row and as a row of their
 * own. A scan button starts the scanner at once, while the transfer buttons each open a sheet with
 * two ways to pay. The entries are created once at load and shared by the places that show them;
 * whether a sheet is open is kept by each mounted button, so the places don't affect one another.
 */
import { type ReactElement, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { SbpColourIcon } from '@/icons/brands/SbpColourIcon'
import type { Drawing } from '@/icons/drawing'
import { CardTransferIcon } from '@/icons/payments/CardTransferIcon'
import { PhoneTransferIcon } from '@/icons/payments/PhoneTransferIcon'
import { frequentTiles } from '@/icons/tiles/frequentTiles'
import { rowTile } from '@/icons/tiles/tile'
import { isClosedPage } from '@/navigation/closedPages'
import { ShortcutRow } from '@/payments/frequent/ShortcutRow'
import { startScan } from '@/payments/qr/startScan'
import { isNative } from '@/platform/device/platform'
import { type GroupLink, GroupLinksBlock } from '@/ui/blocks/GroupLinksBlock'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import '@/payments/frequent/frequent.css'
import './PaymentActions.css'

interface ActionProps {
  readonly title: TextKey
  readonly picture: Drawing
}

/**
 * The picture is renamed with a capital letter because JSX takes a lowercase tag for an HTML
 * element.
 */
const Action = ({ title, picture: Picture, onClick }: ActionProps & { readonly onClick: () => void }) => (
  <button type="button" className="ryx-frequent__link ryx-payment-action" onClick={onClick}>
    <Picture className="ryx-frequent__picture" />
    {localize.xml(title)}
  </button>
)

/** Opens a sheet with the ways to make this transfer. */
function ChoiceAction({
  header,
  links,
  ...action
}: ActionProps & { readonly header: TextKey; readonly links: readonly GroupLink[] }) {
  // A click on a link closes the sheet, but through a zero timeout. The capture handler runs
  // before the link's own, and closing at once could remove the link before its click is handled.
  // The extra argument of setTimeout is passed on, so this calls setOpen(false).
  const [isOpen, setOpen] = useState(false)
  // One open page is enough to keep the button. If both /paymentFPS and /paymentPhone are closed,
  // the phone button disappears; if one of them is, it stays.
  const isOffered = useSelector(state => links.some(({ link }) => !isClosedPage(link)(state)))
  if (!isOffered) return null
  return (
    <>
      <Action {...action} onClick={() => setOpen(true)} />
      {isOpen && (
        <ModalContainer isOpen onRequestClose={() => setOpen(false)}>
          <ModalTitle>{localize(header)}</ModalTitle>
          {/* The row may stay visible over the page that a link opens, so the sheet is closed. */}
          <div onClickCapture={() => setTimeout(setOpen, 0, false)}>
            <GroupLinksBlock item={{ id: header }} getGroupLinks={() => links} />
          </div>
        </ModalContainer>
      )}
    </>
  )
}

/**
 * Used for the card button. The links serve twice: to decide whether the button is offered and to
 * fill its sheet.
 */
const toCard: readonly GroupLink[] = [
  { title: localize('payments/foreign/tarvik'), link: '/paymentForeign', icon: rowTile(CardTransferIcon) },
  { title: localize('payments/friend/leftMenuLabel'), link: '/paymentP2P', icon: rowTile(CardTransferIcon) },
]
const byPhone: readonly GroupLink[] = [
  { title: localize('payments/fps/leftMenuLabel'), link: '/paymentFPS', icon: rowTile(SbpColourIcon) },
  { title: localize('payments/phone/leftMenuLabel'), link: '/paymentPhone', icon: rowTile(PhoneTransferIcon) },
]

/**
 * Has a key since it is placed in an array with the transfers; the key must differ from theirs.
 */
const scan = <Action key="qr" title="headerPayments/fps" picture={frequentTiles.paymentSingleQr} onClick={startScan} />

/**
 * Kept apart from the scan button, so that a browser gets this very array and a native app gets a
 * new one with the scan in front.
 */
const transfers: readonly ReactElement[] = [
  <ChoiceAction
    key="card"
    title="headerPayments/p2p"
    picture={frequentTiles.paymentP2P}
    header="payments/p2p/header"
    links={toCard}
  />,
  <ChoiceAction
    key="phone"
    title="headerPayments/phone"
    picture={frequentTiles.paymentPhone}
    header="payments/phone/header"
    links={byPhone}
  />,
]

/** The fastest ways to pay, as entries for a row of shortcuts. A browser has no scanner. */
export const paymentActions = (): readonly ReactElement[] => (isNative() ? [scan, ...transfers] : transfers)

/** The payment shortcuts in a row of their own. */
export const PaymentActions = ({ isOnBlue = false }: { readonly isOnBlue?: boolean }) => (
  <div className={isOnBlue ? 'ryx-frequent ryx-frequent--blue' : 'ryx-frequent ryx-frequent--alone'}>
    <ShortcutRow>{paymentActions()}</ShortcutRow>
  </div>
)
