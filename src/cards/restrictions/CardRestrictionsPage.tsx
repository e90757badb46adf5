/*
 * Shows what a card may be used for and which account it is bound to, as rows of name, value and
 * link. The rows of uses come from `cardRestrictionKinds`, so a new kind there appears here by
 * itself. A link is drawn only where the card's actions permit the change.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { InfoPad } from '@/ui/details/InfoPad'
import type { CardProps } from '../cardProps'
import { ManageBlock } from '../operation/ManageBlock'
import type { CardPageName } from '../window/cardPages'
import { cardRestrictionKinds } from './restrictions'

/**
 * Takes a falsy `page` as well, so callers can pass a chain of conditions. If one fails, the row
 * keeps its value but has no link.
 */
function row(name: TextKey, value: string, page: CardPageName | false | undefined) {
  const link = page ? [{ text: <Text k="common/change" />, onClick: () => modalActions.setPage(page) }] : []
  return <InfoPad key={name} item={{ name: <Text k={name} />, value, link }} />
}

/** The allowed uses of a card and its account, each with a link to change it. */
export function CardSettings({ product: card }: CardProps) {
  // The account row needs both this service of the user and the card's own `canAccountChange`.
  // Either alone gives no link.
  const { changingCardAccountService } = useSelector(selectData(dataIds.USER_SERVICES))
  return (
    <ul>
      {Object.values(cardRestrictionKinds).map(({ field, action, title, states: [allowed, restricted], page }) =>
        row(title, localizeText(card[field] ? allowed : restricted), card.actions?.[action] && page),
      )}
      {row(
        'cards/boundToAccount',
        accountNumber(card.paymentRequisites?.account),
        changingCardAccountService && card.actions?.canAccountChange && 'manage/changeAccount',
      )}
    </ul>
  )
}

/**
 * Adds the frame and header. `CardSettings` is exported without them, so it can also stand inside
 * another page.
 */
export const CardRestrictionsPage = (props: CardProps) => (
  <ManageBlock header="cards/setRestrictions">
    <CardSettings {...props} />
  </ManageBlock>
)
