import { usePageData } from '@/ui/data/useData'
import { MainProductsOverview } from './MainProductsOverview'
import { overviewData, productData } from './pageData'
import './ProductsOverviewColumn.css'

/** What the customer has, beside the pages of the sections. They may be opened without the main page before. */
export function ProductsOverviewColumn() {
  usePageData([...overviewData, ...productData])
  return (
    <div className="ryx-page__content ryx-overview-column">
      <MainProductsOverview />
    </div>
  )
}
