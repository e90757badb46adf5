import { handle } from '@/core/store/slice'
import { getIn, setIn } from '@/core/utils/paths'
import { getStringValue, isEmpty } from '@/core/utils/values'
import type { Form } from '@/forms/state/declareForm'
import { changingForm, type FormState, type FormValues, formActions } from '@/forms/state/formSlice'
import type { PaymentValues } from './pageState'

type Name<Values> = keyof Values & string

/** Each field with those that are found by it, which may have such fields of their own. */
type Companions<Values> = { readonly [Owner in Name<Values>]?: readonly Name<Values>[] }

/** What a field's value has brought. It returns with that value. */
interface Waiting {
  readonly of: string
  readonly values: FormValues
}

declare module '@/forms/state/formSlice' {
  interface FormState {
    /** By the field that the customer is correcting. */
    readonly waiting?: Readonly<Record<string, Waiting | undefined>>
  }
}

/** A number is the same with and without the signs between its groups. */
const plain = (value: unknown) => getStringValue(value).replace(/[^\p{L}\p{N}]/gu, '')

function emptyLike(value: unknown) {
  if (Array.isArray(value)) return []
  return typeof value === 'boolean' ? false : ''
}

/** What was typed is noted with its text, since something else may have been filled in over it. */
export const isTyped = (values: object, name: string): boolean => {
  const value = getIn(values, name)
  return Boolean(value) && value === getIn(values, `typed.${name}`)
}

/**
 * What the customer has typed for a template or a past payment, as the `typed` of the form that it fills: they open it to
 * pay the same recipient, so these fields stay when a number is corrected.
 */
export const typedBefore = (values: object, names: readonly string[]): FormValues =>
  Object.fromEntries(names.map(name => [name, getStringValue(getIn(values, name))]))

const emptied = (values: object, names: readonly string[]): FormValues =>
  Object.fromEntries(
    names.filter(name => !isEmpty(getIn(values, name))).map(name => [name, emptyLike(getIn(values, name))]),
  )

/**
 * Says which fields of a payment came with another one: the recipient's name and bank with the account. Whatever the
 * bank, a list or a template has filled in leaves when its owner changes, and returns if the customer only corrects a
 * slip. What they have typed stays until they pick another recipient. Only typing is noted, so a page may fill in these
 * fields without a word about it.
 */
export function cameWith<Values extends PaymentValues>(
  form: Form<Values>,
  companions: Companions<Values>,
  /** A list fills these in and nobody can type into them. */
  onlyPicked: readonly Name<Values>[] = [],
) {
  const companionsOf = (owner: string): readonly string[] => Reflect.get(companions, owner) ?? []
  const allOf = (owner: string): readonly string[] =>
    companionsOf(owner).flatMap(companion => [companion, ...allOf(companion)])
  const owners = Object.keys(companions)
  const isFollowed = (field: string) =>
    [...owners, ...owners.flatMap(companionsOf)].includes(field) && !onlyPicked.some(name => name === field)

  /** Empties what leaves when the owner's value changes. */
  function emptiedWith(values: object, owner: string): FormValues {
    const leaving = companionsOf(owner).filter(companion => !isTyped(values, companion))
    return emptied(
      values,
      leaving.flatMap(companion => [companion, ...allOf(companion)]),
    )
  }

  /** Of what has left with the owner's value, all that nothing else has taken the place of. */
  function returning(values: object, owner: string, waiting: FormValues): FormValues {
    const free = companionsOf(owner).filter(name => name in waiting && isEmpty(getIn(values, name)))
    return Object.assign({}, ...free.map(name => ({ [name]: waiting[name], ...returning(values, name, waiting) })))
  }

  function afterTyping(record: FormState, field: string): FormState {
    const { values = {}, secretFields = [], former } = record
    // A page that follows a value at once reports it before the field does, and has filled in what belongs to it.
    if (isTyped(values, field)) return record
    const emptiedFields = emptiedWith(values, field)
    const next = { ...values, ...emptiedFields }
    // A secret has no copy, so it always leaves.
    if (secretFields.includes(field)) return { ...record, values: next }

    const names = Object.keys(emptiedFields)
    const waiting =
      names.length > 0 && former?.field === field
        ? { of: plain(former.value), values: Object.fromEntries(names.map(name => [name, getIn(values, name)])) }
        : record.waiting?.[field]
    const isBack = waiting !== undefined && waiting.of === plain(values[field])
    return {
      ...record,
      waiting: { ...record.waiting, [field]: waiting },
      values: setIn(
        { ...next, ...(isBack && returning(next, field, waiting.values)) },
        `typed.${field}`,
        values[field],
      ),
    }
  }

  handle('form', formActions.change, (forms, changed) =>
    changed.form === form.name && isFollowed(changed.field)
      ? changingForm(record => afterTyping(record, changed.field))(forms, changed)
      : forms,
  )

  return {
    /** What changes when the owner was changed by an action, not by the customer's hand. */
    leaving: (values: Partial<Values>, owner: Name<Values>) => emptiedWith(values, owner) as Partial<Values>,

    /** What changes when another recipient was picked: all that came with the last one leaves, typed or not. */
    replaced(values: Partial<Values>, owner: Name<Values>, picked: Partial<Values>): Partial<Values> {
      const names = allOf(owner)
      const typed = Object.entries(values.typed ?? {}).filter(([name]) => name !== owner && !names.includes(name))
      return { ...(emptied(values, names) as Partial<Values>), typed: Object.fromEntries(typed), ...picked }
    },
  }
}
