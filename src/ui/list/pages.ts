/** What a pager shows. Pages are counted from 0. */
export interface Pages {
  readonly selected: number
  /** The pages that have a link, besides `last`. */
  readonly current: readonly number[]
  /** The last page, if it has a link after the others. */
  readonly last?: number
  readonly hasDotsBefore: boolean
  readonly hasDotsAfter: boolean
  readonly toFirst: boolean
  /** The page that the control after the links leads to. */
  readonly onward?: number | undefined
}

const range = (start: number, length: number) => Array.from({ length }, (_, step) => start + step)

/** Links to some pages around the selected one and to the last one. */
export function pagesForDesktop(selected: number, count: number, limit: number): Pages {
  const last = count - 1
  const around = selected === 0 ? 0 : selected >= limit ? selected - 1 : 1
  const start = Math.max(0, Math.min(around, last - limit))
  const current = range(start, limit).filter(page => page < last)
  const next = selected + 1
  return {
    selected,
    current,
    last,
    hasDotsBefore: start >= limit - 1,
    hasDotsAfter: current.length === limit && last - start - limit + 1 > 1,
    toFirst: selected > 0 && last > limit,
    onward: selected < last && next <= last - limit + 1 ? next : undefined,
  }
}

const linksOnPhone = 3
const mostPagesWithoutArrows = 4

/** Up to four pages, or three around the selected one between arrows to the two ends. */
export function pagesForMobile(selected: number, count: number): Pages {
  const last = count - 1
  if (count <= mostPagesWithoutArrows) {
    return { selected, current: range(0, count), hasDotsBefore: false, hasDotsAfter: false, toFirst: false }
  }
  const around = selected === 0 ? 0 : Math.max(1, selected - 1)
  const rightmost = selected === last ? last - 2 : last - 3
  const start = Math.min(around, rightmost)
  return {
    selected,
    current: range(start, linksOnPhone),
    hasDotsBefore: start >= 1,
    hasDotsAfter: selected < last,
    toFirst: selected > 0,
    onward: selected < last ? last : undefined,
  }
}
