/*
 * Fills the shared summary at the top of the deposit window with the balance, account number and
 * period.
 */
import { localizeText } from '@/i18n/translate'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import type { ProductProps } from '@/productPages/productKinds'
import { AccountMarks, periodOf } from '@/productPages/window/AccountMarks'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { getProductNumber } from '@/products/helpers/productTexts'
import type { DepositRecord } from '@/products/productRecords'

/**
 * The marks are those shared with accounts, followed by the SBP icon if the deposit is linked to
 * that service.
 */
export const DepositModalHeader = ({ product }: ProductProps<DepositRecord>) => (
  <ProductSummary
    product={product}
    heading="deposits/deposit"
    balanceLabel="deposits/balance"
    marks={
      <>
        <AccountMarks product={product} />
        {product.fpsLinked && <SbpIcon title={localizeText('deposits/fpsLinked')} />}
      </>
    }
    rows={[
      ['deposits/account', getProductNumber(product)],
      ['deposits/term', periodOf(product)],
    ]}
  />
)
