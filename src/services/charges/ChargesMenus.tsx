/*
 * Shows two menus of links to the kinds of charges, one for searching and one for linking. Each
 * page reads the customer's service flags from the store and turns them into entries; the shared
 * menu drops those that are switched off and draws the rest as rows.
 */
import type { Address } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { HomeIcon } from '@/icons/contacts/HomeIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import type { Drawing } from '@/icons/drawing'
import { FinesIcon } from '@/icons/payments/FinesIcon'
import { UtilitiesIcon } from '@/icons/payments/UtilitiesIcon'
import { rowTile } from '@/icons/tiles/tile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import { Page } from '@/ui/page/Page'
import '@/ui/menu/menu.css'

/**
 * Made once at module level, so renders share the same tiles instead of building new ones.
 */
const tiles = {
  fines: rowTile(FinesIcon),
  taxes: rowTile(DocumentIcon),
  housing: rowTile(UtilitiesIcon),
  city: rowTile(HomeIcon),
}

/**
 * The flag comes first. A missing flag counts as off, so an entry stays hidden when its service
 * isn't mentioned at all.
 */
type Entry = readonly [isOn: boolean | undefined, to: Address, icon: Drawing, title: TextKey, caption?: TextKey]

/**
 * Addresses serve as row keys, so one menu must not list the same address twice.
 */
function Menu({ title, entries }: { readonly title: TextKey; readonly entries: readonly Entry[] }) {
  const translate = useTranslator()
  const rows = entries
    .filter(([isOn]) => isOn)
    .map(([, to, icon, name, caption]) => (
      <ListRow key={to} to={to} picture={icon} title={<Text k={name} />} text={caption && <Text k={caption} />} />
    ))
  // With no entry left, the page keeps its title but omits the block, which would otherwise frame
  // an empty list.
  return (
    <Page title={translate(title)}>
      {rows.length > 0 && (
        <HeaderBlock>
          <ul className="ryx-rows--lined ryx-menu-rows">{rows}</ul>
        </HeaderBlock>
      )}
    </Page>
  )
}

export function ChargesSearchPage() {
  const { eggInvoiceAndDebts, utilityBills, fsgCharges } = useSelector(selectData(dataIds.USER_SERVICES))
  // The city entry needs both the customer's own flag and `enable` in the configuration; a
  // configuration without `fsg` hides it.
  const { fsg } = useSelector(selectData(dataIds.CONFIGS))
  const caption = 'charges/ip/nav/caption'
  return (
    <Menu
      title="charges/requestForm/message/action/search/header"
      entries={[
        [eggInvoiceAndDebts, '/charges/fines/ip', tiles.fines, 'charges/fines/ip/nav/header', caption],
        [eggInvoiceAndDebts, '/charges/taxes/ip', tiles.taxes, 'charges/taxes/ip/nav/header', caption],
        [utilityBills, '/charges/housing', tiles.housing, 'charges/housing/nav/header'],
        [fsgCharges && fsg?.enable, '/charges/fsg', tiles.city, 'charges/fsg/nav/header'],
      ]}
    />
  )
}

export function ChargesLinkPage() {
  const { eggInvoiceAndDebts } = useSelector(selectData(dataIds.USER_SERVICES))
  const caption = 'charges/ip/nav/caption/sign'
  return (
    <Menu
      title="charges/requestForm/message/action/link/header"
      entries={[
        [eggInvoiceAndDebts, '/charges/fines/link', tiles.fines, 'charges/fines/ip/nav/header/sign/gibdd', caption],
        [eggInvoiceAndDebts, '/charges/taxes/link', tiles.taxes, 'charges/taxes/ip/nav/header/sign/nalog', caption],
      ]}
    />
  )
}
