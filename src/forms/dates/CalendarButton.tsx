/*
 * Draws a button that toggles a calendar, in a modal sheet on narrow pages and in a popup beside
 * the field on wide ones. The calendar is built only while `isOpen` is true, so its inner state
 * starts afresh at each opening. It can be closed in two ways: `close` also returns the focus to
 * the button, while leaving the popup with the focus only hides it.
 */
import {
  type ComponentPropsWithoutRef,
  type FocusEvent,
  type ReactNode,
  type RefObject,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { useIsNarrow } from '@/core/store/hooks'
import { useTranslator } from '@/i18n/localize'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { Popup } from '@/ui/popup/Popup'
import { placeBeside } from './placeBeside'
import './CalendarButton.css'

interface CalendarButtonProps extends Omit<ComponentPropsWithoutRef<'button'>, 'type' | 'onClick'> {
  /** Drawn while it is open. */
  readonly calendar: (close: () => void) => ReactNode
}

interface CalendarPopupProps {
  readonly opener: RefObject<HTMLElement | null>
  /**
   * Must not move the focus, which has already reached another control by then.
   */
  readonly onLeave: () => void
  readonly children: ReactNode
}

function CalendarPopup({ opener, onLeave, children }: CalendarPopupProps) {
  const translate = useTranslator()
  const panel = useRef<HTMLDivElement>(null)
  // A layout effect places the panel before the browser paints, so it isn't seen in a wrong spot
  // first. Outside a form box the button itself is the anchor. What `placeBeside` returns serves
  // as the effect's cleanup.
  useLayoutEffect(() => {
    const field = opener.current?.closest<HTMLElement>('.ryx-form__box') ?? opener.current
    if (panel.current && field) return placeBeside(panel.current, field)
  }, [opener])

  const leave = ({ relatedTarget, currentTarget }: FocusEvent) => {
    // `relatedTarget` is null when the focus goes to no element, for instance when the window
    // loses it, and the calendar then stays open.
    if (relatedTarget instanceof Node && !currentTarget.contains(relatedTarget)) onLeave()
  }
  return (
    <div
      ref={panel}
      role="dialog"
      aria-label={translate('components/datePicker/calendar')}
      className="ryx-calendar"
      // What is pressed between the days leaves the focus in here.
      tabIndex={-1}
      onBlur={leave}
    >
      {children}
    </div>
  )
}

/** Opens a calendar: in a sheet on narrow pages, beside the field on wide ones. */
export function CalendarButton({ calendar, ...button }: CalendarButtonProps) {
  const translate = useTranslator()
  const isMobile = useIsNarrow()
  const [isOpen, setOpen] = useState(false)
  const opener = useRef<HTMLButtonElement>(null)

  const close = () => {
    setOpen(false)
    // The calendar that held the focus is about to go, so the focus returns to the button, without
    // scrolling the page.
    opener.current?.focus({ preventScroll: true })
  }

  return (
    <>
      <button
        {...button}
        ref={opener}
        type="button"
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      />
      {isMobile ? (
        <ModalContainer isOpen={isOpen} onRequestClose={close} label={translate('components/datePicker/calendar')}>
          {isOpen && calendar(close)}
        </ModalContainer>
      ) : (
        <Popup value={isOpen} onChange={close} hideOnEsc hideOnOutsideClick placeInParent>
          <CalendarPopup opener={opener} onLeave={() => setOpen(false)}>
            {isOpen && calendar(close)}
          </CalendarPopup>
        </Popup>
      )}
    </>
  )
}
