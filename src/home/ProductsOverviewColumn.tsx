import { usePageData } from '@/ui/data/useData'
import { MainProductsOverview } from './MainProductsOverview'
import { overviewData, productData } from './pageData'
import './ProductsOverviewColumn.css'

/**
 * The customer's products, beside the pages of the sections. It loads its data itself, since the main page may not have
 * been open before.
 */
export function ProductsOverviewColumn() {
  usePageData([...overviewData, ...productData])
  return (
    <div className="ryx-page__content ryx-overview-column">
      <MainProductsOverview />
    </div>
  )
}
