import { type FocusEvent, useEffect, useEffectEvent } from 'react'
import { readAttribute } from '../../choices/attributes'
import type { FieldTexts } from '../../frame/FieldFrame'
import type { FormFieldDescription } from '../description'

/** The properties that `FormElement` passes to every control. */
export interface ControlProps {
  readonly field: FormFieldDescription
  /** The label, the star, the errors and the hints, for the control's `FieldFrame`. */
  readonly frame: Pick<FieldTexts, 'labelText' | 'required' | 'tipText' | 'errors'>
  /** Undefined if the field can't be changed. */
  readonly change: ((value: unknown) => void) | undefined
  readonly leave: (event: FocusEvent) => void
}

/** Picks the only item of a choice after the field is drawn. */
export function useOnlyItem({ field: { items, value, attributeValue = 'value' }, change }: ControlProps) {
  const [first, second] = items ?? []
  const only = first && !second ? readAttribute(first, attributeValue) : undefined
  const report = useEffectEvent(() => change?.(only))
  useEffect(() => {
    if (only !== undefined && only !== value) report()
  }, [only, value])
}
