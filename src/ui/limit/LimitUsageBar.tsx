/*
 * Draws a spending limit as text and a bar, from figures that `computeLimitUsage` derives from the
 * same props. The caller's flags choose the parts: spent and left amounts above a bar for the
 * bank's own figures, a scale with the value over the bar, a text for a missing limit, and a total
 * at the foot. The parts are independent, so several can show at once. The component keeps no
 * state; new props are enough to redraw it.
 */
import type { ReactNode } from 'react'
import { type Amount, compareAmounts, isZero } from '@/core/money'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { MoneySum } from '../money/MoneySum'
import { computeLimitUsage, type LimitFigures } from './limitUsage'
import './LimitUsageBar.css'

interface LimitUsageBarProps extends LimitFigures {
  readonly currency?: string | undefined
  readonly showCoins?: boolean
  readonly title?: ReactNode
  readonly showTitle?: boolean
  readonly period?: string | undefined
  /** Shows the value above the end of the filled part, and the maximum after the bar. */
  readonly withCenteredValue?: boolean
  readonly showFootLabel?: boolean
  /** Shown where there is no limit. */
  readonly emptyText?: TextKey
  readonly showIfEmpty?: boolean
  readonly enabled?: boolean | undefined
  readonly classModifiers?: Modifier<'wide' | 'inlineMaxValue'>
}

/** One spending limit, and how much of it is used. */
export function LimitUsageBar(props: LimitUsageBarProps) {
  // The defaults of `isMoney` and `reverseDirection` must equal those in `computeLimitUsage`,
  // which gets the raw props and applies its own. If they differed, the bar's direction or the
  // format of the sums would not match the figures.
  const { currency = 'RUR', showCoins = true, isMoney = true, reverseDirection = true, enabled = true } = props
  const { title, showTitle, period, emptyText, showIfEmpty = true, showFootLabel = true } = props
  const { maximumValue, value, spent, isActive, hasLimit, percentage } = computeLimitUsage(props)
  if (!hasLimit && !showIfEmpty) return null

  const figure = (amount: Amount) =>
    isMoney ? <MoneySum amount={amount} currencyIso={currency} withCoins={showCoins} /> : amount
  // The width is capped at 100, so 800 used of 500 still fills the bar exactly.
  const bar = (isOff: boolean) => (
    <div className={mergeModifiers('ryx-limit__bar', [reverseDirection && 'reversed', isOff && 'off'])}>
      <div style={{ width: `${percentage}%` }} />
    </div>
  )
  // The value is left out when it would add nothing to the maximum after the bar. With a maximum
  // of 500 and nothing used, 500 is left, which is not below the maximum, so no value is shown;
  // with 200 used, 300 is shown.
  const showsValue = isMoney && enabled && !isZero(value) && compareAmounts(value, props.maxValue) < 0

  return (
    <div className={mergeModifiers('ryx-limit', props.classModifiers)}>
      {showTitle && title && <p className="ryx-limit__title">{title}</p>}
      {period && (
        <p>
          <Text k="cards/limitPeriod" /> {period}
        </p>
      )}
      {props.useExternalRests && isActive && (
        <>
          <p className="ryx-limit__line">
            <span>
              <Text k="cards/limitSpent" /> {figure(spent)}
            </span>
            <span>
              <Text k="cards/limitLeft" /> {figure(value)}
            </span>
          </p>
          {bar(false)}
        </>
      )}
      {props.withCenteredValue && hasLimit && (
        <div className="ryx-limit__scale">
          <p className="ryx-limit__value" style={{ width: `${percentage}%` }}>
            {showsValue && figure(value)}
          </p>
          {bar(!enabled)}
          <p className="ryx-limit__maximum">{isMoney && figure(maximumValue)}</p>
        </div>
      )}
      {!hasLimit && emptyText && (
        <p>
          <Text k={emptyText} />
        </p>
      )}
      {showFootLabel && (
        <p className="ryx-limit__foot">
          <Text k="cards/limitTotal" /> {figure(maximumValue)}
        </p>
      )}
    </div>
  )
}
