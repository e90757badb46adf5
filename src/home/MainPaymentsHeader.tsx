/*
 * Draws the blue header in one of two forms. With a title it shows that title and the row of
 * payment actions; without one it shows a greeting, the balance and the slider of frequent
 * payments. In the second form the payment actions are handed to the slider, so both forms offer
 * the same ones.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { FrequentOperationsSlider } from '@/payments/frequent/FrequentOperationsSlider'
import { usePageData } from '@/ui/data/useData'
import { AvailableBalance } from './balance/AvailableBalance'
import { PaymentActions, paymentActions } from './PaymentActions'
import './MainPaymentsHeader.css'

/**
 * A component of its own, so that its selectors and the request for templates and services run
 * only when there is no title.
 */
function BalanceAndShortcuts() {
  const firstName = useSelector(state => selectData(dataIds.USER)(state).firstName)
  const templates = useSelector(selectData(dataIds.TEMPLATES, true))
  // The slider becomes visible once the services have been fetched or have failed. The status of
  // the templates isn't waited for.
  const services = useSelector(selectData(dataIds.SERVICES, true))
  usePageData([dataIds.TEMPLATES, dataIds.SERVICES])
  return (
    <>
      <p className="ryx-home-header__greeting">
        <Text k="main/greating" />
        {firstName && `, ${firstName}`}
      </p>
      <AvailableBalance />
      <FrequentOperationsSlider
        templates={templates}
        services={services}
        visible={services.status === fetchStatuses.FETCHED || services.status === fetchStatuses.FETCH_ERROR}
        actions={paymentActions()}
        isOnBlue
      />
    </>
  )
}

interface MainPaymentsHeaderProps {
  /** Shown in place of the balance, on pages about payments. */
  readonly title?: TextKey
}

/** The blue header: the balance and the most frequent payments. */
export const MainPaymentsHeader = ({ title }: MainPaymentsHeaderProps) => (
  <div className="ryx-home-header">
    {title ? (
      <>
        <h1 className="ryx-home-header__title">
          <Text k={title} />
        </h1>
        <PaymentActions isOnBlue />
      </>
    ) : (
      <BalanceAndShortcuts />
    )}
  </div>
)
