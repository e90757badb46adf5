import { getApiPath } from '@/core/api/serverSelection'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { rowTile } from '@/icons/tiles/tile'
import type { ServiceRecord } from '@/services/serviceRecords'
import { ServerLogo } from '@/ui/brand/ServerLogo'

const AnyService = rowTile(DocumentIcon)

/** Pictures come from the bank's own server, unless `anyHost` lets a web address stand as it is. */
export function serviceLogoAddress(imgUrl: string | undefined, anyHost = false): string | undefined {
  if (!imgUrl) return undefined
  if (anyHost && /^https?:\/\//.test(imgUrl)) return imgUrl
  const server = getApiPath()
  if (/^[a-z][a-z\d+.-]*:|^\/\//i.test(imgUrl)) {
    return imgUrl.startsWith('https:') && imgUrl.startsWith(server) ? imgUrl : undefined
  }
  return server + imgUrl.replace(/^\//, '')
}

interface ServiceLogoProps {
  readonly service: Pick<ServiceRecord, 'imgUrl'> | undefined
  readonly anyHost?: boolean
  readonly className?: string
}

/** The logo of a provider whose bills can be paid, or the picture that stands for all others. */
export const ServiceLogo = ({ service, anyHost, className }: ServiceLogoProps) => (
  <ServerLogo address={serviceLogoAddress(service?.imgUrl, anyHost)} common={AnyService} className={className} />
)
