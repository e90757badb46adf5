/*
 * Turns the bank's tax questionnaire into form fields and the form's values back into answers.
 * withFields describes the questions as fields, mapInitialValues takes the form's first values
 * from them, and withAnswers writes the edited values back for sending. firstWrongPage checks the
 * same values across all pages. Answers to dependent questions are kept apart from the others,
 * under depReq and the parent's id, and count only while the parent's answer asks for them.
 */
import { getIn, isRecord } from '@/core/utils/paths'
import { isEmpty } from '@/core/utils/values'
import { type DynamicFieldDescriptor, dependentsOf } from '@/forms/requisites/descriptors'
import { checkOf } from '@/forms/requisites/rules'
import type { FormValues } from '@/forms/state/formSlice'
import { dayjs } from '@/i18n/dates/dayjs'
import { ApiDMYFormat, DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'

export interface FatcaQuestion {
  readonly id: string
  readonly extId?: string
  readonly text?: string
  readonly type?: string
  readonly multiple?: boolean
  readonly required?: boolean
  readonly regularExpression?: string
  readonly placeHolder?: string
  readonly maxLength?: number
  readonly options?: readonly { readonly value: string; readonly selected?: boolean }[]
  readonly childs?: readonly FatcaQuestion[]
  /** For a dependent question: the answers to its parent with which it is asked. */
  readonly showOptions?: readonly { readonly value: unknown }[]
  readonly answer?: unknown
}

/**
 * Both bases declare childs, so it is dropped from each and declared anew: the dependents of a
 * field are fields too.
 */
export interface FatcaField extends Omit<FatcaQuestion, 'childs'>, Omit<DynamicFieldDescriptor, 'childs'> {
  readonly visible: true
  readonly childs: readonly FatcaField[]
}

export interface Fatca<Question = FatcaQuestion> {
  readonly description?: string
  /** The page at which the person stopped. */
  readonly currentPage?: number
  /** True once it was sent from its last page. */
  readonly passed?: boolean
  readonly pages?: readonly { readonly title?: string; readonly questions?: readonly Question[] }[]
}

export const fatcaMaskChar = '_'

const addressParts = 'postalCode country region district settlementType settlementName street building apartment'

function typeOf({ type, regularExpression, multiple }: FatcaQuestion) {
  if (type === 'STRING') return regularExpression ? 'regexpr' : 'text'
  if (type === 'RADIO_GROUP') return multiple ? 'multiselect' : 'radio'
  return type === 'ADDRESS' ? 'text' : type
}

/**
 * Gives the answer in the form that the field can show. Address parts are joined in the order of
 * addressParts, and empty ones are skipped so that no stray commas remain.
 */
function shownAnswerOf({ type, answer }: FatcaQuestion): unknown {
  if (type === 'ADDRESS' && isRecord(answer)) {
    const parts = addressParts.split(' ').map(part => answer[part])
    return parts.filter(Boolean).join(', ')
  }
  if (type !== 'DATE' || typeof answer !== 'string') return answer
  // Parsing is strict, so text in another format is kept as it came. A valid 01.02.2015 becomes an
  // ISO text with the local offset, which sentAnswerOf turns back.
  const day = dayjs(answer, DATE_ONLY_FORMAT, true)
  return day.isValid() ? day.format() : answer
}

const fieldOf = (question: FatcaQuestion): FatcaField => ({
  ...question,
  visible: true,
  name: question.text,
  type: typeOf(question),
  answer: shownAnswerOf(question),
  valueList: (question.options ?? []).map(({ value }) => ({ code: value, label: value, visible: true })),
  mandatory: question.required,
  regExpr: question.regularExpression,
  childs: (question.childs ?? []).map(fieldOf),
  value: question.options?.find(({ selected }) => selected)?.value,
  showOptions: question.showOptions ?? [],
  comment: question.placeHolder,
  maxLen: question.maxLength,
})

/**
 * Missing pages or questions become empty lists, so callers can go through the result without
 * checks. Everything else on the questionnaire and its pages is kept.
 */
const mapQuestions = <From, To>(fatca: Fatca<From>, change: (question: From) => To): Fatca<To> => ({
  ...fatca,
  pages: (fatca.pages ?? []).map(page => ({ ...page, questions: (page.questions ?? []).map(change) })),
})

/** The questionnaire with its questions described as fields. */
export const withFields = (fatca: Fatca) => mapQuestions(fatca, fieldOf)

export const questionsOf = <Question>({ pages = [] }: Fatca<Question>) =>
  pages.flatMap(({ questions = [] }) => questions)

const answersOf = (fields: readonly FatcaField[]) =>
  Object.fromEntries(fields.filter(({ answer }) => !isEmpty(answer)).map(({ id, answer }) => [id, answer]))

/**
 * Empty answers are left out, while each question gets an entry in depReq, if only an empty one.
 * Question 11 with its dependent 12 gives { 11: 'Да', depReq: { 11: { 12: 'Армения' } } }.
 */
export function mapInitialValues(fatca: Fatca<FatcaField>): FormValues {
  const fields = questionsOf(fatca)
  return { ...answersOf(fields), depReq: Object.fromEntries(fields.map(({ id, childs }) => [id, answersOf(childs)])) }
}

/**
 * The parent's answer may be one value or, for a multiple choice, a list; flat() treats both
 * alike, and one match is enough. A dependent question without showOptions is not asked.
 */
const isAsked = ({ showOptions = [] }: FatcaField, parentAnswer: unknown) =>
  showOptions.some(({ value }) => [parentAnswer].flat().includes(value))

const childValue = (values: FormValues, parent: FatcaField, child: FatcaField) =>
  getIn(values, `${dependentsOf(parent.id)}.${child.id}`)

/** A date is sent as the day that was typed, whatever time zone its text names. */
export function sentAnswerOf({ type }: FatcaQuestion, value: unknown): unknown {
  // An unanswered question is sent as an empty string, not as null or undefined.
  if (type !== 'DATE' || typeof value !== 'string') return value ?? ''
  // The first ten characters are the day itself: 2015-02-01T00:00:00+12:00 gives 2015-02-01 and is
  // sent as 01.02.2015. Parsing the whole text could move it to 31 January. Text that is no such
  // day is sent unchanged.
  const day = dayjs(value.slice(0, 10), ApiDMYFormat, true)
  return day.isValid() ? day.format(DATE_ONLY_FORMAT) : value
}

/**
 * The answer to a dependent question that is no longer asked is sent empty, though the form's
 * values still hold it.
 */
export const withAnswers = (fatca: Fatca<FatcaField>, values: FormValues) =>
  mapQuestions(fatca, field => ({
    ...field,
    answer: sentAnswerOf(field, values[field.id]),
    childs: field.childs.map(child => ({
      ...child,
      answer: isAsked(child, values[field.id]) ? sentAnswerOf(child, childValue(values, field, child)) : '',
    })),
  }))

/** The form checks only the page on screen, so this checks all of them. Gives -1 when all are right. */
export function firstWrongPage({ pages = [] }: Fatca<FatcaField>, values: FormValues): number {
  const fails = (field: FatcaField, value: unknown) => checkOf(field, 2, fatcaMaskChar)(value, values) !== undefined
  // A dependent question counts only while it is asked. Otherwise a mandatory one that is not on
  // screen would keep the questionnaire from being sent.
  const isWrong = (field: FatcaField) =>
    fails(field, values[field.id]) ||
    field.childs.some(child => isAsked(child, values[field.id]) && fails(child, childValue(values, field, child)))
  // The index counts from 0, as goToStep expects. A page without questions is never wrong.
  return pages.findIndex(({ questions }) => questions?.some(isWrong))
}
