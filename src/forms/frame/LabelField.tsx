import { localize, type TextLike } from '@/i18n/localize'
import { FieldFrame, type FieldTexts } from './FieldFrame'

interface LabelFieldProps extends Pick<FieldTexts, 'required' | 'tipText' | 'unsafeTip'> {
  readonly labelHeading: TextLike
  readonly labelText: TextLike
  readonly id?: string
  /** The row is hidden unless this is true. */
  readonly visible?: boolean
}

/** A row of a form that can only be read. */
export function LabelField({ labelHeading, labelText, visible = false, ...frame }: LabelFieldProps) {
  return (
    visible && (
      <FieldFrame {...frame} labelText={labelHeading} classModifiers="label">
        <p className="ryx-form__text">{localize.textPropsPrepare(labelText)}</p>
      </FieldFrame>
    )
  )
}
