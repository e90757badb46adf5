/*
 * Turns the routes of the left menu and the service groups into entries, and pairs them with one
 * dialog. The link of the open sheet is the only state here: `menuEntriesOf` gets its setter, and
 * closing the dialog or choosing a row in it clears the link.
 */
import { useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { routeSelectors } from '@/navigation/routeSelectors'
import { MenuRows } from '@/ui/menu/MenuRows'
import { labelOf, menuPagesOf } from '@/ui/menu/menuPages'
import { DialogModal } from '@/ui/modal/DialogModal'
import { entriesIn, menuEntriesOf } from './paymentsMenu'

/** The entries of the transfers' section, and the sheet that some of them open. */
export function usePaymentsMenu() {
  const routes = useSelector(routeSelectors.leftMenu)
  const groups = useSelector(selectData(dataIds.SERVICE_GROUPS))
  const [sheetLink, setSheetLink] = useState<string>()
  const entries = useMemo(() => menuEntriesOf(menuPagesOf(routes), groups, setSheetLink), [routes, groups])
  // The sheet is open only while its link still matches an entry, so it also closes when new
  // routes or groups no longer yield that entry.
  const opener = entries.find(({ link }) => link === sheetLink)
  const close = () => setSheetLink(undefined)
  const sheet = (
    <DialogModal open={opener !== undefined} onClose={close} title={opener && <Text k={labelOf(opener)} />}>
      <MenuRows entries={entriesIn(entries, 'narrow', sheetLink)} onChoose={close} />
    </DialogModal>
  )
  return { entries, sheet }
}
