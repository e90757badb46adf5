/*
 * Shows which phone wallets hold a card and draws a button for each one that can still take it.
 * Both read the wallets' answers from the store, so a button goes away once a refresh reports the
 * card as held. `WalletButtons` does not ask Apple's wallet itself: that button needs a check of
 * this card started elsewhere, as `useAppleCheck` does.
 */
import { useEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import { localizeText } from '@/i18n/translate'
import { ApplePayIcon } from '@/icons/brands/ApplePayIcon'
import { GooglePayIcon } from '@/icons/brands/GooglePayIcon'
import { SamsungPayIcon } from '@/icons/brands/SamsungPayIcon'
import type { CardRecord } from '@/products/productRecords'
import type { CardProps } from '../cardProps'
import { addToWallet } from './addToWallet'
import { checkApayCard } from './refreshWallets'
import { lastFourOf, offeredWallets, wallets } from './wallets'
import './WalletButtons.css'

const badges = { spay: SamsungPayIcon, gpay: GooglePayIcon, apay: ApplePayIcon }

/** Apple's wallet has to be asked about each card that is shown. */
export function useAppleCheck(card: CardRecord) {
  const suffix = lastFourOf(card)
  useEffect(() => {
    // A card without a number gives an empty suffix, which leaves nothing to ask about.
    if (suffix) void checkApayCard(suffix)
  }, [suffix])
}

/** The names of the wallets that hold the card, in one line. */
export function useContactlessWallets(card: CardRecord): string {
  useAppleCheck(card)
  // The filter drops false as well as the undefined of an unknown answer. The joined text compares
  // by value, so an equal result causes no new render.
  return useSelector(state =>
    wallets
      .filter(wallet => wallet.holds(state, card))
      .map(({ name }) => localizeText(name))
      .join(' / '),
  )
}

export function WalletButtons({ product: card }: CardProps) {
  // `offeredWallets` builds a new array each time, so `shallowEqual` compares the items, which are
  // the constant objects of `wallets`.
  const offered = useSelector(state => offeredWallets(state, card), shallowEqual)
  if (offered.length === 0) return null
  return (
    <div className="ryx-wallet-buttons">
      {offered.map(wallet => {
        const Badge = badges[wallet.key]
        return (
          <button
            key={wallet.key}
            type="button"
            aria-label={localizeText('contactless/addTo', localizeText(wallet.name))}
            onClick={() => void addToWallet(wallet, card)}
          >
            {localizeText('contactless/addTo', '')}
            <Badge width={44} height={28} />
          </button>
        )
      })}
    </div>
  )
}
