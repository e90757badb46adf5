/*
 * Adapts a server-described field to `SelectProduct`: the form keeps the value, the picker reports
 * a new id through `change`, and the frame is styled by whether something is chosen. A field
 * without `change` is read-only.
 */
import type { ControlProps } from '@/forms/builder/controls/control'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { asText } from '@/forms/state/useField'
import { SelectProduct } from './SelectProduct'

/** The control of a server-described field that asks which product to pay from. */
export function DescribedProduct({ field: { id, label, value, productFilter }, frame, change }: ControlProps) {
  // Compared with the empty string below, so it has to be text.
  const chosen = asText(value)
  return (
    <FieldFrame
      {...frame}
      labelHtmlFor={id}
      isDirt={chosen !== ''}
      classModifiers={['picker', chosen !== '' && 'pictured']}
    >
      <SelectProduct
        id={id}
        value={chosen}
        filter={productFilter}
        label={label ? <span>{label}</span> : undefined}
        readOnly={!change}
        onChange={change}
      />
    </FieldFrame>
  )
}
