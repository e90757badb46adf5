import { type ReactNode, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { SelectPage, type SelectPageProps } from './SelectPage'

interface PagedRowsProps<Row> extends Omit<SelectPageProps, 'count' | 'pageSize'> {
  readonly rows: readonly Row[]
  readonly draw: (rows: readonly Row[]) => ReactNode
  readonly empty: ReactNode
  /** All rows are one page when absent. */
  readonly pageSize?: number | undefined
  /** A change leads back to the first page. */
  readonly searchText?: unknown
}

/** One page of rows, with links to the other pages. */
export function PagedRows<Row>({ rows, draw, empty, value = 0, pageSize, searchText, ...pages }: PagedRowsProps<Row>) {
  const searched = useRef(searchText)
  const showFirstPage = useEffectEvent(() => {
    if (value !== 0) pages.onChange?.(0)
  })
  useLayoutEffect(() => {
    if (searched.current !== searchText) showFirstPage()
    searched.current = searchText
  }, [searchText])

  if (rows.length === 0) return empty
  if (!pageSize) return draw(rows)
  const start = value < rows.length ? value : 0
  return (
    <>
      {draw(rows.slice(start, start + pageSize))}
      <SelectPage {...pages} value={start} count={rows.length} pageSize={pageSize} />
    </>
  )
}
