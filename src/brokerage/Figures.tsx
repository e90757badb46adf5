import { Text } from '@/i18n/localize'
import type { Fact } from '@/productPages/FactRows'
import './brokerage.css'

/**
 * The figures under the title of an account or a security in a list. Made of spans, since it may be inside a button.
 */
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
