import { mergeModifiers } from '@/core/utils/classNames'
import './Dots.css'

interface DotsProps {
  readonly count: number
  readonly current: number
  /** What screen readers call the way to a place. */
  readonly nameOf: (index: number) => string
  readonly onShow: (index: number) => void
}

/** Show where a row stands that is longer than the screen is wide, and lead to its other places. */
export const Dots = ({ count, current, nameOf, onShow }: DotsProps) =>
  Array.from({ length: count }, (_, index) => (
    <button
      // biome-ignore lint/suspicious/noArrayIndexKey: a place is known by its number only
      key={index}
      type="button"
      className={mergeModifiers('ryx-carousel__dot', index === current && 'current')}
      aria-label={nameOf(index)}
      aria-current={index === current}
      onClick={() => onShow(index)}
    />
  ))
