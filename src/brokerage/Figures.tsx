import { Text } from '@/i18n/localize'
import type { Fact } from '@/productPages/FactRows'
import './brokerage.css'

/** What stands under the title of an account or a security in a list. Of spans, so that it may be part of a button. */
export const Figures = ({ rows }: { readonly rows: readonly Fact[] }) => (
  <span className="ryx-figures">
    {rows.map(
      ([name, value]) =>
        value && (
          <span key={name} className="ryx-figures__row">
            <span className="ryx-row__text">
              <Text k={name} />
            </span>{' '}
            <span>{value}</span>
          </span>
        ),
    )}
  </span>
)
