import './DataSkeleton.css'

/** What is loading: one row of a list, five rows for "operations", or a product with its buttons. */
export type SkeletonKind = 'container' | 'listItem' | 'operations' | 'card' | 'deposit' | 'account' | 'credit'

const Row = () => (
  <div className="ryx-data-skeleton__row">
    <i className="ryx-data-skeleton__picture" />
    <span className="ryx-data-skeleton__words">
      <i />
      <i />
    </span>
    <i className="ryx-data-skeleton__sum" />
  </div>
)

const Product = ({ isCard }: { readonly isCard: boolean }) => (
  <>
    <i className={isCard ? 'ryx-data-skeleton__card' : 'ryx-data-skeleton__tile'} />
    <div className="ryx-data-skeleton__buttons">
      <i />
      <i />
      <i />
    </div>
  </>
)

/** Shown in place of data that is loading on a narrow page, in a similar shape. */
export const DataSkeleton = ({ kind }: { readonly kind: SkeletonKind }) => (
  <div className="ryx-data-skeleton" aria-hidden="true">
    {kind === 'container' || kind === 'listItem' || kind === 'operations' ? (
      Array.from({ length: kind === 'operations' ? 5 : 1 }, (_, row) => row).map(row => <Row key={row} />)
    ) : (
      <Product isCard={kind === 'card'} />
    )}
  </div>
)
