import { type ClipboardEvent, type DragEvent, type InputHTMLAttributes, type ReactNode, use, useMemo } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import { maskChars } from '@/i18n/masks/slots'
import { popupService } from '@/platform/dialogs/popupService'
import { RefusalContext, useFieldTies } from '../frame/fieldTies'
import { type CharsFilter, filterRules, type Misfit, maskRules, type TextRules } from '../typing/textRules'
import { useTextEditing } from '../typing/useTextEditing'
import './input.css'

export interface MaskedInputProps extends Omit<InputHTMLAttributes<Element>, 'value' | 'onChange'> {
  readonly value?: string | null | undefined
  readonly onChange?: ((value: string) => void) | undefined
  /** A template of `maskTemplates`. The value holds its fixed characters too. */
  readonly mask?: string | undefined
  /** Capitals in the mask are fixed characters; otherwise they are read as small letters. */
  readonly keepsMaskCase?: boolean | undefined
  /** Fills the free places of the mask. */
  readonly maskChar?: string | undefined
  readonly alwaysShowMask?: boolean | undefined
  /** Has to accept the whole text; used if there is no mask. */
  readonly charsFilter?: CharsFilter | undefined
  /** Whether a pasted text that the field can't hold stays in it. Its owner then has to say what is wrong. */
  readonly misfit?: Misfit | undefined
  /** An area that grows with its text; it has no mask. */
  readonly multiline?: boolean | undefined
  /** Personal data that is shown masked: it can't be copied. */
  readonly sensitiveData?: boolean | undefined
  /** Used instead of a mask or a filter. */
  readonly rules?: TextRules | undefined
  /** Draws the text itself, under an element whose own text can't be seen. */
  readonly drawText?: ((text: string) => ReactNode) | undefined
}

function refuseCopying(event: ClipboardEvent) {
  event.preventDefault()
  popupService.showAlert({ title: 'popup/error', text: 'app/copyError' })
}

const hasOnlyDigits = (mask: string) => ![...mask].some(slot => Object.hasOwn(maskChars, slot) && !/[9n]/.test(slot))

/** A line holds a name, a number, an address or a login, of which a keyboard would make a common word. */
const lineAttributes = { autoCorrect: 'off', spellCheck: false } satisfies InputHTMLAttributes<Element>

/** Switches off the keyboard's suggestions, which never fit a mask. */
const maskAttributes = (mask: string): InputHTMLAttributes<Element> => ({
  autoComplete: 'off',
  autoCapitalize: 'off',
  inputMode: hasOnlyDigits(mask) ? 'numeric' : undefined,
})

/**
 * Password managers fill in and save every element of the type "password", whatever its `autoComplete` says: a code, a
 * PIN or a provider's password is therefore a text that can't be read.
 */
const secretAttributes = {
  type: 'text',
  autoCapitalize: 'off',
} satisfies InputHTMLAttributes<Element>

/** The element of every text field: it keeps the caret and the undo also where the typed text is rewritten. */
export function MaskedInput({
  value,
  onChange,
  mask: givenMask,
  keepsMaskCase = false,
  maskChar,
  alwaysShowMask,
  charsFilter,
  maxLength,
  misfit,
  multiline = false,
  sensitiveData = false,
  rules: ownRules,
  drawText,
  className,
  ...attributes
}: MaskedInputProps) {
  const ties = useFieldTies()
  const mask = keepsMaskCase ? givenMask : givenMask?.toLowerCase()
  const isMasked = Boolean(mask) && !multiline
  const filter = isMasked ? undefined : charsFilter
  const rules = useMemo(() => {
    if (ownRules) return ownRules
    if (mask && isMasked) return maskRules(mask, { placeholder: maskChar, isAlwaysShown: alwaysShowMask, misfit })
    // The browser's own limit would cut a pasted text without a word.
    return filterRules({ filter, maxLength, misfit })
  }, [ownRules, isMasked, mask, maskChar, alwaysShowMask, filter, maxLength, misfit])
  const isSecret = attributes.type === 'password' && !attributes.autoComplete?.endsWith('-password')
  const { text, element } = useTextEditing(value ?? '', rules, onChange, use(RefusalContext))

  const props: InputHTMLAttributes<Element> = {
    ...ties,
    ...(!multiline && lineAttributes),
    ...(mask && maskAttributes(mask)),
    ...attributes,
    ...(isSecret && secretAttributes),
    className: mergeClasses(
      'ryx-form__inp',
      multiline && 'ryx-form__inp--area',
      isSecret && 'ryx-form__inp--secret',
      className,
    ),
    onChange: element.onChange,
    onCompositionEnd: element.onCompositionEnd,
    onFocus: event => {
      element.onFocus()
      attributes.onFocus?.(event)
    },
    onBlur: event => {
      element.onBlur()
      attributes.onBlur?.(event)
    },
    onKeyDown: event => {
      element.onKeyDown(event)
      attributes.onKeyDown?.(event)
    },
  }
  // The rows count only in older browsers, where it can't grow with its text.
  if (multiline) return <textarea rows={3} {...props} ref={element.ref} />
  const copying = (sensitiveData || isSecret) && {
    onCopy: refuseCopying,
    onCut: refuseCopying,
    // Dropped into another field, it could be read there.
    onDragStart: (event: DragEvent) => event.preventDefault(),
  }
  return (
    <>
      {drawText?.(text)}
      <input {...props} {...copying} ref={element.ref} />
    </>
  )
}
