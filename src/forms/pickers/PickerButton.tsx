import type { KeyboardEvent, ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { ClearButton } from '../fields/ClearButton'
import { labelIdOf, useFieldTies } from '../frame/fieldTies'
import type { FieldInput } from '../state/useField'
import { isPickerOpen } from './usePicker'
import './PickerButton.css'

interface PickerButtonProps {
  readonly pickerId: string
  /** From the form's field, if the picker belongs to a form. */
  readonly input?: Partial<Pick<FieldInput, 'name' | 'onFocus' | 'onBlur'>>
  readonly isOpen: boolean
  /** Undefined if there is nothing to choose. */
  readonly onOpen: (() => void) | undefined
  /** Undefined if nothing is chosen, or if the choice can't be taken back. */
  readonly onClear?: (() => void) | undefined
  readonly clearText?: TextKey | undefined
  readonly picture?: ReactNode
  readonly isEmpty: boolean
  /** Shows what is chosen. */
  readonly children: ReactNode
}

/** The closed field of a picker. The whole frame around it can be tapped. */
export function PickerButton(props: PickerButtonProps) {
  const { pickerId, input, isOpen, onOpen, onClear, clearText, picture, isEmpty, children } = props
  const ties = useFieldTies()
  const followKey = (event: KeyboardEvent) => {
    const isOpening = event.key === 'ArrowDown' || event.key === 'ArrowUp'
    const isClearing = event.key === 'Delete' || event.key === 'Backspace'
    if (!isOpening && !isClearing) return
    event.preventDefault()
    if (isOpening) onOpen?.()
    else onClear?.()
  }
  return (
    <>
      <button
        {...ties}
        type="button"
        role="combobox"
        name={input?.name}
        aria-labelledby={labelIdOf(ties.id)}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        aria-readonly={!onOpen || undefined}
        className={mergeModifiers('ryx-pick', isEmpty && 'empty', !onOpen && 'fixed')}
        onClick={onOpen}
        onKeyDown={followKey}
        onFocus={input?.onFocus}
        // The list belongs to the field: moving the focus into it doesn't leave the field.
        onBlur={() => !isPickerOpen(pickerId) && input?.onBlur?.()}
      >
        {picture && <span className="ryx-pick__picture">{picture}</span>}
        <span className="ryx-pick__words">{children}</span>
        {onOpen && <ChevronDownIcon className="ryx-pick__arrow" />}
      </button>
      {onClear && <ClearButton className="ryx-pick__clear" text={clearText} onClear={onClear} />}
    </>
  )
}
