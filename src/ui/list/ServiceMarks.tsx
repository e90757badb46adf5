/*
 * Draws up to two icons, each after a space that separates it from what stands before it.
 */
import { useTranslator } from '@/i18n/localize'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import './serviceMarks.css'

/** Icons after the name of a provider or a service that is a favourite or trusted. */
export function ServiceMarks({
  isFavorite,
  isTrusted,
  isTrustedConfirmed,
}: Readonly<Partial<Record<'isFavorite' | 'isTrusted' | 'isTrustedConfirmed', boolean | undefined>>>) {
  const translate = useTranslator()
  // Chooses just the wording of the title: `isTrusted` alone decides whether the icon appears, so
  // `isTrustedConfirmed` without it draws nothing.
  const trust = isTrustedConfirmed ? 'service/trustedService' : 'service/trustedService/unconfirmed'
  return (
    <>
      {isFavorite && (
        <>
          {' '}
          <FavouriteIcon className="ryx-service-mark" width={18} title={translate('service/favoriteService')} />
        </>
      )}
      {isTrusted && (
        <>
          {' '}
          <SecurityIcon className="ryx-service-mark" width={18} title={translate(trust)} />
        </>
      )}
    </>
  )
}
