import { getApiPath } from '@/core/api/serverSelection'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { rowTile } from '@/icons/tiles/tile'
import type { ServiceRecord } from '@/services/serviceRecords'
import { ServerLogo } from '@/ui/brand/ServerLogo'

const AnyService = rowTile(DocumentIcon)

/** Pictures come from the bank's own server only. */
export function serviceLogoAddress(imgUrl: string | undefined): string | undefined {
  if (!imgUrl) return undefined
  const server = getApiPath()
  if (/^[a-z][a-z\d+.-]*:|^\/\//i.test(imgUrl)) {
    return imgUrl.startsWith('https:') && imgUrl.startsWith(server) ? imgUrl : undefined
  }
  return server + imgUrl.replace(/^\//, '')
}

interface ServiceLogoProps {
  readonly service: Pick<ServiceRecord, 'imgUrl'> | undefined
  readonly className?: string
}

/** The logo of a provider whose bills can be paid, or the picture that stands for all others. */
export const ServiceLogo = ({ service, className }: ServiceLogoProps) => (
  <ServerLogo address={serviceLogoAddress(service?.imgUrl)} common={AnyService} className={className} />
)
