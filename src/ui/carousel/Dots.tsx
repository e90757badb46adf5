import { mergeModifiers } from '@/core/utils/classNames'
import './Dots.css'

interface DotsProps {
  readonly count: number
  readonly current: number
  /** Names a dot for screen readers. */
  readonly nameOf: (index: number) => string
  readonly onShow: (index: number) => void
}

/** One dot for each part of a row that is wider than the screen: marks the current part and scrolls to the others. */
export const Dots = ({ count, current, nameOf, onShow }: DotsProps) =>
  Array.from({ length: count }, (_, index) => (
    <button
      // biome-ignore lint/suspicious/noArrayIndexKey: the dots have no id
      key={index}
      type="button"
      className={mergeModifiers('ryx-carousel__dot', index === current && 'current')}
      aria-label={nameOf(index)}
      aria-current={index === current}
      onClick={() => onShow(index)}
    />
  ))
