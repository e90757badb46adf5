/*
 * Builds the menu of what can be done with one card. `allowedMenuItems` turns the card, the
 * customer's services and the limit types into flags, and `rows` gives a flag its text, icon and
 * target. Rows with a truthy flag become entries, in the order of the table. The limit types are
 * learnt in an effect after rendering, so the limits row can appear later than the others. On a
 * narrow screen the settings are shown in full below the menu instead of as a row.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { CloseProductIcon } from '@/icons/actions/CloseProductIcon'
import { ManageIcon } from '@/icons/actions/ManageIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import { CheckIcon } from '@/icons/controls/CheckIcon'
import { ReloadIcon } from '@/icons/controls/ReloadIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { PercentIcon } from '@/icons/products/PercentIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { PinIcon } from '@/icons/settings/PinIcon'
import { SettingsIcon } from '@/icons/settings/SettingsIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import { ActionRows } from '@/productPages/menu/ActionRows'
import type { CardRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { usePageData } from '@/ui/data/useData'
import { InfoText } from '@/ui/loader/InfoText'
import type { CardProps } from '../cardProps'
import { learnLimitTypes, selectLimits } from '../limits/limitsSlice'
import type { CardKindId } from '../order/orderKinds'
import { openCardRequestPage } from '../order/startRequest'
import { openCardReissuePage } from '../reissue/openReissue'
import { CardSettings } from '../restrictions/CardRestrictionsPage'
import { allowedMenuItems } from './allowedMenuItems'

/**
 * Takes the kind first and the card later, so the result has the same shape as
 * `openCardReissuePage` and fits in the table of rows.
 */
const orderAdditional = (kind: CardKindId) => (card: CardRecord) => openCardRequestPage(kind, card.id)

/** Each row: the flag that offers it, its text, its icon, and its page or action. */
const rows = [
  ['block', 'cards/block/block', LockIcon, 'manage/block'],
  ['unblock', 'cards/block/unblock', LockIcon, 'manage/unblock'],
  ['activate', 'cards/activate', CheckIcon, 'manage/activate'],
  ['reject', 'cards/reject', CloseProductIcon, 'reject'],
  ['reissuing', 'cards/reissuing', ReloadIcon, openCardReissuePage],
  ['requestAdditionalCard', 'cards/requestAdditionalCard', CardsIcon, orderAdditional('DEBET')],
  ['requestAdditionalVirtualCard', 'cards/requestAdditionalVirtualCard', CardsIcon, orderAdditional('VIRTUAL')],
  ['changeLimits', 'cards/setLimits', ManageIcon, 'manage/setLimits'],
  ['setRestrictions', 'cards/setRestrictions', SettingsIcon, 'manage/restrictions'],
  ['overdraftStatement', 'cards/overdraftStatement', PercentIcon, 'manage/overdraft'],
  ['changePin', 'cards/changePin', PinIcon, 'manage/changePin'],
  ['changeSmsInformation', 'cards/changeSmsInformation', MessageIcon, 'manage/changeSmsInformation'],
  ['history', 'history/serviceHistory', ServiceHistoryIcon, 'serviceHistory'],
] as const

export function CardManageMenu({ product: card }: CardProps) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const { types } = useSelector(selectLimits(card.id))
  const isNarrow = useIsNarrow()
  usePageData([dataIds.CARDS])
  // React treats a function returned from here as the cleanup, so `learnLimitTypes` must return
  // either that or nothing. It runs again when the card object is replaced, even if the id is the
  // same.
  useEffect(() => learnLimitTypes(card), [card])

  const allowed = allowedMenuItems(card, services, types.data)
  // This flag is not among those of `allowedMenuItems`, so the search, which is built on them,
  // does not offer the history.
  const history = allowed.changeSmsInformation && !card.isForeignBank && services.serviceOperationHistoryService
  // On a phone they follow the menu, which saves a tap.
  const showsSettings = isNarrow && Boolean(allowed.setRestrictions)
  // The later `setRestrictions` overrides the one spread from `allowed`. On a narrow screen with
  // restrictions allowed it becomes false, which keeps the settings from appearing both as a row
  // and as a block; on a wide screen it is unchanged.
  const offered = { ...allowed, history, setRestrictions: allowed.setRestrictions && !showsSettings }
  const entries = rows
    .filter(([flag]) => offered[flag])
    .map(([, text, icon, page]) => ({
      name: localizeText(text),
      icon,
      // A string is a page to set in the modal, while a function is called with the card: the
      // `block` row sets `manage/block`, and the `reissuing` row calls
      // `openCardReissuePage(card)`.
      onClick: () => (typeof page === 'string' ? modalActions.setPage(page, { forceRedirect: true }) : page(card)),
    }))

  // With no entries but the settings block present, the menu block is left out, so no notice of an
  // empty list stands above usable settings. With neither, that notice is shown.
  return (
    <>
      {(entries.length > 0 || !showsSettings) && (
        <HeaderBlock header={<Text k="cards/cardManage" />}>
          {entries.length > 0 ? (
            <ActionRows entries={entries} />
          ) : (
            <InfoText>
              <Text k="common/listEmpty" />
            </InfoText>
          )}
        </HeaderBlock>
      )}
      {showsSettings && (
        <HeaderBlock header={<Text k="cards/setRestrictions" />}>
          <CardSettings product={card} />
        </HeaderBlock>
      )}
    </>
  )
}
