import {
  type ComponentProps,
  type CSSProperties,
  createContext,
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
} from 'react'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { useTranslator } from '@/i18n/startText'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { staysOpen } from '@/platform/layers'
import type { WindowLook } from '@/platform/modal/windows'
import { Layer } from '../layers/Layer'
import { dragToClose } from './dragToClose'
import './AnimatedModal.css'

export interface AnimatedModalProps {
  /** Called when the customer closes it: by the cross, a tap beside it, a pull, Escape or the phone's back key. */
  readonly closeAction: (event: object) => void
  readonly children: ReactNode
  /** Names what is shown: when it changes, the content begins at its top again. */
  readonly page?: string | undefined
  /** Names the window for screen readers if it has no `ModalTitle`. */
  readonly label?: string | undefined
  /** Shown above the content; doesn't scroll with it. */
  readonly header?: ReactNode
  readonly classModifiers?: WindowLook
  /** The distance between the screen's top and a sheet, in pixels. Without it the sheet is as high as its content. */
  readonly toY?: number | undefined
  /** The least height of a sheet. */
  readonly baseHeight?: number | undefined
  readonly hideBar?: boolean
  readonly unDraggable?: boolean
  /** A cross in place of the bar, and no closing by a pull. */
  readonly showCloseButton?: boolean
  readonly hiddenCloseButton?: boolean
  /** Closes by its own buttons only. */
  readonly stays?: boolean
  readonly hidden?: boolean
}

/** Also tells one window from another, and from the page. */
export const TitleId = createContext<string | undefined>(undefined)

/** The heading of a window, which is also its name for screen readers. */
export const ModalTitle = ({ className, ...heading }: ComponentProps<'h2'>) => (
  <h2 {...heading} id={use(TitleId)} className={mergeClasses('ryx-modal__title', className)} />
)

const inPixels = (length: number | undefined) => (length === undefined ? undefined : `${length}px`)

/** A sheet from below on narrow pages, a centred window on wide ones. It is open while it is drawn. */
export function AnimatedModal({
  closeAction,
  children,
  page,
  label,
  header,
  classModifiers,
  toY,
  baseHeight,
  hideBar = false,
  unDraggable = false,
  showCloseButton = false,
  hiddenCloseButton = false,
  stays = false,
  hidden = false,
}: AnimatedModalProps) {
  const translate = useTranslator()
  const titleId = useId()
  const panel = useRef<HTMLElement>(null)
  const close = (event: object) => (stays ? staysOpen : closeAction(event))
  const pullDown = useEffectEvent(closeAction)
  const isDraggable = !unDraggable && !showCloseButton && !stays

  useEffect(() => {
    if (isDraggable && panel.current) return dragToClose(panel.current, event => pullDown(event))
  }, [isDraggable])

  const heights = { '--to-y': inPixels(toY || undefined), '--base-height': inPixels(baseHeight) } as CSSProperties
  const modifiers = [toY ? 'placed' : '', showCloseButton && 'with-cross']
  return (
    <Layer onDismiss={close} hidden={hidden}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape does the same */}
      <div className="ryx-fade" onClick={close} />
      <section
        ref={panel}
        role="dialog"
        aria-modal="true"
        aria-label={label}
        aria-labelledby={label ? undefined : titleId}
        tabIndex={-1}
        data-focus-first
        className={mergeModifiers('ryx-modal', classModifiers, modifiers)}
        style={heights}
      >
        {!hideBar && !showCloseButton && !stays && (
          <button type="button" className="ryx-modal__handle" aria-label={translate('common/close')} onClick={close} />
        )}
        {!hiddenCloseButton && !stays && (
          <button
            type="button"
            className="ryx-round-button ryx-modal__close"
            aria-label={translate('common/close')}
            onClick={close}
          >
            <CloseIcon />
          </button>
        )}
        <TitleId value={titleId}>
          {header && <div className="ryx-modal__header">{header}</div>}
          <div key={page} className="ryx-modal__inner">
            {children}
          </div>
        </TitleId>
      </section>
    </Layer>
  )
}
