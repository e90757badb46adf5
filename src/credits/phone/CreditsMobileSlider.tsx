/*
 * Describes credits to the shared phone pages: which records are listed, how one is titled and
 * which note and facts go with it. The list is derived from the visible credits, the hidden ones
 * and the `item` parameter of the current address, so navigation alone can add or remove a slide.
 * `CreditsMobilePage` spreads the same description and replaces just its list.
 */
import { dataIds } from '@/core/data/dataIds'
import { isZero } from '@/core/money'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { ProductSlider } from '@/productPages/phone/ProductSlider'
import { type PhoneKind, rateNote } from '@/productPages/phone/phoneKind'
import { getStatus, isOverdue, isRepaid } from '@/products/helpers/productStatus'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { CreditRecord } from '@/products/productRecords'
import { creditSelectors } from '@/products/productSelectors'

const OverdueNote = ({ credit }: { readonly credit: CreditRecord }) => (
  <p className="ryx-product-slider__state">
    <Text k="credits/statusOverdue" />
    {!isZero(credit.overdueSum) && ` · ${getFormattedAmount(credit.overdueSum, credit.currencyIsoCode)}`}
  </p>
)

/** A hidden credit has a slide only while its address is open. */
const shownCredits = createSelector(
  [
    creditSelectors.visibleCredits,
    creditSelectors.hiddenCredits,
    ({ routing }: RootState) => getQueryParamFromLocation(routing.location, 'item'),
  ],
  (visible, hidden, id) => {
    // If no hidden credit has this id, the visible result is returned unchanged. With hidden
    // credits 7 and 8 and `item=8`, credit 8 alone follows the visible ones.
    const chosen = hidden.data.filter(credit => credit.id === id)
    return chosen.length > 0 ? { ...visible, data: [...visible.data, ...chosen] } : visible
  },
)

export const phoneCredits: PhoneKind<CreditRecord> = {
  page: '/creditsMobile',
  label: 'credits/credits',
  dataId: dataIds.CREDITS,
  list: shownCredits,
  titleOf: getProductTitle,
  // Overdue is tested first, so a credit that is both overdue and repaid gets the overdue note.
  noteOf(credit) {
    if (isOverdue(credit)) return <OverdueNote credit={credit} />
    return isRepaid(credit) ? getStatus(credit) : rateNote(credit)
  },
  facts: [
    ['credits/type', ({ type }) => type],
    ['products/slider/followPay', ({ followPayDate }) => serverDate(followPayDate)],
  ],
}

export const CreditsMobileSlider = () => <ProductSlider kind={phoneCredits} />
