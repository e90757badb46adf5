import { dataIds } from '@/core/data/dataIds'
import { serverDate } from '@/i18n/dates/format'
import { ProductSlider } from '@/productPages/phone/ProductSlider'
import { type PhoneKind, rateNote } from '@/productPages/phone/phoneKind'
import type { CreditRecord } from '@/products/productRecords'
import { creditSelectors } from '@/products/productSelectors'

export const phoneCredits: PhoneKind<CreditRecord> = {
  page: '/creditsMobile',
  label: 'credits/credits',
  dataId: dataIds.CREDITS,
  list: creditSelectors.visibleCredits,
  titleOf: ({ systemName }) => systemName,
  noteOf: rateNote,
  facts: [
    ['credits/type', ({ type }) => type],
    ['products/slider/followPay', ({ followPayDate }) => serverDate(followPayDate)],
  ],
}

export const CreditsMobileSlider = () => <ProductSlider kind={phoneCredits} />
