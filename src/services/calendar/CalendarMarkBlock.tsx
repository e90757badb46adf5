/*
 * Shows a day's note as a button with a coloured dot, or a link that creates a note if there is
 * none. Both open the same dialog, and the presence of the note decides whether it holds MarkView
 * or the creation form. Each gets the same close function, which it calls once its request is
 * done.
 */
import { useState } from 'react'
import { useIsNarrow } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import type { Day } from '@/i18n/dates/days'
import { dateWithNameOfMonth } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { DialogModal, ModalButtons } from '@/ui/modal/DialogModal'
import { MarkCreateForm } from './MarkCreateForm'
import { type CalendarMark, deleteCalendarMark } from './marks'
import './marks.css'

/**
 * The mark's type is itself a CSS colour, such as the "#FF0F00" that the creation form sends.
 */
const Dot = ({ mark }: { readonly mark: CalendarMark }) => (
  <span className="ryx-mark__dot" style={{ color: mark.markType }} />
)

function MarkView({ mark, onClose }: { readonly mark: CalendarMark; readonly onClose: () => void }) {
  const isNarrow = useIsNarrow()
  const [isBusy, setBusy] = useState(false)
  const remove = async () => {
    // Set before the request, so that the button shows the wait. The dialog closes only after the
    // deletion has finished.
    setBusy(true)
    await deleteCalendarMark(mark.id)
    onClose()
  }
  return (
    <>
      <h3 className="ryx-mark__subject">
        <Dot mark={mark} />
        {mark.subject}
      </h3>
      <p className="ryx-mark__body">{mark.body}</p>
      <ModalButtons>
        <Button classModifiers="red" isBusy={isBusy} onClick={remove}>
          <Text k="marks/delete" />
        </Button>
        <Button classModifiers="second" visible={!isNarrow} onClick={onClose}>
          <Text k="common/close" />
        </Button>
      </ModalButtons>
    </>
  )
}

interface CalendarMarkBlockProps {
  readonly day: Day
  readonly mark: CalendarMark | undefined
  /** Shows only the note's dot. */
  readonly mini?: boolean
  /**
   * The month grid passes 0 for the chosen day and -1 for the others, which takes their notes out
   * of the Tab order. The link that creates a note ignores it.
   */
  readonly tabIndex?: number
}

/** The note of a day, or a button to make one. */
export function CalendarMarkBlock({ day, mark, mini = false, tabIndex }: CalendarMarkBlockProps) {
  const [isOpen, setOpen] = useState(false)
  const open = () => setOpen(true)
  const close = () => setOpen(false)
  // The mini view keeps the subject in the markup, because the dot has no text that could name the
  // button.
  return (
    <>
      {mark ? (
        <button type="button" className={mergeModifiers('ryx-mark', mini && 'mini')} tabIndex={tabIndex} onClick={open}>
          <Dot mark={mark} />
          <span className={mini ? 'ryx-unseen' : undefined}>{mark.subject}</span>
        </button>
      ) : (
        <StyledLink className="ryx-mark-link" onClick={open}>
          <Text k="marks/create" />
        </StyledLink>
      )}
      <DialogModal open={isOpen} title={mark ? dateWithNameOfMonth(day) : <Text k="marks/creation" />} onClose={close}>
        {mark ? <MarkView mark={mark} onClose={close} /> : <MarkCreateForm day={day} onDone={close} />}
      </DialogModal>
    </>
  )
}
