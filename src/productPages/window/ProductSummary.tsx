/*
 * Draws the head of a product's window: the title, the status with optional marks, and a list of
 * facts that may end with a balance. The caller supplies the text keys and the rows, while title
 * and status are derived from the product by shared helpers. Nothing is stored here, so the
 * summary changes only with its props.
 */
import type { ReactNode } from 'react'
import type { Amount } from '@/core/money'
import { mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { getStatus, getStatusClassName } from '@/products/helpers/productStatus'
import { getProductBalance, getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { MoneySum } from '@/ui/money/MoneySum'

/**
 * `balance` has an effect only together with `balanceLabel`. It is shown with the product's own
 * currency code, so it must be a sum in that currency. The product's own balance steps in only for
 * null or undefined.
 */
interface ProductSummaryProps {
  readonly product: ProductRecord
  readonly heading: TextKey
  /** Absent for a product without a sum. */
  readonly balanceLabel?: TextKey
  /** Replaces the product's own balance. */
  readonly balance?: Amount | undefined
  /** Also shown in a narrow window, since nothing else there shows the same. */
  readonly isEssential?: boolean
  /** Shown beside the status. */
  readonly marks?: ReactNode
  /**
   * The name of a row is also its React key, so it must not occur twice in one list.
   */
  readonly rows: readonly (readonly [name: TextKey, value: ReactNode])[]
}

/** The summary that is shown on every page of a product's window. */
export function ProductSummary({
  product,
  heading,
  balanceLabel,
  balance,
  isEssential,
  marks,
  rows,
}: ProductSummaryProps) {
  // Used as the heading and as the `title` attribute of the section, which browsers show as a
  // tooltip.
  const title = getProductTitle(product)
  return (
    <section className="ryx-product-summary" title={title}>
      <h3 className="ryx-product-summary__title ryx-two-lines">{title}</h3>
      <p className="ryx-unseen">
        <Text k={heading} />
      </p>
      <div className="ryx-product-summary__marks">
        <span className={mergeModifiers('ryx-product-summary__status', getStatusClassName(product))}>
          {getStatus(product)}
        </span>
        {marks}
      </div>
      <dl className={mergeModifiers('ryx-product-facts', isEssential && 'essential')}>
        {rows.map(([name, value]) => (
          <div key={name}>
            <dt>
              <Text k={name} />
            </dt>
            <dd>{value}</dd>
          </div>
        ))}
        {balanceLabel && (
          <div className="ryx-product-summary__balance">
            <dt>
              <Text k={balanceLabel} />
            </dt>
            <dd>
              <MoneySum
                amount={balance ?? getProductBalance(product, true)}
                currencyIso={product.currencyIsoCode}
                withCoins
              />
            </dd>
          </div>
        )}
      </dl>
    </section>
  )
}
