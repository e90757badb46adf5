import { type ReactNode, useId, useMemo, useState } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { localize } from '@/i18n/localize'
import type { FieldMeta } from '../state/useField'
import { FieldLabel, type LabelTexts } from './FieldLabel'
import { FieldTips, type Tips } from './FieldTips'
import { FieldTiesContext, RefusalContext } from './fieldTies'
import './FieldFrame.css'

/** The texts and the look of a field. */
export interface FieldTexts extends LabelTexts {
  /** Draws the star. */
  readonly required?: boolean | undefined
  readonly tipText?: Tips
  /** Shown only while the field has the focus. */
  readonly activeTipText?: Tips
  /** A tip with the server's markup. */
  readonly unsafeTip?: string | null | undefined
  /** Shows an error at once, not only when the field has been left. */
  readonly validateOnChange?: boolean | undefined
  /** The errors that the owner of a field outside of a `BoundForm` has found, as ready texts. */
  readonly errors?: readonly string[] | undefined
  /**
   * `label` is for a value that can only be read. `plain` draws no border: for switches, files and other fields with a
   * look of their own.
   */
  readonly classModifiers?: Modifier<'error' | 'grayText' | 'label' | 'picker' | 'pictured' | 'plain' | 'slider'>
}

interface FieldFrameProps extends FieldTexts {
  readonly id?: string | undefined
  /** The input's id, if it isn't the one that the frame gives it. */
  readonly labelHtmlFor?: string | undefined
  readonly labelClassModifiers?: Modifier<never>
  readonly meta?: Partial<FieldMeta> | undefined
  /** The field holds a value. */
  readonly isDirt?: boolean
  readonly errorAboveInput?: boolean
  readonly footer?: ReactNode
  readonly children?: ReactNode
}

/** The frame of every field: its label, the input, and below it the errors and tips. */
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
  errors = [],
  footer,
  children,
  ...label
}: FieldFrameProps) {
  const ownId = useId()
  const inputId = labelHtmlFor ?? `${ownId}input`
  const { error, touched = false, active = false } = meta
  const [hasRefused, setRefused] = useState(false)
  const isInvalid = errors.length > 0 || (error !== undefined && (touched || validateOnChange))
  const isWrong = isInvalid || hasRefused
  // The owner shows a refusal of the bank's as a tip.
  const isRefused = [classModifiers].flat().includes('error')
  const invalid = isInvalid ? [error && localize.textPropsPrepare(error), ...errors].filter(Boolean) : []
  const messages = hasRefused ? [localize('validator/notPasted')] : invalid
  const hasTips = Boolean(tipText || unsafeTip || (active && activeTipText))

  const described = [messages.length > 0 && `${ownId}error`, hasTips && `${ownId}tips`]
  const describedBy = described.filter(Boolean).join(' ') || undefined
  const ties = useMemo(
    () => ({
      id: inputId,
      'aria-describedby': describedBy,
      'aria-invalid': isWrong || isRefused || undefined,
      'aria-required': required || undefined,
    }),
    [inputId, describedBy, isWrong, isRefused, required],
  )

  const errorList = messages.length > 0 && (
    <ul id={`${ownId}error`} className="ryx-form__errors">
      {messages.map((message, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a message has no id
        <li key={index} className="ryx-form__error">
          {message}
        </li>
      ))}
    </ul>
  )
  const modifiers = mergeModifiers('ryx-form__row', classModifiers, isDirt && 'dirt', isWrong && 'error')

  return (
    <div id={id} className={mergeClasses(modifiers, active && 'active')}>
      <div className="ryx-form__box">
        {labelText && (
          <FieldLabel
            {...label}
            labelText={labelText}
            htmlFor={inputId}
            star={required && (isWrong && !isDirt ? 'wrong' : 'valid')}
          />
        )}
        {errorAboveInput && errorList}
        <FieldTiesContext value={ties}>
          <RefusalContext value={setRefused}>{children}</RefusalContext>
        </FieldTiesContext>
      </div>
      {!errorAboveInput && errorList}
      {hasTips && (
        <FieldTips
          id={`${ownId}tips`}
          tipText={tipText}
          activeTipText={active && activeTipText}
          unsafeTip={unsafeTip}
          isUrgent={isRefused}
        />
      )}
      {footer}
    </div>
  )
}
