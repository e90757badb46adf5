import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { getDateApi } from '@/i18n/dates/forServer'
import { Text } from '@/i18n/localize'
import { AppLoader } from '@/platform/loader/appLoader'
import { monthWeeksOf, paymentCalendarActions } from '@/services/calendar/paymentCalendarActions'
import { Page } from '@/ui/page/Page'
import { InsuranceBlock } from './InsuranceBlock'
import { MainBanners, OffersOrBanner } from './MainBanners'
import { MainProductsOverview } from './MainProductsOverview'
import { HomeOperations } from './operations/HomeOperations'
import { areServicesKnown, overviewData } from './pageData'
import './MainPage.css'

function load() {
  const now = new Date()
  const planned = paymentCalendarActions.fetchPayments(getDateApi(now), monthWeeksOf(now).to)
  void AppLoader.fetchPageData([fetchData([...overviewData, dataIds.TEMPLATES, dataIds.SERVICES]), planned])
}

/** What the bank has to say about the customer's papers. */
function WarningNotification() {
  const text = useSelector(selectData(dataIds.USER)).addInfo?.invalidIDNotification
  return text && <p className="ryx-warning-notification">{text}</p>
}

/** What the customer has, what happened last and what comes next. The money itself stands in the header. */
export function MainPage() {
  const mobile = useSelector(({ app }: RootState) => app.mobile)
  const isKnown = useSelector(areServicesKnown)
  // What the page needs depends on the customer's services. As a rule they are there before it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: they decide what is asked for
  useEffect(load, [isKnown])

  const products = (
    <>
      <MainProductsOverview />
      <InsuranceBlock />
    </>
  )
  return (
    <Page aside={!mobile && products}>
      <h1 className="ryx-unseen">
        <Text k="common/main" />
      </h1>
      <MainBanners />
      {mobile ? products : <WarningNotification />}
      <OffersOrBanner />
      <HomeOperations />
    </Page>
  )
}
