/*
 * Lets the user choose a period in a modal window, either from a list of presets or through two
 * date fields. The fields write straight into the surrounding form, and the selector reads the
 * same stored values back to show the period. Opening is tracked here unless the caller passes
 * `opened`, which then takes precedence. A preset ends in onPick and onClose, while the date
 * fields end in a submit that the caller may take over.
 */
import { type FormEvent, type ReactNode, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { readDay } from '@/i18n/dates/days'
import { localize, type TextLike, useTranslator } from '@/i18n/localize'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { FieldFrame } from '../frame/FieldFrame'
import { useFieldTies } from '../frame/fieldTies'
import { anyField } from '../state/declareForm'
import { useFormPlace } from '../state/formPlace'
import { showDay } from './dateTexts'
import { LabeledField, type LabeledFieldProps } from './LabeledField'
import './InputDate.css'
import './PeriodPicker.css'

interface PeriodItem {
  readonly id: string
  readonly name?: string
}

/** Where the title of a preset period is read. */
interface PeriodItemsMap<Item> {
  readonly title?: keyof Item | ((item: Item) => ReactNode) | undefined
  /** Without a `title`: the item's `name` is a key of the dictionary. */
  readonly titleLocResKey?: string | undefined
}

interface PeriodPickerProps<Item extends PeriodItem> {
  readonly showButton?: boolean
  /** Draws a field that shows the period instead of the button. */
  readonly labelText?: TextLike
  /** Set if the caller opens and closes the picker. */
  readonly opened?: boolean | undefined
  readonly onToggle?: () => void
  readonly onClose?: () => void
  readonly onAfterSubmit?: () => void
  readonly onSubmit?: ((event: FormEvent) => void) | undefined
  readonly onChangeDateStart?: LabeledFieldProps['onChange']
  readonly onChangeDateEnd?: LabeledFieldProps['onChange']
  readonly invalid?: boolean
  readonly customErrors?: readonly TextLike[] | undefined
  /** Shows the preset periods first. */
  readonly hasPeriodBtnModal?: boolean
  readonly items?: readonly Item[]
  readonly itemsMap?: PeriodItemsMap<Item>
  readonly onPick?: (id: Item['id']) => void
}

/**
 * A function wins over a field name, and a field name over the dictionary. A null or undefined
 * field gives an empty text, while 0 is shown as "0". With neither a title nor titleLocResKey the
 * result is false, which React draws as nothing.
 */
function titleOf<Item extends PeriodItem>(item: Item, { title, titleLocResKey }: PeriodItemsMap<Item>): ReactNode {
  if (typeof title === 'function') return title(item)
  if (title === undefined) return titleLocResKey !== undefined && item.name && localize.serverKey(item.name)
  return String(item[title] ?? '')
}

/**
 * Both ends must be readable days, otherwise the text is empty and the selector shows its prompt
 * instead. A start of "2026-12-01 00:00:00" with an empty end therefore shows nothing of the
 * start. Values that are not strings count as unreadable, and so does a form that has no values
 * yet.
 */
function shownPeriod({ dateStart, dateEnd }: Readonly<Record<string, unknown>> = {}): string {
  const days = [dateStart, dateEnd].map(date => (typeof date === 'string' ? readDay(date) : undefined))
  return days.every(day => day !== undefined) ? days.map(day => showDay(day)).join(' - ') : ''
}

interface PeriodSelectorProps {
  readonly period: string
  readonly onClick: () => void
}

function PeriodSelector({ period, onClick }: PeriodSelectorProps) {
  // The id comes from the FieldFrame around the button. Both the button and the value's text
  // derive their ids from it, so without one the description is left out as well.
  const { id } = useFieldTies()
  return (
    <button
      type="button"
      className={mergeModifiers('ryx-input-date__val', !period && 'empty')}
      aria-haspopup="dialog"
      aria-describedby={id && `${id}value`}
      id={id}
      onClick={onClick}
    >
      <span id={id && `${id}value`}>{period || localize('history/transactions/selectPeriod')}</span>
      <ChevronDownIcon className="ryx-input-date__icon ryx-period__arrow" />
    </button>
  )
}

/** Chooses the period of a history: one of the presets, or the fields `dateStart` and `dateEnd` of the form around. */
export function PeriodPicker<Item extends PeriodItem>({
  showButton = false,
  labelText,
  opened,
  onToggle,
  onClose,
  onAfterSubmit,
  onSubmit,
  onChangeDateStart,
  onChangeDateEnd,
  invalid = false,
  customErrors = [],
  hasPeriodBtnModal = false,
  items = [],
  itemsMap = {},
  onPick,
}: PeriodPickerProps<Item>) {
  const translate = useTranslator()
  const { form } = useFormPlace()
  const formValues = useSelector(state => form.read(state)?.values)
  const [isOpen, setOpen] = useState(false)
  // The prop gives just the first state here; hide reads it again, so a changed prop takes effect
  // after the next closing.
  const [showsPresets, showPresets] = useState(hasPeriodBtnModal)

  // The own state flips even when the caller controls the window, but `opened ?? isOpen` ignores
  // it then. Such a caller has to change `opened` in onToggle, or nothing opens.
  const toggle = () => {
    onToggle?.()
    setOpen(!isOpen)
  }
  // Going back to the presets here makes the next opening start with them, even if the user had
  // moved on to the date fields. It does not call onClose, so submit can use it without reporting
  // a dismissal.
  const hide = () => {
    setOpen(false)
    showPresets(hasPeriodBtnModal)
  }
  const close = () => {
    hide()
    onClose?.()
  }
  const submit = (event: FormEvent) => {
    event.preventDefault()
    // Otherwise the page's form around this one would be sent too.
    event.stopPropagation()
    // An onSubmit takes over completely: neither hide nor onAfterSubmit runs after it, so closing
    // the window is up to the caller. Without it the dates are already in the form state, and
    // closing is all that is left to do.
    if (onSubmit) return onSubmit(event)
    hide()
    onAfterSubmit?.()
  }

  const presets = (
    <>
      <ModalTitle>{localize('history/transactions/selectPeriod')}</ModalTitle>
      <ul className="ryx-period__items">
        {items.map(item => (
          <li key={item.id}>
            <button
              type="button"
              className="ryx-period__item"
              onClick={() => {
                // The choice is reported before the window closes, so the caller hears onPick and
                // then onClose. The form is not submitted on this path, and onAfterSubmit does not
                // run.
                onPick?.(item.id)
                close()
              }}
            >
              {titleOf(item, itemsMap)}
            </button>
          </li>
        ))}
        <li>
          <button type="button" className="ryx-period__item" onClick={() => showPresets(false)}>
            {localize('history/transactions/setPeriod')}
          </button>
        </li>
      </ul>
    </>
  )

  // A period is judged when it is whole.
  const isWhole = Boolean(formValues?.dateStart && formValues.dateEnd)
  const dates = (
    <form noValidate autoComplete="off" className="ryx-period" onSubmit={submit}>
      <ModalTitle>{localize('history/title/datePeriod')}</ModalTitle>
      <div className="ryx-period__dates">
        <LabeledField
          name={anyField('dateStart')}
          labelText="history/dateFrom"
          validateOnChange={isWhole}
          onChange={onChangeDateStart}
        />
        <LabeledField
          name={anyField('dateEnd')}
          labelText="history/dateTo"
          validateOnChange={isWhole}
          onChange={onChangeDateEnd}
        />
      </div>
      {customErrors.length > 0 && (
        <ul className="ryx-form__errors" role="alert">
          {customErrors.map((error, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an error has no id
            <li key={index} className="ryx-form__error">
              {localize.textPropsPrepare(error)}
            </li>
          ))}
        </ul>
      )}
      <ModalButtons>
        <Button type="submit" disabled={invalid} text={localize('common/apply')} />
      </ModalButtons>
    </form>
  )

  return (
    <>
      {labelText ? (
        <FieldFrame labelText={labelText}>
          <PeriodSelector period={shownPeriod(formValues)} onClick={toggle} />
        </FieldFrame>
      ) : (
        showButton && (
          <Button
            classModifiers={['mobile', 'period']}
            aria-haspopup="dialog"
            aria-label={translate('history/transactions/selectPeriod')}
            onClick={toggle}
          >
            <CalendarIcon />
          </Button>
        )
      )}
      <ModalContainer isOpen={opened ?? isOpen} onRequestClose={close} baseHeight={300}>
        {showsPresets ? presets : dates}
      </ModalContainer>
    </>
  )
}
