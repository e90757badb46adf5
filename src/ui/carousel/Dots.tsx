import { mergeModifiers } from '@/core/utils/classNames'
import './Dots.css'

interface DotsProps {
  readonly count: number
  readonly current: number
  /** Names a dot for screen readers. */
  readonly nameOf: (index: number) => string
  readonly onShow: (index: number) => void
}

const mostDots = 7

/** The first part that has a dot. The current dot stands about as far along the dots as its part in the row. */
export function firstDot(count: number, current: number): number {
  const last = count - mostDots
  if (last <= 0 || current <= 0) return 0
  const share = Math.round((current / (count - 1)) * (mostDots - 1))
  // Except at the ends of the row there is a dot on both sides.
  const place = Math.max(1, Math.min(share, mostDots - 2))
  return Math.min(current - place, last)
}

/** Dots for the parts of a row that is wider than the screen: they mark the current part and scroll to others near it. */
export function Dots({ count, current, nameOf, onShow }: DotsProps) {
  const first = firstDot(count, current)
  const end = Math.min(first + mostDots, count)
  return Array.from({ length: end - first }, (_, place) => {
    const index = first + place
    const hasMore = (index === first && first > 0) || (index === end - 1 && end < count)
    return (
      <button
        key={index}
        type="button"
        className={mergeModifiers('ryx-carousel__dot', index === current && 'current', hasMore && 'more')}
        aria-label={nameOf(index)}
        aria-current={index === current}
        onClick={() => onShow(index)}
      />
    )
  })
}
