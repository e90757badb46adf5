/*
 * Draws the one popup held in the store and sends the customer's answer back to its handlers. The
 * cross, the cancel button and a dismissed layer all end in `onFail`, while submitting the form
 * ends in `onSuccess`. Both ways run through `answer`, which closes the popup by its id before
 * calling the handler. Typed text goes to the popup service and comes back as `popup.value`.
 */
import { type ComponentType, type FormEvent, type ReactNode, useId } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { localize, useTranslator } from '@/i18n/localize'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import type { DrawingProps } from '@/icons/drawing'
import { ProcessPicture } from '@/icons/results/ProcessPicture'
import { RejectPicture } from '@/icons/results/RejectPicture'
import { SuccessPicture } from '@/icons/results/SuccessPicture'
import { popupService } from '@/platform/dialogs/popupService'
import { type PopupState, popupActions } from '@/platform/dialogs/popupSlice'
import { Button } from '../button/Button'
import { Layer } from '../layers/Layer'
import './PopupView.css'

/**
 * An `iconType` without an entry here gives undefined, and the dialog is drawn without a picture.
 */
const pictures: Readonly<Record<string, ComponentType<DrawingProps>>> = {
  error: RejectPicture,
  success: SuccessPicture,
  process: ProcessPicture,
}

/** Callers pass keys of the dictionary, ready texts or elements. */
const shown = (text: ReactNode): ReactNode => (typeof text === 'string' && text ? localize.serverKey(text) : text)

/**
 * An array becomes one paragraph for each line, and each line is translated by itself; anything
 * else goes through `shown` as a whole.
 */
const lines = (text: ReactNode): ReactNode =>
  Array.isArray(text)
    ? text.map((line: ReactNode, number) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines have no id
        <p key={number} className="ryx-popup__text-item">
          {shown(line)}
        </p>
      ))
    : shown(text)

/** Closes first: the handler may show the next dialog. */
function answer(popup: PopupState, handler: ((popup: PopupState) => void) | null | undefined) {
  popupActions.closePopup(popup.id)
  // Passes the popup as it was last drawn, so the handler can still read its `value` after the
  // close.
  handler?.(popup)
}

/** Shows the alerts, questions and prompts of the popup service. */
export function PopupView() {
  const popup = useSelector(state => state.popup)
  // The key by id mounts a new `Dialog` for the next popup, so no element state of the last one is
  // carried over. Unlike in `AnimatedModal`, a click on the fade does nothing: the customer has to
  // answer.
  return (
    popup.isVisible && (
      <Layer isDialog subject={popup.id} onDismiss={() => answer(popup, popup.onFail)}>
        <div className="ryx-fade" />
        <Dialog key={popup.id} popup={popup} />
      </Layer>
    )
  )
}

function Dialog({ popup }: { readonly popup: PopupState }) {
  const id = useId()
  const translate = useTranslator()
  const { title, subTitle, text, input, customBody, buttonSuccess, buttonFail } = popup
  const Picture = popup.iconType && pictures[popup.iconType]

  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew. Enter in the
    // input gets here as well as the success button.
    event.preventDefault()
    answer(popup, popup.onSuccess)
  }

  // `customBody` takes the place of both the text and the input. When an input is asked for, the
  // form gives up `data-focus-first` and the input carries it instead.
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: it only keeps clicks from the elements behind
    <form
      role="alertdialog"
      aria-modal="true"
      aria-labelledby={`${id}title`}
      aria-describedby={`${id}text`}
      tabIndex={-1}
      data-focus-first={input ? undefined : true}
      className={mergeModifiers('ryx-popup', popup.classModifiers)}
      onSubmit={submit}
      onClick={popup.preventBubbling ? event => event.stopPropagation() : undefined}
    >
      <button
        type="button"
        className="ryx-round-button ryx-popup__close mobile-hide"
        aria-label={translate('common/close')}
        onClick={() => answer(popup, popup.onFail)}
      >
        <CloseIcon />
      </button>
      <div className="ryx-popup__content">
        {Picture && <Picture className="ryx-popup__icon" height={80} />}
        <h2 id={`${id}title`} className="ryx-popup__title">
          {shown(title)}
        </h2>
        {subTitle && <p className="ryx-popup__subTitle">{shown(subTitle)}</p>}
        <div id={`${id}text`} className="ryx-popup__body">
          {customBody ? customBody() : lines(text)}
        </div>
        {input && !customBody && (
          <input
            className="ryx-popup__input"
            aria-labelledby={`${id}text`}
            data-focus-first
            value={popup.value}
            onChange={event => popupService.onInput(event.target.value)}
          />
        )}
      </div>
      <div className={mergeClasses('ryx-popup__footer', popup.isVerticalButtons && 'ryx-popup__footer--vertical')}>
        {buttonSuccess && <Button type="submit">{shown(buttonSuccess)}</Button>}
        {buttonFail && (
          <Button classModifiers="popup-cancel" onClick={() => answer(popup, popup.onFail)}>
            {shown(buttonFail)}
          </Button>
        )}
      </div>
    </form>
  )
}
