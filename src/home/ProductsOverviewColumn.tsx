import { fetchData } from '@/core/data/fetchData'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { AppLoader } from '@/platform/loader/appLoader'
import { MainProductsOverview } from './MainProductsOverview'
import { overviewData, productData } from './pageData'
import './ProductsOverviewColumn.css'

/** What the customer has, beside the pages of the sections. They may be opened without the main page before. */
export function ProductsOverviewColumn() {
  useMountEffect(() => {
    void AppLoader.fetchPageData(fetchData([...overviewData, ...productData]))
  })
  return (
    <div className="ryx-page__content ryx-overview-column">
      <MainProductsOverview />
    </div>
  )
}
