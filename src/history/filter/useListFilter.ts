import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { getState } from '@/core/store/store'
import { isEqual } from '@/core/utils/values'
import { declareForm, type Form } from '@/forms/state/declareForm'
import { hasReturned } from '@/platform/browserSteps'
import { leftFilter } from './leftFilters'

export interface ListFilter<Values extends object> {
  /** The fields in the filter's window. */
  readonly form: Form<Values>
  /** What was chosen in the list that was left last. */
  readonly memory: ReturnType<typeof leftFilter<Values>>
}

export const declareListFilter = <Values extends object>(name: string): ListFilter<Values> => ({
  form: declareForm<Values>(name),
  memory: leftFilter<Values>(name),
})

interface FilterOptions<Values> {
  /** The filter with which the list opens. */
  readonly start: Values
  /** What remains when the customer undoes the filter, if that isn't the `start`. */
  readonly cleared?: Values
  /** Names the list, where several have this filter. */
  readonly place?: string
  /** Whether the list is shown again as it was left. Without it: if the customer has gone back to its page. */
  readonly isReturn?: boolean
}

/** The filter of a list as it stands. */
export interface AppliedFilter<Values extends object> {
  readonly form: Form<Values>
  readonly applied: Values
  readonly apply: (values: Values) => void
  readonly clear: () => void
  /** Something is chosen that can be undone. */
  readonly isOn: boolean
  /** The customer has come back to the list. */
  readonly isKept: boolean
  /** The filter's window is open. */
  readonly isOpen: boolean
  readonly setOpen: (isOpen: boolean) => void
}

const isSame = (one: unknown, other: unknown) => isEqual(one, other, { deep: true })

/** What differs from the start. The usual period is left out, since by the customer's return its days may be others. */
const differences = <Values extends object>(values: Values, start: Values) =>
  Object.fromEntries(
    Object.entries(values).filter(([name, value]) => !isSame(value, Reflect.get(start, name))),
  ) as Partial<Values>

/** The applied filter of a list. It begins anew whenever the list opens, unless the customer goes back to it. */
export function useListFilter<Values extends object>(
  filter: ListFilter<Values>,
  options: FilterOptions<Values>,
): AppliedFilter<Values> {
  const { place, isReturn = hasReturned() } = options
  const [start] = useState(options.start)
  const [kept] = useState(() => (isReturn ? filter.memory.chosenIn(place) : undefined))
  const [applied, apply] = useState<Values>({ ...start, ...kept })
  const [isOpen, setOpen] = useState(false)
  const cleared = options.cleared ?? start

  const leave = useEffectEvent(() => {
    // After a sign-out nothing is kept for the next customer.
    if (getState().app.userIsAuthorized) filter.memory.keep(place, differences(applied, start))
  })
  useLayoutEffect(() => () => leave(), [])
  return {
    form: filter.form,
    applied,
    apply,
    clear: () => apply(cleared),
    isOn: !isSame(applied, cleared),
    isKept: kept !== undefined,
    isOpen,
    setOpen,
  }
}
