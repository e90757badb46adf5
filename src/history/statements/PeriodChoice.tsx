/*
 * Offers two chips for the kind of statement and reports the choice as a boolean. It keeps no
 * state: the parent passes the choice back through `isMini`.
 */
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import type { StatementKind } from './statementKinds'
import { offersMini } from './statementPeriod'

interface PeriodChoiceProps {
  readonly kind: StatementKind | undefined
  readonly isMini: boolean
  readonly onPick: (isMini: boolean) => void
}

/**
 * `as const` keeps the codes as literal types, so the compiler can check the comparison with
 * 'mini'.
 */
const choices = [
  { code: 'period', label: <Text k="transactions/customPeriod" /> },
  { code: 'mini', label: <Text k="transactions/mini/statement" /> },
] as const

/** Chooses between the statement of a period and the mini statement. Left out where there is no mini statement. */
export function PeriodChoice({ kind, isMini, onPick }: PeriodChoiceProps) {
  const translate = useTranslator()
  const isOffered = useSelector(state => offersMini(state, kind))
  // Must stay below the hooks, which have to run on every render.
  if (!isOffered) return null
  return (
    <Chips
      aria-label={translate('transactions/cardPeriod')}
      items={choices}
      value={isMini ? 'mini' : 'period'}
      onPick={({ code }) => onPick(code === 'mini')}
    />
  )
}
