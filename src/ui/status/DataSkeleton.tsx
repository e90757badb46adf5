import './DataSkeleton.css'

/** What is on its way: one row of a list, five of them, or a product with its buttons. */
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

/** Holds the place of data on a narrow page, in the shape that they will have. */
export const DataSkeleton = ({ kind }: { readonly kind: SkeletonKind }) => (
  <div className="ryx-data-skeleton" aria-hidden="true">
    {kind === 'container' || kind === 'listItem' || kind === 'operations' ? (
      Array.from({ length: kind === 'operations' ? 5 : 1 }, (_, row) => row).map(row => <Row key={row} />)
    ) : (
      <Product isCard={kind === 'card'} />
    )}
  </div>
)
