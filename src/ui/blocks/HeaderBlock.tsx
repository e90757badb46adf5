import { type HTMLAttributes, isValidElement, type MouseEventHandler, type ReactElement, type ReactNode } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { date } from '@/i18n/dates/format'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import type { DateInput } from '@/i18n/dates/read'
import { Text, useTranslator } from '@/i18n/localize'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { ChevronUpIcon } from '@/icons/controls/ChevronUpIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { StyledLink } from './StyledLink'
import './HeaderBlock.css'

interface LinkDescriptor {
  readonly text?: ReactNode
  readonly href?: string | undefined
  readonly onClick?: MouseEventHandler | undefined
  /** Shows a printer; the text is then said by screen readers. */
  readonly printIcon?: boolean
  /** The same with any other icon. */
  readonly tarvikIcon?: ReactNode
}

/** What stands at the end of a header: a link, or any element in its place. */
export type HeaderLink = LinkDescriptor | ReactElement | null | undefined | false

export interface Folding {
  /** True while the block is folded. */
  readonly state: boolean
  readonly onToggle: () => void
  /** Shows an arrow in place of "Скрыть" and "Посмотреть". */
  readonly hasArrow?: boolean
}

export interface HeaderBlockProps extends HTMLAttributes<HTMLElement> {
  readonly header?: ReactNode
  readonly link?: HeaderLink
  /** When the data of the block was last read. */
  readonly timeStamp?: DateInput
  readonly folding?: Folding | undefined
  /** Leaves out the white card: what the block holds stands on the page's own ground. */
  readonly plain?: boolean
  readonly classModifiers?: Modifier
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

/** A white card with a title, a link at its right end, and what they stand over. */
export function HeaderBlock({
  header,
  link,
  timeStamp,
  folding,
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
          <h2 className="ryx-block__title">
            {header}
            {timeStamp && (
              <span className="ryx-block__time">
                <Text k="products/lastModified" args={[date(timeStamp, DATE_FORMAT)]} />
              </span>
            )}
          </h2>
          {renderHeaderLink(link)}
          {folding && <FoldButton {...folding} />}
        </div>
      )}
      {children && <div hidden={folding?.state}>{children}</div>}
    </section>
  )
}
