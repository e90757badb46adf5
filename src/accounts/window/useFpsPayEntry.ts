/*
 * Builds the menu entry that leads from an account to the page at `/user/fpsPayLinks`. The hook
 * decides from the store whether the entry is hidden, and a click runs `openUnlinking`, which asks
 * `checkLinked` before it closes the modal and navigates.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText } from '@/i18n/translate'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { MenuEntry } from '@/productPages/menu/productMenu'
import type { AccountRecord } from '@/products/productRecords'

const page = '/user/fpsPayLinks'

async function openUnlinking({ id, number }: AccountRecord) {
  const { checkLinked } = await import('@/fps/sbpay/fpsPayLinks')
  // A refusal ends the click here, with the modal still open and the address unchanged.
  if (!(await checkLinked(number))) return
  modalActions.closeModal()
  navigation.move(addressOf(page, { accountId: id }))
}

/** The menu entry to unlink an account from SBPay. Offered only for a linked account. */
export function useFpsPayEntry(account: AccountRecord): MenuEntry {
  const links = useSelector(selectData(dataIds.FPS_PAY_LINKED_ACCOUNTS))
  // Needed together with a link that has this account's number; if either is missing, the entry is
  // hidden.
  const mayUnlink = useSelector(state => canOpenPage(page)(state))
  return {
    name: localizeText('fps/disconnectFPSPay/account/button'),
    icon: SbpIcon,
    onClick: () => openUnlinking(account),
    hidden: !(mayUnlink && links.some(({ accountNumber }) => accountNumber === account.number)),
  }
}
