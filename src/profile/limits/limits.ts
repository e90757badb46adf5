import type { Amount } from '@/core/money'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'

export type LimitType = `LIMIT_${'DAY' | 'MONTH'}_${'TRANSFER' | 'PAYMENT'}` | 'LIMIT_FREE_TRANSFER'

/** One of the bank's limits, in roubles. */
export interface LimitEntry {
  readonly limitType: LimitType
  readonly maxValue?: Amount
  /** How much of the limit has been used. */
  readonly curValue?: Amount
  readonly enabled?: boolean
  /** The limit applies to a period of `periodCount` such units. */
  readonly periodType?: keyof typeof units
  readonly periodCount?: number
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly LIMITS: { readonly limits?: readonly LimitEntry[] }
    readonly LIMITS_CONFIGS: { readonly showLimits?: boolean; readonly limitsHint?: string }
  }
}

const units = { DAY: 'day', WEEK: 'week', MONTH: 'month', YEAR: 'year' } as const

/** The footnote on the limit's settlement period; empty if it has none. */
export function periodText({ periodType, periodCount }: Partial<LimitEntry>, mark: string): string {
  const unit = periodType && units[periodType]
  if (!unit || !periodCount) return ''
  const period = localizeText(`limits/limit_period/${unit}${strEnd(periodCount, [1, 2, 3] as const)}`, periodCount)
  return localizeText('limits/limit_period', mark, period)
}
