import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { FrequentOperationsSlider } from '@/payments/frequent/FrequentOperationsSlider'
import { wasRead } from '@/products/productSelectors'
import { usePageData } from '@/ui/data/useData'
import { AvailableBalance } from './balance/AvailableBalance'
import './HomeHeader.css'

interface HomeHeaderProps {
  /** Stands in place of the balance on pages that are about payments. */
  readonly title?: TextKey
}

/** The blue area: how much there is, and what is done with it most. */
export function HomeHeader({ title }: HomeHeaderProps) {
  const templates = useSelector(selectData(dataIds.TEMPLATES, true))
  const services = useSelector(selectData(dataIds.SERVICES, true))
  usePageData([dataIds.TEMPLATES, dataIds.SERVICES])
  return (
    <div className="ryx-home-header">
      {title ? (
        <h1 className="ryx-home-header__title">
          <Text k={title} />
        </h1>
      ) : (
        <AvailableBalance />
      )}
      <FrequentOperationsSlider
        // Shortcuts that come before those on show would push them out of sight.
        key={[templates, services].map(wasRead).join()}
        templates={templates}
        services={services}
        visible={services.status === fetchStatuses.FETCHED || services.status === fetchStatuses.FETCH_ERROR}
        isOnBlue
      />
    </div>
  )
}
