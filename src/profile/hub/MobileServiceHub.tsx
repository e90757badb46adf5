/*
 * Renders the settings hub: a header with tiles, then groups of menu rows. The groups only name
 * links; a link becomes a row if the left menu in the store has a route for it. On a narrow page
 * some rows open a sheet, which is itself a group, so its rows are built by the same function and
 * shown in a dialog. The open sheet is the only state kept here.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { BankServicePicture } from '@/icons/illustrations/BankServicePicture'
import { ExchangePicture } from '@/icons/illustrations/ExchangePicture'
import { MailsPicture } from '@/icons/illustrations/MailsPicture'
import { OfficeAtmPicture } from '@/icons/illustrations/OfficeAtmPicture'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routeSelectors } from '@/navigation/routeSelectors'
import { confirmSignOut } from '@/platform/dialogs/confirmSignOut'
import { ProductPagesMenu } from '@/productPages/menu/ProductPagesMenu'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { usePageData } from '@/ui/data/useData'
import { MenuGroupBlock } from '@/ui/menu/MenuGroupBlock'
import { type MenuEntry, MenuRows } from '@/ui/menu/MenuRows'
import { DialogModal } from '@/ui/modal/DialogModal'
import { Page } from '@/ui/page/Page'
import { type HubTile, HubTiles } from './HubTiles'
import { type HubGroup, narrowGroups, ownIcons, ownLabels, sheets, twins, wideGroups } from './hubGroups'

const tiles: readonly HubTile[] = [
  { name: 'mails/header', to: '/mails/input', picture: <MailsPicture /> },
  { name: 'user/bankServices', to: '/user/bankServices', picture: <BankServicePicture /> },
  { name: 'points/atms', to: '/points', picture: <OfficeAtmPicture /> },
  { name: 'main/rates', to: '/exchangeRates', picture: <ExchangePicture /> },
]

/** All settings on one page. On narrow screens the less usual ones are in sheets. */
export function MobileServiceHub() {
  const isNarrow = useIsNarrow()
  const routes = useSelector(routeSelectors.leftMenu)
  // Undefined while no sheet is open. If the page turns wide, the dialog disappears but this value
  // stays, so the sheet is back once the page is narrow again.
  const [sheet, setSheet] = useState<HubGroup>()
  usePageData([dataIds.BANK_SERVICES])

  // Makes the rows of a group in the order of its links, and calls itself for a link that opens a
  // sheet. Sheets must therefore not lead back to each other, or the calls would not end.
  const entriesOf = ({ links, icon }: HubGroup): readonly MenuEntry[] =>
    links.flatMap(link => {
      // Routes marked hidden are left out on a wide page only.
      const route = routes.find(one => one.link === link && (isNarrow || !one.hidden))
      const opened = sheets.get(link)
      // With `/linkFpsAccountTarvik` in the menu, for example, `/users/fpsAccountFA01` gets no
      // row.
      const isDoubled = routes.some(one => one.link === twins[link])
      // A row whose sheet would be empty is left out too: without a route for any of the three pin
      // pages, `/mobilePinLink` gives nothing.
      if (!route || isDoubled || (opened && entriesOf(opened).length === 0)) return []
      const mobileOnClick = opened && (() => setSheet(opened))
      // Where both have a field, the registry's value wins over that of the menu's route.
      const page = { ...route, ...routeRegistry.routeConfigs[link] }
      return { ...page, label: ownLabels[link] ?? page.label, icon: ownIcons[link] ?? icon, mobileOnClick }
    })

  return (
    <Page>
      <HeaderBlock
        header={<Text k="user/bankServices/info" />}
        // On a shared computer the customer must not have to look for it below all settings.
        link={!isNarrow && { text: <Text k="user/mobile-logout" />, onClick: () => void confirmSignOut() }}
      >
        <HubTiles tiles={tiles} />
      </HeaderBlock>
      {(isNarrow ? narrowGroups : wideGroups).map(group => (
        <MenuGroupBlock
          key={group.title}
          item={{ id: group, title: <Text k={group.title} /> }}
          getGroupLinks={entriesOf}
        />
      ))}
      {isNarrow && <ProductPagesMenu />}
      {isNarrow && sheet && (
        <DialogModal open onClose={() => setSheet(undefined)} title={<Text k={sheet.title} />}>
          <MenuRows entries={entriesOf(sheet)} />
        </DialogModal>
      )}
    </Page>
  )
}
