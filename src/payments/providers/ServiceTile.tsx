/*
 * Renders a provider as a list row that links to its payment page, with the searched words
 * highlighted in the name. The id is encoded because it becomes part of the path.
 */
import { addressOf } from '@/core/address'
import { ListRow } from '@/ui/list/ListRow'
import { ServiceMarks } from '@/ui/list/ServiceMarks'
import { HighlightedText } from '@/ui/search/HighlightedText'
import { ServiceLogo, type ServiceLogoProps } from './ServiceLogo'
import type { ServiceRecord } from './serviceRecords'

/**
 * `anyHost` is not among the picked props, so it stays off and a full logo address is used only if
 * it is on the bank's own server.
 */
interface ServiceTileProps extends Pick<ServiceLogoProps, 'groups' | 'defaultIcon'> {
  readonly item: ServiceRecord
  readonly searchWords?: readonly string[] | undefined
  /** It is chosen for an automatic payment. */
  readonly autoPayment?: boolean
}

/** A provider in a list; a tap opens its payment. */
export const ServiceTile = ({ item, searchWords, autoPayment, ...logo }: ServiceTileProps) => (
  <ListRow
    picture={<ServiceLogo {...logo} service={item} className="ryx-row__picture" />}
    title={
      <>
        <HighlightedText text={item.name} searchWords={searchWords} />
        <ServiceMarks {...item} />
      </>
    }
    to={addressOf(`/service/${encodeURIComponent(item.id)}`, { isAutoPayment: autoPayment || undefined })}
  />
)
