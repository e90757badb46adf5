import { compareAmounts, parseAmount } from '@/core/money'
import { command, declareSlice } from '@/core/store/slice'
import { joinPath, setIn } from '@/core/utils/paths'
import type { RequisiteGroup } from '@/forms/requisites/descriptors'
import { isRepeatable, kindOf } from '@/forms/requisites/descriptors'
import { filterValuesByVersions } from '@/forms/requisites/versions'
import { declareForm } from '@/forms/state/declareForm'
import type { FormValues } from '@/forms/state/formSlice'
import { roundMoney } from '@/i18n/money/amounts'
import type { CreditProgram } from '../programs/creditPrograms'
import { clampToRange, conditionIn } from '../programs/creditPrograms'
import { programSettings } from '../programs/programFilters'

export interface CreditRequestState {
  readonly step: number
}

/** The form also holds the values of each group of the questionnaire, under the group's id. */
export interface CreditRequestValues {
  readonly program: string | null
  /** The currency's numeric code. */
  readonly currency: string | null
  readonly amount: string
  readonly term: string
  /** Rate and payment type are set by the program. */
  readonly rate: string
  readonly paymentType: string | null
  readonly offerSwitcher: boolean
  /** The id of the program whose conditions the values were fitted to. */
  readonly fittedTo: string
}

export const creditRequestForm = declareForm<CreditRequestValues>('OpenNewCreditRequestPage', { keeps: 'draft' })

export const creditRequestActions = {
  ...declareSlice('credits.creditRequest', 'CREDIT_REQUEST.', {
    setStep: (_, step: number) => ({ step }),
    pickProgram: (_, _program: CreditProgram) => ({ step: 0 }),
    clearProgram: () => ({ step: 0 }),
  }),
  pickCurrency: command<CreditProgram>('CREDIT_REQUEST.PICK_CURRENCY'),
}

/**
 * The values that have to change to fit the program's conditions in their currency. Without such conditions, in the
 * program's first currency.
 */
export function clampCreditRequestValues(
  values: Partial<CreditRequestValues>,
  program: CreditProgram,
): Partial<CreditRequestValues> {
  const { conditions = [] } = program
  if (conditions.length === 0) return {}
  const currency = (conditionIn(conditions, values.currency) ?? conditions[0])?.currency?.code ?? null
  const { amountRange, termRange, rateRange, paymentTypes } = programSettings([program], { currency })
  const amount = parseAmount(clampToRange(values.amount, amountRange))
  return {
    currency,
    amount: amount && roundMoney(amount),
    term: clampToRange(values.term, termRange)?.toString(),
    rate: rateRange.min?.toString() ?? values.rate,
    paymentType: paymentTypes.find(type => type === values.paymentType) ?? paymentTypes[0] ?? null,
  }
}

/** Clears the consent to the insurance, which only the customer may give. */
const withoutInsurance = (values: FormValues, groups: readonly RequisiteGroup[]) =>
  groups
    .filter(group => !isRepeatable(group))
    .flatMap(({ id, requisites }) =>
      (requisites ?? [])
        .filter(one => kindOf(one) === 'boolean' && one.extId === 'consentInsurance')
        .map(one => joinPath(id, one.id)),
    )
    .reduce((next, field) => setIn(next, field, false), values)

const mainFields = ['program', 'currency', 'amount', 'term', 'paymentType', 'fittedTo']

creditRequestForm.handleRecord(creditRequestActions.pickProgram, (record, program) => {
  const { requisiteGroups = [] } = program
  const known = Array.isArray(record.versions) ? record.versions : []
  const { values, versions } = filterValuesByVersions(record.values, known, mainFields, requisiteGroups)
  return { ...record, versions, fields: {}, values: withoutInsurance(values, requisiteGroups) }
})
/** The program is loaded again at each visit. What the customer has typed since the first one stays as it is. */
creditRequestForm.handle(creditRequestActions.pickProgram, (values, program) => {
  const fitted = clampCreditRequestValues(values, program)
  const isFitted = values.fittedTo === program.id && values.currency === fitted.currency
  const keepsAmount = isFitted && (!program.amount || program.flexibleAmount)
  const keepsTerm = isFitted && (!program.duration || program.flexibleTerm)
  return {
    ...fitted,
    ...(keepsAmount && { amount: values.amount }),
    ...(keepsTerm && { term: values.term }),
    fittedTo: program.id,
  }
})
/** A sum that doesn't fit into the new currency was meant in the old one, so the least takes its place. */
creditRequestForm.handle(creditRequestActions.pickCurrency, (values, program) => {
  const clamped = clampCreditRequestValues(values, program)
  const isFitting = compareAmounts(clamped.amount, parseAmount(values.amount)) === 0
  return isFitting ? clamped : clampCreditRequestValues({ ...values, amount: undefined }, program)
})
creditRequestForm.handleRecord(creditRequestActions.clearProgram, record => ({
  ...record,
  fields: {},
  values: {},
  versions: [],
}))
