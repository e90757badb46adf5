/*
 * Draws the row of buttons at the foot of a phone's screen from one fixed table.
 * `BottomNavigation` decides whether the row is shown, and each `Item` asks the store through its
 * own `isActive` whether it stands for the current page.
 */
import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { ChatIcon } from '@/icons/contacts/ChatIcon'
import { HomeIcon } from '@/icons/contacts/HomeIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import type { Drawing } from '@/icons/drawing'
import { OwnTransferIcon } from '@/icons/payments/OwnTransferIcon'
import { openChat } from '@/messaging/chat/openChat'
import { routeSelectors } from '@/navigation/routeSelectors'
import { PageLink } from '@/ui/text/PageLink'
import './BottomNavigation.css'

interface BottomButton {
  /** The address to open, or a function to call. */
  readonly path: Address | (() => void)
  /**
   * Also the React key of the button, so two buttons can't share a text.
   */
  readonly text: TextKey
  readonly Icon: Drawing
  /**
   * Passed straight to `useSelector`, so it has to be a pure function of the state.
   */
  readonly isActive: (state: RootState) => boolean
  /** Raised above the others. */
  readonly isHome?: boolean
}

/**
 * The order here is the order on the screen, so the home button, third of five, stands in the
 * middle.
 */
const buttons: readonly BottomButton[] = [
  {
    path: '/paymentsListMobile',
    text: 'common/payments',
    Icon: OwnTransferIcon,
    isActive: routeSelectors.isServicePage,
  },
  { path: '/operations', text: 'common/history', Icon: HistoryIcon, isActive: routeSelectors.isHistoryPage },
  { path: '/main', text: 'common/main', Icon: HomeIcon, isActive: routeSelectors.isMainPage, isHome: true },
  { path: openChat, text: 'chat/chat', Icon: ChatIcon, isActive: routeSelectors.isChatPage },
  {
    path: '/bankServicesListMobile',
    text: 'main/service',
    Icon: MoreIcon,
    isActive: routeSelectors.isSettingsPage,
  },
]

function Item({ path, text, Icon, isActive, isHome = false }: BottomButton): ReactNode {
  const isCurrent = useSelector(isActive)
  const isCovered = useSelector(({ mobileMenu }) => mobileMenu.isOpen)
  // While the mobile menu covers the page, no button is highlighted. When the menu closes, the
  // button of the current page is highlighted again.
  const classes = mergeModifiers('ryx-footer__link', isHome && 'home', isCurrent && !isCovered && 'active')
  const content = (
    <>
      <span className="ryx-footer__icon">
        <Icon />
      </span>
      <Text k={text} />
    </>
  )
  // The current page is checked first and gives plain text, so tapping it does nothing, and this
  // holds for the chat too. Only then does the kind of `path` matter: a function gives a button,
  // an address gives a link.
  return (
    <li>
      {isCurrent ? (
        <span className={classes} aria-current="page">
          {content}
        </span>
      ) : typeof path === 'function' ? (
        <button type="button" className={classes} onClick={path}>
          {content}
        </button>
      ) : (
        <PageLink className={classes} to={path}>
          {content}
        </PageLink>
      )}
    </li>
  )
}

/** The five buttons at the foot of a phone's screen. To somebody signed out they would only show the sign-in page. */
export function BottomNavigation() {
  const translate = useTranslator()
  // Only a definite `true` counts, so the row is also absent while the sign-in state is still
  // unknown.
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized === true)
  if (!isSignedIn) return null
  return (
    <nav className="ryx-footer__buttons mobile-only" aria-label={translate('app/bottomMenu')}>
      <ul>
        {buttons.map(button => (
          <Item key={button.text} {...button} />
        ))}
      </ul>
    </nav>
  )
}
