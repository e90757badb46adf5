import { serverDate } from '@/i18n/dates/format'
import { localizeText } from '@/i18n/translate'
import { CardIcon } from '@/icons/products/CardIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import type { ProductProps } from '@/productPages/productKinds'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { getProductNumber } from '@/products/helpers/productTexts'
import type { AccountRecord } from '@/products/productRecords'
import { ProductPhoneLinkCompact } from '@/products/tiles/ProductPhoneLink'
import { StyledLink } from '@/ui/blocks/StyledLink'

const periodOf = ({ createDate, closeDate }: AccountRecord) =>
  (createDate ? localizeText('products/from', serverDate(createDate)) : '') +
  (closeDate ? localizeText('products/until', serverDate(closeDate)) : '')

export function AccountInfoBlock({ product }: ProductProps<AccountRecord>) {
  const cards = product.cards?.length ?? 0
  return (
    <ProductSummary
      product={product}
      heading="accounts/accountInfo"
      balanceLabel="accounts/balance"
      marks={
        <>
          {cards > 0 && (
            <StyledLink onClick={() => modalActions.setPage('cards')}>
              + <CardIcon title={localizeText('cards/tiedCards')} /> ×{cards}
            </StyledLink>
          )}
          <ProductPhoneLinkCompact product={product} />
        </>
      }
      rows={[
        ['accounts/number', getProductNumber(product)],
        ['accounts/type', product.accountType?.fullName],
        ['accounts/from', periodOf(product)],
      ]}
    />
  )
}
