/*
 * Draws a field's label with its star and, beside it, whatever extras the field asks for: a
 * question mark with a hint, a text button or a link to a document. `FieldFrame` gives it the
 * input's id, from which both the `for` attribute and the label's own id are made, so other
 * elements can refer to the label.
 */
import { memo, type ReactNode } from 'react'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { QuestionMark } from '@/ui/popup/QuestionMark'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { labelIdOf } from './fieldTies'

export interface LabelTexts {
  readonly labelText?: TextLike
  /** The message of the question mark beside the label. */
  readonly labelHint?: ReactNode
  readonly labelButton?: { readonly text: TextLike; readonly onClick: () => void } | undefined
  /** A link to a document about the field. */
  readonly supplementaryLink?: { readonly url: string; readonly text: TextKey } | undefined
}

interface FieldLabelProps extends LabelTexts {
  readonly labelClassModifiers?: Modifier<never>
  readonly htmlFor: string
  /**
   * The frame passes 'wrong' only while a required field is in error and holds no value, and false
   * if the field isn't required. The star is hidden from screen readers, which get `aria-required`
   * on the input instead.
   */
  readonly star: 'valid' | 'wrong' | false
}

export const FieldLabel = memo((props: FieldLabelProps) => {
  const { labelText, labelClassModifiers, labelHint, labelButton, supplementaryLink, htmlFor, star } = props
  const label = (
    <label
      id={labelIdOf(htmlFor)}
      className={mergeModifiers('ryx-form__header', labelClassModifiers)}
      htmlFor={htmlFor}
    >
      <span>{localize.textPropsPrepare(labelText)}</span>
      {star && <span className={mergeModifiers('ryx-form__star', star)} aria-hidden="true" />}
    </label>
  )
  // Without extras the bare label is returned, with no row around it.
  if (!labelHint && !labelButton && !supplementaryLink) return label
  return (
    <div className="ryx-form__header-row">
      {label}
      {labelHint && <QuestionMark message={{ text: labelHint }} />}
      {labelButton && (
        <button type="button" className="ryx-form__header-link" onClick={labelButton.onClick}>
          {localize.textPropsPrepare(labelButton.text)}
        </button>
      )}
      {supplementaryLink && (
        <OutsideLink className="ryx-form__header-link" href={supplementaryLink.url}>
          {localize(supplementaryLink.text)}
        </OutsideLink>
      )}
    </div>
  )
})
