import { dataIds } from '@/core/data/dataIds'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { MenuRows } from '@/ui/menu/MenuRows'
import { Page } from '@/ui/page/Page'
import { useColumnLinks } from './paymentsColumn'
import { usePaymentsMenu } from './usePaymentsMenu'

/** All entries of the transfers' section in one plain list. */
export function TransfersSubMenu() {
  const { entries, sheet } = usePaymentsMenu()
  const links = Object.values(useColumnLinks(false))
  return (
    <Page>
      <HeaderBlock>
        <RequireData optional={[dataIds.SERVICE_GROUPS]}>
          <MenuRows entries={entries.map(({ icon, ...entry }) => entry)} additionalLinks={links} />
        </RequireData>
      </HeaderBlock>
      {sheet}
    </Page>
  )
}
