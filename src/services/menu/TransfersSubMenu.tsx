/*
 * Shows the transfers' section as three blocks of rows: transfers, payments to providers, and the
 * rest. The first two are picked by group and screen width, while the last gathers the entries
 * that belong to no group and adds the links to all templates and operations.
 */
import { dataIds } from '@/core/data/dataIds'
import { useIsNarrow } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { MenuRows } from '@/ui/menu/MenuRows'
import { Page } from '@/ui/page/Page'
import { useColumnLinks } from './paymentsColumn'
import { entriesIn } from './paymentsMenu'
import { usePaymentsMenu } from './usePaymentsMenu'

/** All that the transfers' section holds: first the transfers. */
export function TransfersSubMenu() {
  const layout = useIsNarrow() ? 'narrow' : 'wide'
  const { entries, sheet } = usePaymentsMenu()
  // Holds no link, one or two, depending on the customer's services; templates come before
  // operations.
  const links = Object.values(useColumnLinks(false))
  // Pages with no group on either width, such as '/paymentCalendar/payments' or one that the table
  // doesn't name. Their icons are taken off below.
  const others = entries.filter(({ wide, narrow }) => !wide && !narrow)
  return (
    <Page>
      <RequireData optional={[dataIds.SERVICE_GROUPS]}>
        <HeaderBlock>
          <MenuRows entries={entriesIn(entries, layout, 'pay')} />
        </HeaderBlock>
        <HeaderBlock header={<Text k="services/menu/pay" />}>
          <MenuRows entries={entriesIn(entries, layout, 'translate')} />
        </HeaderBlock>
        <HeaderBlock header={<Text k="services/menu/service" />}>
          <MenuRows entries={others.map(({ icon, ...entry }) => entry)} additionalLinks={links} />
        </HeaderBlock>
      </RequireData>
      {sheet}
    </Page>
  )
}
