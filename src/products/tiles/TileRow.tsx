import type { ComponentProps, ReactNode } from 'react'
import { RowContent } from '@/ui/list/ListRow'
import './tiles.css'

type Words = ComponentProps<typeof RowContent>

interface TileRowProps extends Words {
  /** The product's whole name, since the title may be cut. */
  readonly tooltip: string
  readonly onClick?: (() => void) | undefined
  /** Shown under the row, outside its button. */
  readonly children?: ReactNode
}

/** Two lines that divide their width separately, so that a long debt needs no third line. */
const TwoLines = ({ picture, title, text, sum, sumText }: Words) => (
  <>
    {picture}
    <span className="ryx-tile__lines">
      <span className="ryx-tile__line ryx-row__title">
        <span>{title}</span>
        <span className="ryx-row__sum">{sum}</span>
      </span>
      <span className="ryx-tile__line ryx-row__text">
        <span>{text}</span>
        <span className="ryx-tile__besides">{sumText}</span>
      </span>
    </span>
  </>
)

/** One product in a list. */
export function TileRow({ tooltip, onClick, children, ...words }: TileRowProps) {
  const content = words.sumText ? <TwoLines {...words} /> : <RowContent {...words} />
  return (
    <li className="ryx-row" title={tooltip}>
      {onClick ? (
        <button type="button" className="ryx-row__inner" onClick={onClick}>
          {content}
        </button>
      ) : (
        <div className="ryx-row__inner">{content}</div>
      )}
      {children}
    </li>
  )
}
