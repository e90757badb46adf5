/*
 * Draws a period as two date inputs and joins the changed end with the other one as last drawn, so
 * that the form keeps both under a single field id.
 */
import { isRecord } from '@/core/utils/paths'
import { ArrowRightIcon } from '@/icons/controls/ArrowRightIcon'
import { InputDate } from '../../dates/InputDate'
import { FieldFrame } from '../../frame/FieldFrame'
import { asText } from '../../state/useField'
import type { ControlProps } from './control'

/** A period, `{ from, to }`; a change of either end reports both. */
export function DateRangeInput({ field: { id, value, readOnly, disabled }, frame, change }: ControlProps) {
  // Spreading false adds nothing, so a value that isn't a record becomes an empty period, and a
  // missing end becomes an empty string.
  const range = { from: '', to: '', ...(isRecord(value) && value) }
  // The first input takes the field's id, to which the label points; the second needs one of its
  // own.
  const end = (name: 'from' | 'to') => (
    <InputDate
      readOnly={readOnly}
      disabled={disabled}
      id={name === 'from' ? id : `${id}_to`}
      withInput={false}
      value={asText(range[name])}
      onChange={date => change?.({ ...range, [name]: date })}
    />
  )
  return (
    <FieldFrame {...frame} labelHtmlFor={id} isDirt={Boolean(range.from || range.to)}>
      <div className="ryx-pay-period__select-period dateRange">
        {end('from')}
        <ArrowRightIcon width={16} />
        {end('to')}
      </div>
    </FieldFrame>
  )
}
