/*
 * Draws a header block with a link to all operations, a search field and period fields for one
 * product. Unlike a filter with its own form, it hands a picked period directly to `change` from
 * `operations`, with no step to apply it. The caller can add further fields as children, which
 * stand after the period.
 */
import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { SearchBar } from '@/forms/fields/SearchBar'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { offeredPeriods } from '../filter/operationsFilter'
import { PeriodFields } from '../filter/PeriodFields'
import { productHistoryActions } from '../state/productHistory'
import type { ProductOperations } from './useProductOperations'

interface ProductFilterBlockProps {
  /**
   * The key under which the store keeps the search text; it must be the product that `operations`
   * belongs to.
   */
  readonly productId: string
  readonly operations: ProductOperations
  readonly header: TextKey
  /** The page with the operations of all products. */
  readonly allOperations: Address
  /**
   * Reaches the header block through `look`, the rest of the props.
   */
  readonly className?: string
  /** More fields of the filter. */
  readonly children?: ReactNode
}

/** The search and the period above the operations of one product. */
export function ProductFilterBlock(props: ProductFilterBlockProps) {
  const { productId, operations, header, allOperations, children, ...look } = props
  // `values` is what the period fields show and `change` takes a new period. A pick without a
  // start date is ignored, so a cleared or half-filled period leaves the list as it was.
  const { entry, values, change } = operations
  const configs = useSelector(selectData(dataIds.CONFIGS))
  return (
    <HeaderBlock
      {...look}
      plain
      header={<Text k={header} />}
      link={{ href: allOperations, text: <Text k="history/allOperations" /> }}
    >
      <div className="ryx-list-filter">
        <SearchBar
          value={entry.searchText}
          placeholderText="history/search"
          onChange={text => productHistoryActions.searchOperations(text, productId)}
        />
        <PeriodFields
          period={values}
          presets={offeredPeriods(configs)}
          onPick={period => period.dateStart && change(period)}
        />
        {children}
      </div>
    </HeaderBlock>
  )
}
