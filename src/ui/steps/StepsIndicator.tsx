/*
 * Draws a row of numbered buttons above the content of the current step. `itemAt` decides for each
 * step whether it appears as a number, as dots or not at all, and the component draws what is
 * left. Buttons of earlier steps report their index to `onClickStep`; the current and later ones
 * are disabled. With fewer than two items, the header takes the place of the row.
 */
import type { ReactNode } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import { Text } from '@/i18n/localize'
import './StepsIndicator.css'

interface StepsIndicatorProps {
  /** Counted from 0. */
  readonly step: number
  readonly countSteps: number
  /** How many steps are shown around the current one; dots replace the others. */
  readonly maxCountSteps?: number
  /** Called when the customer goes back to an earlier step. */
  readonly onClickStep?: (step: number) => void
  /** Shown where there is only one step. */
  readonly header?: ReactNode
  readonly children?: ReactNode
}

/**
 * `undefined` leaves the step out of the row.
 */
type Item = 'number' | 'dots' | undefined

/**
 * The first and last steps are always numbers. Of 5 steps at step 2 with `most` 3, the steps at
 * distance 1 equal `most - 2` and become dots: 1 … 3 … 5.
 */
function itemAt(index: number, step: number, count: number, most: number): Item {
  const last = count - 1
  const distance = Math.abs(step - index)
  // At either end there are neighbours on one side only, so the window reaches one step further:
  // at step 0 of 5, index 1 is a number and index 2 the dots, which gives 1 2 … 5.
  const isAtEnd = step === 0 || step === last
  if (index === 0 || index === last || distance < most - 2 || (isAtEnd && distance < most - 1)) return 'number'
  return distance === most - 2 || (isAtEnd && distance === most - 1) ? 'dots' : undefined
}

/** The numbered steps above a form of several pages. */
export function StepsIndicator({
  step,
  countSteps,
  maxCountSteps = 3,
  onClickStep,
  header,
  children,
}: StepsIndicatorProps) {
  // Each item keeps its original index through the filter, so dots also stand for one particular
  // step and lead to it when clicked.
  const items = Array.from({ length: countSteps }, (_, index) => ({
    index,
    kind: itemAt(index, step, countSteps, maxCountSteps),
  })).filter(({ kind }) => kind)
  return (
    <div className={mergeClasses('ryx-steps', !header && countSteps <= 1 && 'ryx-steps--without-steps')}>
      {items.length > 1 ? (
        <ol className="ryx-steps__steps-panel">
          {items.map(({ index, kind }) => (
            <li key={index}>
              <button
                type="button"
                className={mergeClasses('ryx-steps__item', {
                  'ryx-steps__item--dots': kind === 'dots',
                  active: index === step,
                  disable: index > step,
                })}
                aria-current={index === step ? 'step' : undefined}
                disabled={index >= step}
                onClick={() => onClickStep?.(index)}
              >
                {kind === 'dots' ? (
                  <span aria-hidden="true">…</span>
                ) : (
                  <>
                    <span className="ryx-steps__item__step-name">
                      <Text k="components/steps/step" />
                    </span>{' '}
                    <span className="ryx-steps__item__step-number">{index + 1}</span>
                  </>
                )}
              </button>
            </li>
          ))}
        </ol>
      ) : (
        header && <div className="ryx-steps__header">{header}</div>
      )}
      <div className="ryx-steps__body">{children}</div>
    </div>
  )
}
