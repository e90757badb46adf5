import { type HTMLAttributes, isValidElement, type MouseEventHandler, type ReactElement, type ReactNode } from 'react'
import type { Address } from '@/core/address'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { date } from '@/i18n/dates/format'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import type { MomentInput } from '@/i18n/dates/read'
import { Text, useTranslator } from '@/i18n/localize'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { ChevronUpIcon } from '@/icons/controls/ChevronUpIcon'
import { FilterIcon } from '@/icons/controls/FilterIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { StyledLink } from './StyledLink'
import './HeaderBlock.css'

interface LinkDescriptor {
  readonly text?: ReactNode
  readonly href?: Address | undefined
  readonly onClick?: MouseEventHandler | undefined
  /** Shows a printer icon; the text is then for screen readers only. */
  readonly printIcon?: boolean
  /** Shows this icon; the text is then for screen readers only. */
  readonly tarvikIcon?: ReactNode
}

/** Shown at the end of a header: a link or any other element. */
export type HeaderLink = LinkDescriptor | ReactElement | null | undefined | false

export interface Folding {
  /** True while the block is folded. */
  readonly state: boolean
  readonly onToggle: () => void
  /** Shows an arrow in place of "Скрыть" and "Посмотреть". */
  readonly hasArrow?: boolean
  /** Replaces the block's link while the block is folded. */
  readonly foldedLink?: HeaderLink
}

/** A button that opens the block's filter. */
export interface FilterHeader {
  /** `left` replaces the title, `right` replaces the link. Both hide the time. */
  readonly type: 'left' | 'right'
  readonly text?: ReactNode
  readonly icon?: Drawing
  readonly onClickHeader: () => void
}

export interface HeaderBlockProps extends HTMLAttributes<HTMLElement> {
  readonly header?: ReactNode
  readonly link?: HeaderLink
  /** When the data of the block was last read. */
  readonly timeStamp?: MomentInput
  readonly folding?: Folding | undefined
  readonly tarvikFilterHeader?: FilterHeader | undefined
  /** Without the white card: the content is shown on the page's background. */
  readonly plain?: boolean
  readonly classModifiers?: Modifier<'group' | 'old' | 'awaited'>
}

function renderHeaderLink(link: HeaderLink): ReactNode {
  if (!link || isValidElement(link)) return link
  const { text, href, onClick, printIcon, tarvikIcon } = link
  const icon = printIcon ? <PrintIcon /> : tarvikIcon
  return (
    <StyledLink to={href} onClick={onClick}>
      {icon}
      <span className={icon ? 'ryx-unseen' : undefined}>{text}</span>
    </StyledLink>
  )
}

function FoldButton({ state, onToggle, hasArrow }: Folding) {
  const translate = useTranslator()
  const name = translate(state ? 'common/look' : 'common/hide')
  const Arrow = state ? ChevronDownIcon : ChevronUpIcon
  return (
    <button type="button" className="ryx-link ryx-block__fold" aria-expanded={!state} onClick={onToggle}>
      {hasArrow ? <Arrow title={name} /> : name}
    </button>
  )
}

const FilterButton = ({ text = <Text k="common/filter" />, icon = FilterIcon, onClickHeader }: FilterHeader) => (
  <StyledLink className="ryx-block__filter" onClick={onClickHeader}>
    {text}
    <Icon source={icon} width={20} />
  </StyledLink>
)

/** The title of a part of a page, with its links at the other end. */
export const BlockHeaderTitle = ({ children }: { readonly children?: ReactNode }) => (
  <div className="ryx-block-title">{children}</div>
)

/** A white card with a title, a link at the right end of the title, and the content below. */
export function HeaderBlock({
  header,
  link,
  timeStamp,
  folding,
  tarvikFilterHeader: filter,
  plain = false,
  classModifiers,
  className,
  children,
  ...attributes
}: HeaderBlockProps) {
  return (
    <section {...attributes} className={mergeClasses('ryx-block', plain && 'ryx-block--plain', className)}>
      {header && (
        <div className={mergeModifiers('ryx-block__head', classModifiers)}>
          <h2 className={filter?.type === 'left' ? 'ryx-unseen' : 'ryx-block__title'}>
            {header}
            {timeStamp && !filter && (
              <span className="ryx-block__time">
                <Text k="products/lastModified" args={[date(timeStamp, DATE_FORMAT)]} />
              </span>
            )}
          </h2>
          {filter && <FilterButton {...filter} />}
          {filter?.type !== 'right' && renderHeaderLink((folding?.state && folding.foldedLink) || link)}
          {folding && <FoldButton {...folding} />}
        </div>
      )}
      {children && <div hidden={folding?.state}>{children}</div>}
    </section>
  )
}
