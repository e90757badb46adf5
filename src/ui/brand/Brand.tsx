import { globals } from '@/core/globals'
import './Brand.css'

/** The bank's mark and name. */
export const Brand = () => (
  <span className="ryx-brand">
    <span className="ryx-brand__mark" aria-hidden="true">
      Т
    </span>
    {globals.productName}
  </span>
)
