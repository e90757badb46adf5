import './DataSkeleton.css'

/** What is loading: one row of a list, five for "operations", the fields of a form, or a product with its buttons. */
export type SkeletonKind = 'form' | 'container' | 'listItem' | 'operations' | 'card' | 'deposit' | 'account' | 'credit'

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

const Fields = () => (
  <>
    <i className="ryx-data-skeleton__field" />
    <i className="ryx-data-skeleton__field" />
    <i className="ryx-data-skeleton__field" />
  </>
)

function shapeOf(kind: SkeletonKind) {
  switch (kind) {
    case 'form':
      return <Fields />
    case 'container':
    case 'listItem':
      return <Row />
    case 'operations':
      return Array.from({ length: 5 }, (_, row) => row).map(row => <Row key={row} />)
    default:
      return <Product isCard={kind === 'card'} />
  }
}

/** Shown in place of what is loading, in a similar shape. */
export const DataSkeleton = ({ kind }: { readonly kind: SkeletonKind }) => (
  <div className="ryx-data-skeleton" aria-hidden="true">
    {shapeOf(kind)}
  </div>
)
