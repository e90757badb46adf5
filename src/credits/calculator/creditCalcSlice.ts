import type { Amount } from '@/core/money'
import { creditPaymentTypes } from '@/core/serverValues'
import { command, declareSlice } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import type { CreditProgram } from '../programs/creditPrograms'
import { programSettings } from '../programs/programFilters'
import { creditsState } from '../startingState'

declare module '@/core/data/configs' {
  interface Configs {
    readonly creditCalcInfo?: {
      /** True for the bank's own calculator. Otherwise an external one at `url`, in a frame or behind a link. */
      readonly useRetailService?: boolean
      readonly useFrame?: boolean
      readonly url?: string
      readonly frameTitle?: string
    }
  }
}

export interface CreditCalcValues {
  readonly creditType: string | null
  readonly currency: string | null
  readonly amount: number
  readonly term: number
  readonly date: string | null
  readonly paymentType: string | null
}

/** The payments of one program. Each list has one entry for each payment. */
export interface CreditCalcResult {
  readonly productId: string
  readonly currency?: CurrencyRecord
  /** The id under which the bank keeps the calculation for printing and mailing. */
  readonly storedDataId: string
  readonly payDates: readonly string[]
  readonly pays: readonly Amount[]
  readonly bodyPays: readonly Amount[]
  readonly percents: readonly Amount[]
}

export interface CreditCalcState {
  readonly diagramList: readonly CreditCalcResult[]
}

export const creditCalcForm = declareForm<CreditCalcValues>('CreditCalcForm', { keeps: 'draft' })

export const creditCalcActions = {
  ...declareSlice('credits.creditCalc', 'CREDIT_CALC.', {
    setResult: (_, diagramList: CreditCalcState['diagramList']) => ({ diagramList }),
    clearResult: () => creditsState.credits.creditCalc,
  }),
  /** Sets the form to the smallest values that the programs of its kind of credit and its currency allow. */
  setCorrectFormValues: command<readonly CreditProgram[]>('CREDIT_CALC.SET_CORRECT_FORM_VALUES'),
}

export function defaultCreditCalcValues(
  values: Partial<CreditCalcValues>,
  programs: readonly CreditProgram[],
): Partial<CreditCalcValues> {
  const { currencies } = programSettings(programs, values)
  const currency = (currencies.find(({ code }) => code === values.currency) ?? currencies[0])?.code
  const { amountRange, termRange, paymentTypes } = programSettings(programs, { ...values, currency })
  const paymentType = paymentTypes.find(type => type === creditPaymentTypes.DIFFERENTIATED) ?? paymentTypes[0] ?? null
  return { currency, amount: amountRange.min, term: termRange.min, paymentType }
}

creditCalcForm.handle(creditCalcActions.setCorrectFormValues, defaultCreditCalcValues)
