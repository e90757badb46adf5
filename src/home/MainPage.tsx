/*
 * Lays out the main page from independent blocks and decides in which column they go. On a wide
 * screen the products stand in the aside; on a narrow one the same element is placed within the
 * page, under the banners. The advice block moves between the columns according to how many
 * products there are. The page asks for the shared data once, and the blocks read the results from
 * the store.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { buildTypes, globals } from '@/core/globals'
import { isBecomeClientMode } from '@/core/session/becomeClientMode'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useLazy } from '@/core/utils/useLazy'
import { PfmWidget } from '@/history/finance/PfmWidget'
import { Text } from '@/i18n/localize'
import { RatesTable } from '@/map/rates/RatesTable'
import { NotificationsLogWidget } from '@/messaging/log/NotificationsLogWidget'
import { openModalWriteMail } from '@/messaging/mail/mailWindow'
import { canOpenPage } from '@/navigation/routeSelectors'
import { usePageData } from '@/ui/data/useData'
import { RowGuard } from '@/ui/list/RowGuard'
import { Page } from '@/ui/page/Page'
import { BlockGuard } from '@/ui/status/BlockGuard'
import { InsuranceBlock } from './InsuranceBlock'
import { MainBanners, OffersOrBanner } from './MainBanners'
import { MainProductsOverview } from './MainProductsOverview'
import { MapWidget } from './MapWidget'
import { HomeOperations } from './operations/HomeOperations'
import { overviewData, readEverything } from './pageData'
import { selectHasManyProducts } from './productGroups'
import './MainPage.css'

/**
 * The import sits in a function, so the dialog's code is requested when the loader is called and
 * not with the page.
 */
const loadPendingDialog = () => import('@/auth/becomeClient/PendingDialog').then(module => module.PendingDialog)

/** The bank's warning about the customer's identity papers. */
function WarningNotification() {
  // Without a text there is no warning. With one, it is a button that opens a new letter if the
  // customer has the message service, and a plain paragraph otherwise.
  const text = useSelector(selectData(dataIds.USER)).addInfo?.invalidIDNotification
  const { msgInBnkService } = useSelector(selectData(dataIds.USER_SERVICES))
  if (!text) return null
  if (!msgInBnkService) return <p className="ryx-warning-notification">{text}</p>
  return (
    <button type="button" className="ryx-warning-notification" onClick={() => openModalWriteMail()}>
      {text}
    </button>
  )
}

/** The customer's products, the last operations and the next payments. The balance is in the header. */
export function MainPage() {
  const mobile = useIsNarrow()
  const hasMany = useSelector(selectHasManyProducts)
  // Keeps the last known answer while the selector gives undefined. Going from true to undefined
  // and back to true moves nothing; only a known, different value is stored. The inequality check
  // also ends the update during render, as the next pass finds both values equal.
  const [hasManyProducts, setHasManyProducts] = useState(hasMany)
  // A list that is read again changes nothing until it is there.
  if (hasMany !== undefined && hasMany !== hasManyProducts) setHasManyProducts(hasMany)
  const hasMap = useSelector(canOpenPage('/points'))
  usePageData([...overviewData, dataIds.TEMPLATES, dataIds.SERVICES])
  const PendingDialog = useLazy(loadPendingDialog, useSelector(isBecomeClientMode))

  // On a wide page they fill the shorter one of the two columns, once it is known.
  const advice = (
    <>
      <PfmWidget moduleName="goals-mini" title="pfm/aims" />
      <PfmWidget moduleName="suggestions-widget" title="pfm/recommendations" />
      <InsuranceBlock />
    </>
  )
  // On a narrow screen the advice is always here. On a wide one it is here for false and in the
  // main column for true; while the answer is undefined it is in neither, so it doesn't jump from
  // one to the other.
  const products = (
    <>
      {globals.design === buildTypes.DESIGN_MODE.BRAND && <RatesTable />}
      <BlockGuard onReload={() => void readEverything()}>
        <MainProductsOverview />
      </BlockGuard>
      {(mobile || hasManyProducts === false) && advice}
    </>
  )
  // The aside is false on a narrow screen, which keeps the products from being drawn twice. The
  // identity papers warning takes their place under the banners on a wide one.
  return (
    <Page aside={!mobile && products}>
      <h1 className="ryx-unseen">
        <Text k="common/main" />
      </h1>
      <MainBanners />
      {mobile ? products : <WarningNotification />}
      <RowGuard record={null}>
        <OffersOrBanner />
      </RowGuard>
      <BlockGuard>
        <HomeOperations />
      </BlockGuard>
      <PfmWidget moduleName="all-funds" title="pfm/funds" />
      <PfmWidget moduleName="reports-mini-category" title="pfm/expenses" />
      {!mobile && hasManyProducts && advice}
      <NotificationsLogWidget />
      {mobile && hasMap && <MapWidget />}
      {PendingDialog && <PendingDialog />}
    </Page>
  )
}
