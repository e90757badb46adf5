import { globals } from '@/core/globals'
import { mergeModifiers } from '@/core/utils/classNames'
import './Brand.css'

interface BrandProps {
  /** Larger, with a white mark, for the top of a blue area. */
  readonly isOnBlue?: boolean
}

/** The bank's mark and name. */
export const Brand = ({ isOnBlue = false }: BrandProps) => (
  <span className={mergeModifiers('ryx-brand', isOnBlue && 'on-blue')}>
    <span className="ryx-brand__mark" aria-hidden="true">
      Т
    </span>
    {globals.productName}
  </span>
)
