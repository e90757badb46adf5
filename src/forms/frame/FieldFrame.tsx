import { type ReactElement, type ReactNode, useId, useMemo } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { QuestionMark } from '@/ui/popup/QuestionMark'
import { SafeHtml } from '@/ui/SafeHtml'
import { OutsideLink } from '@/ui/text/OutsideLink'
import type { FieldMeta } from '../state/useField'
import { FieldTiesContext } from './fieldTies'
import './FieldFrame.css'

/** One tip, or several; one with arguments stands in a list of its own: `[['key', 5]]`. */
type Tips = TextKey | ReactElement | readonly TextLike[] | null | undefined | false

/** What forms say about a field. */
export interface FieldTexts {
  readonly labelText?: TextLike
  /** Draws the star. */
  readonly required?: boolean | undefined
  /** What the question mark beside the label tells. */
  readonly labelHint?: ReactNode
  readonly labelButton?: { readonly text: TextLike; readonly onClick: () => void } | undefined
  /** A document that belongs to the label. */
  readonly supplementaryLink?: { readonly url: string; readonly text: TextKey } | undefined
  readonly tipText?: Tips
  /** Shown only while the field has the focus. */
  readonly activeTipText?: Tips
  /** A tip with the server's markup. */
  readonly unsafeTip?: string | null | undefined
  /** Shows an error at once, not only when the field has been left. */
  readonly validateOnChange?: boolean | undefined
  /** `plain` draws no border: for switches, files and whatever has a look of its own. */
  readonly classModifiers?: Modifier
}

interface FieldFrameProps extends FieldTexts {
  readonly id?: string | undefined
  /** The input's id, where it isn't the one that the frame gives it. */
  readonly labelHtmlFor?: string | undefined
  readonly labelClassModifiers?: Modifier
  readonly meta?: Partial<FieldMeta> | undefined
  /** The field holds a value. */
  readonly isDirt?: boolean
  readonly errorAboveInput?: boolean
  readonly footer?: ReactNode
  readonly children?: ReactNode
}

const isList = (tips: Tips): tips is readonly TextLike[] => Array.isArray(tips)
const tipsOf = (tips: Tips): readonly TextLike[] => (isList(tips) ? tips : [tips]).filter(Boolean)

type LabelProps = Pick<
  FieldFrameProps,
  'labelText' | 'labelClassModifiers' | 'labelHint' | 'labelButton' | 'supplementaryLink'
> & { readonly htmlFor: string; readonly star: ReactNode }

function Label({
  labelText,
  labelClassModifiers,
  labelHint,
  labelButton,
  supplementaryLink,
  htmlFor,
  star,
}: LabelProps) {
  const label = (
    <label className={mergeModifiers('ryx-form__header', labelClassModifiers)} htmlFor={htmlFor}>
      <span>{localize.textPropsPrepare(labelText)}</span>
      {star}
    </label>
  )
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
}

/** What every field stands in: its label, the input, and below it what is wrong or worth knowing. */
export function FieldFrame({
  id,
  labelText,
  labelHtmlFor,
  required = false,
  meta = {},
  isDirt = false,
  validateOnChange = false,
  errorAboveInput = false,
  classModifiers,
  tipText,
  activeTipText,
  unsafeTip,
  footer,
  children,
  ...label
}: FieldFrameProps) {
  const ownId = useId()
  const inputId = labelHtmlFor ?? `${ownId}input`
  const { error, touched = false, active = false } = meta
  const isWrong = error !== undefined && (touched || validateOnChange)
  const tips = [...(active ? tipsOf(activeTipText) : []), ...tipsOf(tipText)]

  const described = [isWrong && error && `${ownId}error`, (tips.length > 0 || unsafeTip) && `${ownId}tips`]
  const describedBy = described.filter(Boolean).join(' ') || undefined
  const ties = useMemo(
    () => ({
      id: inputId,
      'aria-describedby': describedBy,
      'aria-invalid': isWrong || undefined,
      'aria-required': required || undefined,
    }),
    [inputId, describedBy, isWrong, required],
  )

  const errorList = isWrong && error && (
    <ul id={`${ownId}error`} className="ryx-form__errors">
      <li className="ryx-form__error">{localize.textPropsPrepare(error)}</li>
    </ul>
  )
  const star = required && (
    <span className={mergeModifiers('ryx-form__star', !(isWrong && !isDirt) && 'valid')} aria-hidden="true" />
  )
  const modifiers = mergeModifiers('ryx-form__row', classModifiers, isDirt && 'dirt', isWrong && 'error')

  return (
    <div id={id} className={mergeClasses(modifiers, active && 'active')}>
      <div className="ryx-form__box">
        {labelText && <Label {...label} labelText={labelText} htmlFor={inputId} star={star} />}
        {errorAboveInput && errorList}
        <FieldTiesContext value={ties}>{children}</FieldTiesContext>
      </div>
      {!errorAboveInput && errorList}
      {(tips.length > 0 || unsafeTip) && (
        <ul id={`${ownId}tips`} className="ryx-form__tips">
          {tips.map((tip, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a tip has nothing else to be known by
            <li key={index} className="ryx-form__tip">
              {localize.textPropsPrepare(tip)}
            </li>
          ))}
          {unsafeTip && (
            <li className="ryx-form__tip">
              <SafeHtml html={unsafeTip} as="span" />
            </li>
          )}
        </ul>
      )}
      {footer}
    </div>
  )
}
