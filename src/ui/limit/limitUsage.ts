import { type Amount, compareAmounts, subtractAmounts } from '@/core/money'

/** The bank's figures of one limit. Despite their names, the two "rests" say what has been spent. */
export interface LimitRest {
  readonly summ?: Amount
  readonly operationCount?: Amount
  readonly amountRest?: Amount
  readonly operationCountRest?: Amount
}

export interface LimitFigures {
  readonly rest?: LimitRest | undefined
  readonly maxValue?: Amount | undefined
  /** The used amount, if the caller knows it. */
  readonly curValue?: Amount | undefined
  /** False for a number of operations. */
  readonly isMoney?: boolean | undefined
  /** The bar shows what is left, not what is used. */
  readonly reverseDirection?: boolean
  /** The maximum comes from `rest`. */
  readonly useExternalRests?: boolean | undefined
  /** Rounds up to whole numbers. */
  readonly roundValue?: boolean
}

const isAboveZero = (amount: Amount | undefined): amount is Amount => compareAmounts(amount, 0) > 0

export function computeLimitUsage(figures: LimitFigures) {
  const { rest = {}, maxValue = 0, curValue, isMoney = true, reverseDirection = true } = figures
  const restMaximum = isMoney ? rest.summ : rest.operationCount
  const restSpent = isMoney ? rest.amountRest : rest.operationCountRest
  const maximum = (figures.useExternalRests ? restMaximum : undefined) ?? maxValue
  const spent = isAboveZero(curValue) ? curValue : (restSpent ?? 0)
  const left = compareAmounts(maximum, spent) > 0 ? subtractAmounts(maximum, spent) : 0
  const shown = (amount: Amount) => (figures.roundValue ? Math.ceil(Number(amount)) : amount)

  const maximumValue = shown(maximum)
  const value = shown(reverseDirection ? left : spent)
  const share = Number(isAboveZero(curValue) ? curValue : value) / Number(maximumValue)
  return {
    maximumValue,
    value,
    spent: shown(spent),
    isActive: restSpent !== undefined,
    hasLimit: curValue !== undefined && curValue !== '' && isAboveZero(maxValue),
    percentage: Number.isFinite(share) ? Math.min(share * 100, 100) : 0,
  }
}
