import type { ServiceRecord } from '@/services/serviceRecords'
import { ListRow } from '@/ui/list/ListRow'
import { HighlightedText } from '@/ui/search/HighlightedText'
import { ServiceLogo } from './ServiceLogo'
import { ServiceMarks } from './ServiceMarks'

interface ServiceTileProps {
  readonly item: ServiceRecord
  readonly searchWords?: readonly string[] | undefined
}

/** A provider in a list; a tap opens its payment. */
export const ServiceTile = ({ item, searchWords }: ServiceTileProps) => (
  <ListRow
    picture={<ServiceLogo service={item} className="ryx-row__picture" />}
    title={
      <>
        <HighlightedText text={item.name} searchWords={searchWords} />
        <ServiceMarks {...item} />
      </>
    }
    to={`/service/${encodeURIComponent(item.id)}`}
  />
)
