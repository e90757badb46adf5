/*
 * Renders the details page of a credit: the record and the bank's configuration go through
 * detailBlocks, and one DetailsBlock is drawn for each block that still has rows.
 */
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { DetailsBlock } from '@/productPages/DetailsBlock'
import type { ProductProps } from '@/productPages/productKinds'
import type { CreditRecord } from '@/products/productRecords'
import { detailBlocks } from './detailBlocks'

interface CreditDetailsProps extends ProductProps<CreditRecord> {
  /** Without a frame, for a sheet that has its own. */
  readonly plain?: boolean
}

export function CreditDetails({ product, plain }: CreditDetailsProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // Only the general block gets a print path. The header doubles as the React key, so no two
  // blocks may share one.
  return detailBlocks(product, configs).map(block => (
    <DetailsBlock
      key={block.header}
      {...block}
      plain={plain}
      printPath={block.header === 'credits/detailedInfo' ? path`credits/${product.id}` : undefined}
    />
  ))
}
