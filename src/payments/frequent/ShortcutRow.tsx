import { type ReactElement, useLayoutEffect, useRef, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { useTranslator } from '@/i18n/localize'
import { Dots } from '@/ui/carousel/Dots'

interface Pages {
  readonly count: number
  readonly current: number
}

const onePage: Pages = { count: 1, current: 0 }

function pagesOf({ scrollWidth, clientWidth, scrollLeft }: Element): Pages {
  const hidden = scrollWidth - clientWidth
  if (!clientWidth || hidden < 2) return onePage
  const count = Math.ceil(scrollWidth / clientWidth)
  return { count, current: Math.round((scrollLeft / hidden) * (count - 1)) }
}

/** Counts the screens that the row fills, and tells which one is in sight. */
function usePages(length: number) {
  const row = useRef<HTMLUListElement>(null)
  const [pages, setPages] = useState(onePage)
  // Counted before the row is seen, or the dots would come late and move the page.
  // biome-ignore lint/correctness/useExhaustiveDependencies: more of them make the row longer, not its element
  useLayoutEffect(() => {
    const element = row.current
    if (!element) return
    const update = () =>
      setPages(known => {
        const now = pagesOf(element)
        return now.count === known.count && now.current === known.current ? known : now
      })
    update()
    const observer = new ResizeObserver(update)
    observer.observe(element)
    element.addEventListener('scroll', update, { passive: true })
    return () => {
      observer.disconnect()
      element.removeEventListener('scroll', update)
    }
  }, [length])
  return { row, pages }
}

/** Closes the on-screen keyboard, which would cover the page. */
const leaveField = () => {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

interface ShortcutRowProps {
  readonly children: readonly ReactElement[]
  /** Other shortcuts may come: these can't be tapped yet, and the place for the dots is kept. */
  readonly isAwaited?: boolean
}

/** A row that can be swiped if it is wider than the screen. Dots under it show the position. */
export function ShortcutRow({ children, isAwaited = false }: ShortcutRowProps) {
  const { row, pages } = usePages(children.length)
  const translate = useTranslator()
  const show = (page: number) => {
    const element = row.current
    element?.scrollTo({ left: page * element.clientWidth, behavior: 'smooth' })
  }
  return (
    <>
      <ul ref={row} className={mergeModifiers('ryx-frequent__row', isAwaited && 'awaited')} onTouchMove={leaveField}>
        {children.map(child => (
          <li key={child.key}>{child}</li>
        ))}
      </ul>
      {(isAwaited || pages.count > 1) && (
        <div className="ryx-frequent__pages">
          {pages.count > 1 && <Dots {...pages} nameOf={page => translate('frequent/page', page + 1)} onShow={show} />}
        </div>
      )}
    </>
  )
}
