/*
 * Lays out the payments page: shortcuts to frequent payments, the three groups of the menu, and
 * the side column. The entries are made once by usePaymentsMenu and then divided among the groups
 * according to the width of the screen. The same hook supplies the sheet, which is rendered after
 * the rest.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { FrequentOperationsSlider } from '@/payments/frequent/FrequentOperationsSlider'
import { wasRead } from '@/products/productSelectors'
import { RequireData } from '@/ui/data/RequireData'
import { usePageData } from '@/ui/data/useData'
import { MenuGroupBlock } from '@/ui/menu/MenuGroupBlock'
import { Page } from '@/ui/page/Page'
import { PaymentsAside } from './PaymentsAside'
import { entriesIn, menuGroups } from './paymentsMenu'
import { usePaymentsMenu } from './usePaymentsMenu'

function FrequentPayments() {
  const templates = useSelector(selectData(dataIds.TEMPLATES, true))
  // With `true` the selector gives the record with its status, not just the data, which the check
  // below needs.
  const services = useSelector(selectData(dataIds.SERVICES, true))
  usePageData([dataIds.TEMPLATES, dataIds.SERVICES])
  // A failed read counts as settled too, so the shortcuts don't stay hidden when the providers
  // can't be loaded.
  const isSettled = services.status === dataIds.FETCHED || services.status === dataIds.FETCH_ERROR
  // A new key shows the row from its start again when a list arrives, which may add shortcuts there.
  const key = [templates, services].map(wasRead).join()
  return (
    <FrequentOperationsSlider key={key} templates={templates} services={services} visible={isSettled} isAboveMenu />
  )
}

/** Every transfer and payment in one menu. */
export function PaymentsMenuPage() {
  // Names the field of an entry that holds its group, so '/mobilePhoneLink', which has only
  // `narrow`, appears in no group of a wide page.
  const layout = useIsNarrow() ? 'narrow' : 'wide'
  const { entries, sheet } = usePaymentsMenu()
  return (
    <Page>
      <FrequentPayments />
      <RequireData optional={[dataIds.SERVICE_GROUPS]}>
        {menuGroups.map(({ id, title }) => (
          <MenuGroupBlock
            key={id}
            item={{ id, title: <Text k={title} /> }}
            getGroupLinks={groupId => entriesIn(entries, layout, groupId)}
          />
        ))}
        <PaymentsAside />
      </RequireData>
      {sheet}
    </Page>
  )
}
