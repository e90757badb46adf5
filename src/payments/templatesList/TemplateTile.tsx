import type { ReactNode } from 'react'
import { getTemplateLink } from '@/core/utils/paymentLinks'
import { rowPictureOf } from '@/history/items/rowPicture'
import { Text } from '@/i18n/localize'
import { ListRow } from '@/ui/list/ListRow'
import { ServiceMarks } from '@/ui/list/ServiceMarks'
import { HighlightedText } from '@/ui/search/HighlightedText'
import { ServiceLogo, type ServiceLogoProps } from '../providers/ServiceLogo'
import type { ServiceRecord } from '../providers/serviceRecords'
import type { TemplateRecord } from '../templateRecords'

interface TemplateTileProps extends Pick<ServiceLogoProps, 'groups'> {
  readonly item: TemplateRecord
  /** All providers, since a template holds only the id of its own. */
  readonly services: readonly ServiceRecord[]
  readonly searchWords?: readonly string[] | undefined
  /** The smaller line, and the sum, where a list shows them. */
  readonly text?: ReactNode
  readonly sum?: ReactNode
}

/** A template in a list. A tap opens its page with everything filled in. */
export function TemplateTile({ item, services, groups, searchWords, ...more }: TemplateTileProps) {
  const service = item.serviceId ? services.find(({ id }) => id === item.serviceId) : undefined
  const to = getTemplateLink(item)?.to
  return (
    <ListRow
      {...more}
      picture={
        item.type === 'SERVICE' ? (
          <ServiceLogo service={service} groups={groups} anyHost className="ryx-row__picture" />
        ) : (
          rowPictureOf(item)
        )
      }
      title={
        <>
          <HighlightedText text={item.name} searchWords={searchWords} />
          {to ? (
            <ServiceMarks isFavorite={service?.isFavorite} />
          ) : (
            <>
              {' '}
              (<Text k="templates/paymentNotAvailable" />)
            </>
          )}
        </>
      }
      to={to && `${to.pathname}${to.search}`}
    />
  )
}
