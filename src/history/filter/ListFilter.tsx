/*
 * Puts a row of chips, a sentence about the current filter and a modal window inside one form. The
 * form starts from `filter.applied` and takes it over again when it changes, so a choice made
 * outside the window reaches the fields too. Edits in the window stay a draft until submit merges
 * them into the applied values through `filter.apply`. The words and the cross describe what is
 * applied, not the draft.
 */
import { type FormEvent, type ReactNode, useId } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { BoundForm } from '@/forms/state/BoundForm'
import type { FormErrors } from '@/forms/state/formSlice'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { FilterIcon } from '@/icons/controls/FilterIcon'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { sentenceOf } from './filterWords'
import type { AppliedFilter } from './useListFilter'
import './filters.css'

interface FilterSectionProps {
  readonly title: TextKey
  /** `labelId` names the fields for screen readers. */
  readonly children: ReactNode | ((labelId: string) => ReactNode)
}

/**
 * Children given as a function receive the id of the heading, so that they can point
 * `aria-labelledby` at it. Plain children are drawn as they are and get no such link.
 */
export function FilterSection({ title, children }: FilterSectionProps) {
  const id = useId()
  return (
    <section>
      <h3 id={id}>
        <Text k={title} />
      </h3>
      {typeof children === 'function' ? children(id) : children}
    </section>
  )
}

interface ListFilterProps<Values extends object> {
  readonly filter: AppliedFilter<Values>
  /** What the list is narrowed to, each choice in words: "за неделю". */
  readonly words: readonly (string | undefined)[]
  /**
   * `NoInfer` leaves it to `filter` to settle `Values`; the parameter of this function is checked
   * against that type and cannot widen it.
   */
  validate?(values: NoInfer<Partial<Values>>): FormErrors
  /** The choices that are used most, beside the button that opens the filter. */
  readonly quickChoices?: ReactNode
  /** The sections of the filter's window. */
  readonly children: ReactNode
}

/**
 * There are three ways out, and each calls `close` last: submit applies the draft, the clear
 * button drops the applied filter, and a dismissal resets the draft.
 */
function FilterWindow<Values extends object>({
  filter,
  children,
}: Pick<ListFilterProps<Values>, 'filter' | 'children'>) {
  const { handleSubmit, reset } = useForm(filter.form)
  const close = () => filter.setOpen(false)
  const submit = (event: FormEvent) => {
    // Otherwise the form around the window would be sent too.
    event.stopPropagation()
    // `handleSubmit` takes the callback and returns the actual event handler, which is called at
    // once with this event.
    void handleSubmit(values => {
      // The form's values win, and what the form does not hold is carried over: applied {a: 1, b:
      // 2} with values {b: 3} gives {a: 1, b: 3}. A key that is present but undefined would still
      // overwrite the applied one.
      filter.apply({ ...filter.applied, ...values })
      close()
    })(event)
  }
  return (
    <ModalContainer
      isOpen={filter.isOpen}
      onRequestClose={() => {
        // The form wraps the whole bar and outlives the window, so closing alone would leave
        // abandoned choices in the fields for the next opening.
        reset()
        close()
      }}
    >
      <ModalTitle>
        <Text k="common/filter" />
      </ModalTitle>
      <form noValidate autoComplete="off" className="ryx-filter-window" onSubmit={submit}>
        {children}
        <ModalButtons>
          <SubmitButton>
            <Text k="common/apply" />
          </SubmitButton>
          {filter.isOn && (
            <Button
              classModifiers="third"
              onClick={() => {
                // Bypasses the form's submit, so an invalid draft cannot stop the filter from
                // being cleared.
                filter.clear()
                close()
              }}
            >
              <Text k="common/clear" />
            </Button>
          )}
        </ModalButtons>
      </form>
    </ModalContainer>
  )
}

interface FilterWordsProps {
  readonly words: readonly (string | undefined)[]
  /** Absent while there is nothing to undo. */
  readonly onUndo?: (() => void) | undefined
}

/** What a list is narrowed to, and a cross that undoes it. */
export function FilterWords({ words, onUndo }: FilterWordsProps) {
  const translate = useTranslator()
  // If the words make no sentence, the whole paragraph is left out, and the cross with it, even
  // when `onUndo` is given.
  const shownWords = sentenceOf(words)
  return (
    shownWords && (
      <p className="ryx-list-filter__words">
        <span role="status">{shownWords}</span>
        {onUndo && (
          <button type="button" aria-label={translate('history/filter/undo')} onClick={onUndo}>
            <CloseIcon width={20} />
          </button>
        )}
      </p>
    )
  )
}

/** The filter above a list: closed at first, with what is on in words, and a cross that undoes it. */
export function ListFilter<Values extends object>(props: ListFilterProps<Values>) {
  // `validate` is spread into the form only when given, so the prop is absent rather than passed
  // as undefined. The cross gets `filter.clear` while the filter is on, which is the same action
  // as the clear button in the window.
  const { filter, words, validate, quickChoices, children } = props
  return (
    <BoundForm
      form={filter.form}
      className="ryx-list-filter"
      initialValues={filter.applied}
      enableReinitialize
      {...(validate && { validate })}
    >
      <div className="ryx-chips-row">
        <div className="ryx-chips">
          <button
            type="button"
            className={mergeModifiers('ryx-chips__chip', ['filter', filter.isOn && 'on'])}
            aria-haspopup="dialog"
            onClick={() => filter.setOpen(true)}
          >
            <FilterIcon width={20} />
            <span>
              <Text k="common/filter" />
            </span>
          </button>
          {quickChoices}
        </div>
      </div>
      <FilterWords words={words} onUndo={filter.isOn ? filter.clear : undefined} />
      <FilterWindow filter={filter}>{children}</FilterWindow>
    </BoundForm>
  )
}
