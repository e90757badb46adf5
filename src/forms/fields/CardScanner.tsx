/*
 * Shows a scan button if the native bridge offers a card scanner, and nothing otherwise. A tap
 * first asks whether scanning is allowed, then starts the scan or shows an alert. A scanned card
 * goes to the owner with its expiry shortened.
 */
import type { MouseEvent } from 'react'
import { useTranslator } from '@/i18n/localize'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import { nativePlugins, type ScannedCard } from '@/platform/device/nativeBridge'
import { popupService } from '@/platform/dialogs/popupService'
import './input.css'

interface CardScannerProps {
  /** Month and year come as two digits each; where the card has none, as the phone gives them. */
  readonly onScan?: (card: ScannedCard) => void
  readonly onCancel?: () => void
  readonly params?: Readonly<Partial<Record<'requireExpiry' | 'requireCardholderName' | 'showManual', boolean>>>
  readonly className?: string
}

/**
 * 3 becomes "03" and 2027 becomes "27". A zero or a missing part is falsy and is returned as it
 * came.
 */
const twoDigits = (part: ScannedCard['expiryMonth']) => part && String(part).padStart(2, '0').slice(-2)

/** The button at the end of a card number's field, where the phone can read cards. */
export function CardScanner({ onScan, onCancel, params = {}, className = 'ryx-form__end' }: CardScannerProps) {
  const translate = useTranslator()
  const { cardScanner } = nativePlugins()
  if (!cardScanner) return null

  // Without a card nothing is reported; the card's other properties are passed on unchanged.
  const take = (card?: ScannedCard) =>
    card && onScan?.({ ...card, expiryMonth: twoDigits(card.expiryMonth), expiryYear: twoDigits(card.expiryYear) })
  // The click is stopped here so that handlers of the elements around the button don't react to
  // it.
  const scan = (event: MouseEvent) => {
    event.stopPropagation()
    const options = {
      requireExpiry: Boolean(params.requireExpiry),
      requireCardholderName: Boolean(params.requireCardholderName),
      suppressManual: !params.showManual,
      language: translate('cards/scan/lang'),
      hideLogo: true,
      scanExpiry: true,
      requireCVV: false,
      suppressConfirmation: true,
    }
    cardScanner.canScan(isAllowed => {
      // onCancel belongs to a scan that was started; a refused permission leads only to the alert.
      if (isAllowed) cardScanner.scan(options, take, () => onCancel?.())
      else void popupService.showAlert({ title: 'popup/error', text: 'cards/scan/needAccess' })
    })
  }
  return (
    <button type="button" className={className} aria-label={translate('cards/scan/action')} onClick={scan}>
      <CameraIcon />
    </button>
  )
}
