import type { KeyboardEvent, MouseEvent, ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { CloseIcon } from '@/icons/controls/CloseIcon'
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
  readonly picture?: ReactNode
  readonly isEmpty: boolean
  /** Shows what is chosen. */
  readonly children: ReactNode
}

/** The closed field of a picker. The whole frame around it can be tapped. */
export function PickerButton({ pickerId, input, isOpen, onOpen, picture, isEmpty, children }: PickerButtonProps) {
  const ties = useFieldTies()
  const openByKey = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowDown' && event.key !== 'ArrowUp') return
    event.preventDefault()
    onOpen?.()
  }
  return (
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
      onKeyDown={openByKey}
      onFocus={input?.onFocus}
      // The list belongs to the field: moving the focus into it doesn't leave the field.
      onBlur={() => !isPickerOpen(pickerId) && input?.onBlur?.()}
    >
      {picture && <span className="ryx-pick__picture">{picture}</span>}
      <span className="ryx-pick__words">{children}</span>
      {onOpen && <ChevronDownIcon className="ryx-pick__arrow" />}
    </button>
  )
}

/** Has to follow a `PickerButton`, which gets the focus: this button disappears when the choice is cleared. */
export function PickerClearButton({ label, onClear }: { readonly label: string; readonly onClear: () => void }) {
  const clear = ({ currentTarget: { previousElementSibling: picker } }: MouseEvent) => {
    if (picker instanceof HTMLElement) picker.focus()
    onClear()
  }
  return (
    <button type="button" className="ryx-pick__clear" aria-label={label} onClick={clear}>
      <CloseIcon width={20} />
    </button>
  )
}
