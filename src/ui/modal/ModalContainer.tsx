import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { useSelector } from '@/core/store/hooks'
import { modalActions } from '@/platform/modal/modalSlice'
import { AnimatedModal, type AnimatedModalProps } from './AnimatedModal'

export interface ModalContainerProps extends Omit<AnimatedModalProps, 'closeAction' | 'header' | 'hidden'> {
  /** Without it this is the shared window, which is open while the slice `modal` says so. */
  readonly isOpen?: boolean | undefined
  /** Called with the event when the customer closes it, and without one when the customer leaves its page. */
  readonly onRequestClose?: ((event?: object) => void) | undefined
  /** The window of the confirmation, which hides the shared window while it is open. */
  readonly isConfirmation?: boolean
  readonly modalHeader?: (() => ReactNode) | undefined
}

/** A window with its open state kept by the owner or by the slice `modal`; as high as its content. */
export function ModalContainer({
  isOpen,
  onRequestClose,
  isConfirmation = false,
  modalHeader,
  ...window
}: ModalContainerProps) {
  const isShared = isOpen === undefined
  const isShown = useSelector(({ modal }) => isOpen ?? modal.isOpen)
  const isAskedToClose = useSelector(({ modal }) => isShared && modal.toggleClose)
  const isHidden = useSelector(({ confirmation }) => isShared && !isConfirmation && confirmation.visible)

  const close = (event?: object) => {
    if (onRequestClose) onRequestClose(event)
    else if (isShared) modalActions.closeModal()
  }

  const closeWhenAsked = useEffectEvent(() => {
    modalActions.toggleClose(false)
    close({})
  })
  useEffect(() => {
    if (isAskedToClose) closeWhenAsked()
  }, [isAskedToClose])

  const closeWithPage = useEffectEvent(() => {
    if (isShown) close()
  })
  useEffect(() => {
    // React's strict mode unmounts every component once, right after it was mounted.
    let hasStayed = false
    queueMicrotask(() => {
      hasStayed = true
    })
    return () => {
      if (hasStayed) closeWithPage()
    }
  }, [])

  return isShown && <AnimatedModal {...window} closeAction={close} header={modalHeader?.()} hidden={isHidden} />
}
