import { getApiPath } from '@/core/api/serverSelection'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { GamesIcon } from '@/icons/payments/GamesIcon'
import { InternetIcon } from '@/icons/payments/InternetIcon'
import { MobilePaymentIcon } from '@/icons/payments/MobilePaymentIcon'
import { TelevisionIcon } from '@/icons/payments/TelevisionIcon'
import { UtilitiesIcon } from '@/icons/payments/UtilitiesIcon'
import { rowTile } from '@/icons/tiles/tile'
import { ServerLogo } from '@/ui/brand/ServerLogo'
import type { NamedRecord, ServiceRecord } from './serviceRecords'

const AnyService = rowTile(DocumentIcon)

/** The keys are the bank's names of the groups. */
const groupPictures = new Map([
  ['Мобильная связь', rowTile(MobilePaymentIcon)],
  ['Интернет', rowTile(InternetIcon)],
  ['Коммунальные платежи', rowTile(UtilitiesIcon, 'rose')],
  ['Телевидение', rowTile(TelevisionIcon, 'warm')],
  ['Игры', rowTile(GamesIcon, 'green')],
])

/** Pictures come from the bank's own server. With `anyHost` any web address is allowed. */
export function serviceLogoAddress(imgUrl: string | undefined, anyHost = false): string | undefined {
  if (!imgUrl) return undefined
  if (anyHost && /^https?:\/\//.test(imgUrl)) return imgUrl
  const server = getApiPath()
  if (/^[a-z][a-z\d+.-]*:|^\/\//i.test(imgUrl)) {
    return imgUrl.startsWith('https:') && imgUrl.startsWith(server) ? imgUrl : undefined
  }
  return server + imgUrl.replace(/^\//, '')
}

export interface ServiceLogoProps {
  readonly service: Pick<ServiceRecord, 'imgUrl' | 'groupId'> | undefined
  /** The address of the bank's picture for providers without a logo. */
  readonly defaultIcon?: string | undefined
  readonly groups?: readonly NamedRecord[] | undefined
  readonly anyHost?: boolean
  readonly className?: string
}

/** The logo of a provider, else the picture of its first group, else a common one. */
export function ServiceLogo({ service, defaultIcon, groups, anyHost, className }: ServiceLogoProps) {
  const address = serviceLogoAddress(service?.imgUrl || defaultIcon, anyHost)
  const group = groups?.find(({ id }) => id === service?.groupId?.[0])
  return (
    <ServerLogo address={address} common={groupPictures.get(group?.name ?? '') ?? AnyService} className={className} />
  )
}
