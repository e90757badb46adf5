import { getFormattedAmount } from '@/i18n/money/amounts'
import type { FieldCheck } from '../state/liveForm'
import { check } from '../validation/check'
import { maxAmount, minAmount } from '../validation/validators'

/** A round step that divides the range into one or a few hundred parts: 100 000 for fifteen millions. */
export function roundStep(min: number, max: number): number {
  const part = Math.max(1, (max - min) / 100)
  const power = 10 ** Math.floor(Math.log10(part))
  return ([5, 2, 1].find(factor => factor * power <= part) ?? 1) * power
}

/** The next round value in a direction, or the bound before it. */
export function nextRound(value: number, direction: 1 | -1, min: number, max: number): number {
  const step = roundStep(min, max)
  const next = direction > 0 ? Math.floor(value / step) + 1 : Math.ceil(value / step) - 1
  return Math.min(max, Math.max(min, next * step))
}

/** Says the limits of a number that is typed: "Не больше 15 000 000 ₽". */
export function withinLimits(min: number, max: number, sign: string): FieldCheck {
  const withSign = (limit: number) => `${getFormattedAmount(limit, { softScale: true })} ${sign}`
  return check(
    { handler: minAmount, min, message: ['components/slider/atLeast', withSign(min)] },
    { handler: maxAmount, max, message: ['components/slider/atMost', withSign(max)] },
  )
}
