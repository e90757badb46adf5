import { type AriaAttributes, useCallback } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import { SearchIcon } from '@/icons/controls/SearchIcon'
import { closeKeyboard } from '@/platform/device/screen'
import { ClearButton } from './ClearButton'
import { type KeyboardInputProps, keyboardInputBase } from './keyboardInputBase'
import { MaskedInput } from './MaskedInput'
import './SearchBar.css'

export interface SearchBarProps extends KeyboardInputProps<SearchBarProps> {
  readonly value?: string | undefined
  readonly placeholderText?: TextKey
  readonly classModifiers?: Modifier<never>
  readonly autoFocus?: boolean
  /** Nothing is typed beyond it. A longer text that was pasted stays whole: a part of it would find something else. */
  readonly longestText?: number | undefined
  /** Clears more than the text, so the button shows also without a text. */
  readonly onClear?: (() => void) | undefined
  /** Ties the input to the list that it searches. */
  readonly list?: AriaAttributes & { readonly role: 'combobox' }
}

/** A field for a search. The owner keeps its text. */
export function SearchBar(props: SearchBarProps) {
  const {
    id,
    value = '',
    placeholderText = 'components/searchBar/placeholder',
    classModifiers,
    autoFocus,
    list,
  } = props
  const { readOnly, disabled, longestText = 59 } = props
  const isShort = useCallback((text: string) => text.length <= longestText, [longestText])
  const translate = useTranslator()
  const { onChange, onBlur, onKeyDown } = keyboardInputBase(props)

  const clear = () => {
    onChange?.('')
    props.onClear?.()
  }
  return (
    <div className={mergeClasses(mergeModifiers('ryx-search-block', classModifiers), !value && 'empty')}>
      <SearchIcon />
      <MaskedInput
        id={id}
        value={value}
        readOnly={readOnly}
        disabled={disabled}
        autoFocus={autoFocus}
        onChange={onChange}
        onBlur={onBlur}
        charsFilter={isShort}
        misfit="stays"
        className="ryx-search-block__input"
        placeholder={translate(placeholderText)}
        aria-label={translate(placeholderText)}
        {...list}
        autoComplete="off"
        enterKeyHint="search"
        onKeyDown={event => {
          if (event.key === 'Enter') closeKeyboard()
          onKeyDown(event)
        }}
      />
      {(value || props.onClear) && onChange && (
        <ClearButton className="ryx-search-block__clear" isTabStop={props.onClear !== undefined} onClear={clear} />
      )}
    </div>
  )
}
