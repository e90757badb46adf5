/*
 * Draws the links of a pager from a row offset. The offset and the row count become page numbers,
 * `pagesForMobile` or `pagesForDesktop` decides which links, dots and end controls appear, and a
 * click turns the page back into an offset. The component keeps no page of its own, so the marked
 * link moves only once the owner passes the new `value`.
 */
import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { Text, useTranslator } from '@/i18n/localize'
import { ToEndIcon } from '@/icons/controls/ToEndIcon'
import { ToStartIcon } from '@/icons/controls/ToStartIcon'
import { pagesForDesktop, pagesForMobile } from './pages'
import './SelectPage.css'

export interface SelectPageProps {
  /** The offset of the first row on screen. */
  readonly value?: number | undefined
  /** How many rows there are. */
  readonly count: number
  /**
   * Has to be positive, because the count and the offset are divided by it.
   */
  readonly pageSize: number
  /** How many pages have a link on a wide page, besides the last one. */
  readonly limit?: number | undefined
  /** Called with the offset of the chosen page, which the owner passes back as `value`. */
  readonly onChange?: ((offset: number) => void) | undefined
}

/** Links to the pages of a list. */
export function SelectPage({ value = 0, count, pageSize, limit = 3, onChange }: SelectPageProps) {
  const isNarrow = useSelector(({ app }) => app.mobile || app.native)
  const translate = useTranslator()
  const pageCount = Math.ceil(count / pageSize)
  // Written as a negation so that NaN, as from 0 / 0, also draws nothing.
  if (!(pageCount > 1)) return null

  // An offset inside a page counts as that page: 25 with ten rows a page gives 2, shown as 3.
  const selected = Math.floor(value / pageSize)
  // `limit` has no effect on a narrow page.
  const pages = isNarrow ? pagesForMobile(selected, pageCount) : pagesForDesktop(selected, pageCount, limit)
  const go = (page: number) => page !== selected && onChange?.(page * pageSize)

  const link = (page: number) => (
    <li key={page}>
      <button
        type="button"
        className={mergeClasses('ryx-pages__link', page === selected && 'ryx-pages__link--active')}
        aria-current={page === selected ? 'page' : undefined}
        onClick={() => go(page)}
      >
        {page + 1}
      </button>
    </li>
  )
  const dots = <li className="ryx-pages__dots">…</li>
  // The control after the links leads to the next page when wide, but to the last one when narrow.
  const control = (page: number, content: ReactNode) => (
    <button type="button" className="ryx-pages__control" onClick={() => go(page)}>
      {content}
    </button>
  )

  return (
    <nav className="ryx-pages" aria-label={translate('components/selectPage/pages')}>
      {pages.toFirst &&
        control(
          0,
          isNarrow ? (
            <ToStartIcon title={translate('components/selectPage/firstPage')} />
          ) : (
            <Text k="components/selectPage/firstPage" />
          ),
        )}
      <ul className="ryx-pages__list">
        {pages.hasDotsBefore && dots}
        {pages.current.map(link)}
        {pages.hasDotsAfter && dots}
        {pages.last !== undefined && link(pages.last)}
      </ul>
      {pages.onward !== undefined &&
        control(
          pages.onward,
          isNarrow ? (
            <ToEndIcon title={translate('components/selectPage/lastPage')} />
          ) : (
            <Text k="components/selectPage/nextPage" />
          ),
        )}
    </nav>
  )
}
