import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { TextKey } from '@/i18n/dictionary'
import type { MenuRoute } from '@/navigation/types'
import { selectVisibleCards } from '@/products/cardModel'
import type { CardRecord } from '@/products/productRecords'
import type { CardPageName } from '../window/cardPages'
import { allowedMenuItems } from './allowedMenuItems'

type Services = Readonly<Record<string, boolean | undefined>>
type Flag = keyof ReturnType<typeof allowedMenuItems>

export interface SearchedOperation {
  readonly flag: Flag
  readonly name: TextKey
  /** Where it begins in a card's window: on its own page, or in the menu that asks the bank first. */
  readonly page: CardPageName
}

const operations: readonly SearchedOperation[] = [
  { flag: 'activate', name: 'cards/activateCard', page: 'manage/activate' },
  { flag: 'block', name: 'cards/block/blockCard', page: 'manage/block' },
  { flag: 'unblock', name: 'cards/block/unblockCard', page: 'manage/unblock' },
  { flag: 'changePin', name: 'cards/pin/header', page: 'manage/changePin' },
  { flag: 'changeLimits', name: 'cards/search/limits', page: 'manage/setLimits' },
  { flag: 'setRestrictions', name: 'cards/search/restrictions', page: 'manage/restrictions' },
  { flag: 'changeSmsInformation', name: 'cards/search/notices', page: 'manage/changeSmsInformation' },
  { flag: 'reissuing', name: 'cards/reissuing', page: 'manage' },
  { flag: 'requestAdditionalCard', name: 'cards/search/additional', page: 'manage' },
  { flag: 'requestAdditionalVirtualCard', name: 'cards/search/additionalVirtual', page: 'manage' },
  { flag: 'overdraftStatement', name: 'cards/overdraftStatement', page: 'manage/overdraft' },
  { flag: 'reject', name: 'cards/search/renewal', page: 'reject' },
]

export const operationCalled = (flag: string | null): SearchedOperation | undefined =>
  operations.find(operation => operation.flag === flag)

export function isAllowed(card: CardRecord, { flag }: SearchedOperation, services: Services): boolean {
  if (card.isForeignBank) return false
  // The kinds of limits are learnt only when the card is open.
  if (flag === 'changeLimits') return Boolean(card.actions?.canSetLimits && services.changingCardLimitsService)
  return Boolean(allowedMenuItems(card, services)[flag])
}

/**
 * The list of the customer's cards and what can be done with them, for the search. An operation opens on the only card that allows it, or a
 * list of those that do.
 */
export const selectSearchedOperations = createSelector(
  [selectVisibleCards, selectData(dataIds.USER_SERVICES)],
  ({ data: cards }, services): readonly MenuRoute[] => [
    ...(cards.length > 0 ? [{ path: 'cards', link: '/cards', search: 'cards/header' } as const] : []),
    ...operations.flatMap(operation => {
      const { flag, name, page } = operation
      const [card, ...others] = cards.filter(one => isAllowed(one, operation, services))
      if (!card) return []
      const link = addressOf('/cards', others.length > 0 ? { operation: flag } : { item: card.id, page })
      return { path: `cards/${flag}`, link, search: name }
    }),
  ],
)
