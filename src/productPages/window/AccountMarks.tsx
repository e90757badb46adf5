/*
 * Prepares small details about an account or a deposit for display: its period as text, and marks
 * for its linked cards and phone.
 */
import { serverDate } from '@/i18n/dates/format'
import { localizeText } from '@/i18n/translate'
import { CardIcon } from '@/icons/products/CardIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import type { AccountRecord, DepositRecord } from '@/products/productRecords'
import { ProductPhoneLinkCompact } from '@/products/tiles/ProductPhoneLink'
import { StyledLink } from '@/ui/blocks/StyledLink'
import type { ProductProps } from '../productKinds'

/**
 * Each date is optional and its part is left out when missing, so without both the result is ''.
 * The parts are joined with no separator of their own.
 */
export const periodOf = ({ createDate, closeDate }: Pick<AccountRecord, 'createDate' | 'closeDate'>) =>
  (createDate ? localizeText('products/from', serverDate(createDate)) : '') +
  (closeDate ? localizeText('products/until', serverDate(closeDate)) : '')

/** The cards and the phone that are linked to an account or a deposit. */
export function AccountMarks({ product }: ProductProps<AccountRecord | DepositRecord>) {
  // A missing list counts as 0. The comparison `cards > 0` below matters, since React would print
  // a bare 0 for `cards && …`.
  const cards = product.cards?.length ?? 0
  return (
    <>
      {cards > 0 && (
        <StyledLink onClick={() => modalActions.setPage('cards')}>
          + <CardIcon title={localizeText('cards/tiedCards')} /> ×{cards}
        </StyledLink>
      )}
      <ProductPhoneLinkCompact product={product} />
    </>
  )
}
