import type { ReactNode } from 'react'
import { Button, type ButtonProps } from '../button/Button'
import { ModalTitle } from './AnimatedModal'
import { ModalContainer } from './ModalContainer'

interface DialogModalProps {
  readonly open: boolean
  readonly onClose: () => void
  readonly title?: ReactNode
  readonly children: ReactNode
}

/** A window with a title, some words or fields and `ModalButtons`. */
export const DialogModal = ({ open, onClose, title, children }: DialogModalProps) => (
  <ModalContainer isOpen={open} onRequestClose={onClose}>
    {title && <ModalTitle>{title}</ModalTitle>}
    {children}
  </ModalContainer>
)

/** The actions of a window. They stay visible while its content scrolls. */
export const ModalButtons = ({ children }: { readonly children: ReactNode }) => (
  <div className="ryx-modal__footer">{children}</div>
)

export const BUTTON_COLORS = { blue: 'blue', red: 'red' } as const

interface ModalButtonProps extends Pick<ButtonProps, 'onClick' | 'type' | 'children'> {
  readonly color?: (typeof BUTTON_COLORS)[keyof typeof BUTTON_COLORS]
  /** Looks disabled and still takes clicks. */
  readonly disabled?: boolean
}

export const ModalButton = ({ color = BUTTON_COLORS.blue, disabled = false, ...button }: ModalButtonProps) => (
  <Button {...button} classDisabled={disabled} classModifiers={[color, 'modal']} />
)
