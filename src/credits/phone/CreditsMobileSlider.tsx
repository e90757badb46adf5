import { dataIds } from '@/core/data/dataIds'
import { isZero } from '@/core/money'
import { serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { ProductSlider } from '@/productPages/phone/ProductSlider'
import { type PhoneKind, rateNote } from '@/productPages/phone/phoneKind'
import { isOverdue } from '@/products/helpers/productStatus'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { CreditRecord } from '@/products/productRecords'
import { creditSelectors } from '@/products/productSelectors'

const OverdueNote = ({ credit }: { readonly credit: CreditRecord }) => (
  <p className="ryx-product-slider__state">
    <Text k="credits/statusOverdue" />
    {!isZero(credit.overdueSum) && ` · ${getFormattedAmount(credit.overdueSum, credit.currencyIsoCode)}`}
  </p>
)

export const phoneCredits: PhoneKind<CreditRecord> = {
  page: '/creditsMobile',
  label: 'credits/credits',
  dataId: dataIds.CREDITS,
  list: creditSelectors.visibleCredits,
  titleOf: getProductTitle,
  noteOf: credit => (isOverdue(credit) ? <OverdueNote credit={credit} /> : rateNote(credit)),
  facts: [
    ['credits/type', ({ type }) => type],
    ['products/slider/followPay', ({ followPayDate }) => serverDate(followPayDate)],
  ],
}

export const CreditsMobileSlider = () => <ProductSlider kind={phoneCredits} />
