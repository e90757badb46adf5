/*
 * Shows currencies as chips and reports the picked one to the owner. The row keeps no choice of
 * its own, so the owner has to pass the picked code back as `value`.
 */
import { useTranslator } from '@/i18n/localize'
import { currencyCodes } from '@/i18n/money/currencyList'
import { Chips } from '@/ui/chips/Chips'

export interface CurrencyChoice {
  /** The numeric code. */
  readonly code: string | number
  readonly label: string
  readonly fractDigits?: number
}

export interface CurrencyChoiceRowProps {
  readonly id?: string
  readonly value?: string | number | null | undefined
  /** The rouble alone if they are left out. */
  readonly items?: readonly CurrencyChoice[] | undefined
  /**
   * The second argument wraps the row's current props, so a handler can read the value from before
   * the pick.
   */
  readonly onChange?: (
    code: string | number,
    component: { readonly props: CurrencyChoiceRowProps },
    entry: CurrencyChoice,
  ) => void
}

/** The currencies in which an amount may be given. */
export function CurrencyChoiceRow(props: CurrencyChoiceRowProps) {
  const translate = useTranslator()
  // Built while rendering because its label needs the translator.
  const rouble: CurrencyChoice = {
    code: currencyCodes.currCodeLegacy,
    label: translate(currencyCodes.currencyLabel).toLowerCase(),
  }
  return (
    <Chips
      items={props.items ?? [rouble]}
      value={props.value}
      onPick={entry => props.onChange?.(entry.code, { props }, entry)}
      aria-label={translate('common/currency')}
    />
  )
}
