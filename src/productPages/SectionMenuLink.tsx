/*
 * Draws a row that toggles the left internal menu of the section. On wide screens it also mounts
 * the page layout of that menu and hands it the links to the history.
 */
import { shallowEqual } from 'react-redux'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { rowTile } from '@/icons/tiles/tile'
import { canOpenPage } from '@/navigation/routeSelectors'
import { leftInternalMenuActions } from '@/platform/menus/leftInternalMenuSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import { LeftMenuPageLayout } from '@/ui/menu/LeftMenuPageLayout'

const picture = rowTile(MoreIcon)

const historyLinks = [
  { href: '/operations', name: <Text k="history/allOperations2" /> },
  { href: '/serviceHistory', name: <Text k="history/allServiceOperations" /> },
] as const

/** The menu of the section, which the frame draws on narrow screens only. */
function WideMenu() {
  // The filter builds a new array at every run, so `shallowEqual` compares the entries instead.
  // They are the constants of `historyLinks`, so the links count as changed when a page opens or
  // closes to the customer, not at every change of the store.
  const links = useSelector(state => historyLinks.filter(({ href }) => canOpenPage(href)(state)), shallowEqual)
  return <LeftMenuPageLayout additionalLinks={links} />
}

/** Opens the menu of the product's section: its pages and the history. */
export function SectionMenuLink({ text }: { readonly text: TextKey }) {
  const isNarrow = useIsNarrow()
  return (
    <HeaderBlock>
      <ul>
        <ListRow picture={picture} title={<Text k={text} />} onClick={() => leftInternalMenuActions.toggle()} />
      </ul>
      {!isNarrow && <WideMenu />}
    </HeaderBlock>
  )
}
