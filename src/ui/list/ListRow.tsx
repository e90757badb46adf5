import { isValidElement, type MouseEventHandler, type ReactElement, type ReactNode } from 'react'
import type { Address } from '@/core/address'
import { mergeClasses } from '@/core/utils/classNames'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { useIsClosed } from '@/navigation/closedPages'
import { OutsideLink } from '../text/OutsideLink'
import './ListRow.css'

interface RowContentProps {
  readonly picture?: ReactNode
  readonly title: ReactNode
  /** The smaller line under the title. */
  readonly text?: ReactNode
  readonly sum?: ReactNode
  /** The smaller line under the sum. */
  readonly sumText?: ReactNode
  /** Shows the sum in the colour of income. */
  readonly isIncome?: boolean
}

/** The content of a row, exported for rows that `ListRow` can't draw. */
export const RowContent = ({ picture, title, text, sum, sumText, isIncome = false }: RowContentProps) => (
  <>
    {picture}
    <span className="ryx-row__body">
      <span className="ryx-row__words">
        <span className="ryx-row__title">{title}</span>
        {text && <span className="ryx-row__text">{text}</span>}
      </span>
      {(sum || sumText) && (
        <span className="ryx-row__sum">
          <span className={isIncome ? 'ryx-row__income' : undefined}>{sum}</span>
          {sumText && <span className="ryx-row__text">{sumText}</span>}
        </span>
      )}
    </span>
  </>
)

interface ListRowProps extends Omit<RowContentProps, 'picture'> {
  /** An element needs the class "ryx-row__picture". */
  readonly picture?: Drawing | ReactElement | undefined
  /** Where a tap leads, or what it does. */
  readonly to?: Address | undefined
  /** If the page is closed, the row stays without its link. */
  readonly staysWhenClosed?: boolean
  readonly onClick?: MouseEventHandler | undefined
  readonly className?: string | undefined
  /** Shown under the row, outside its link or button. */
  readonly children?: ReactNode
}

/** An entry of a list: a picture, what it is, how much it is. Usually left out if it leads to a page that is closed. */
export function ListRow({ picture, to, staysWhenClosed, onClick, className, children, ...words }: ListRowProps) {
  const isClosed = useIsClosed(to)
  if (isClosed && !staysWhenClosed) return null
  const drawn = isValidElement(picture) ? picture : <Icon source={picture} className="ryx-row__picture" />
  const content = <RowContent {...words} picture={drawn} />
  const attributes = { className: 'ryx-row__inner', onClick }
  return (
    <li className={mergeClasses('ryx-row', className)}>
      {to && !isClosed ? (
        <OutsideLink {...attributes} href={to}>
          {content}
        </OutsideLink>
      ) : onClick ? (
        <button {...attributes} type="button">
          {content}
        </button>
      ) : (
        <div className="ryx-row__inner">{content}</div>
      )}
      {children}
    </li>
  )
}

/** A heading above the entries of one day or another group, inside the list. */
export const ListHeading = ({ children }: { readonly children: ReactNode }) => (
  <li className="ryx-row-heading">
    <h3>{children}</h3>
  </li>
)
