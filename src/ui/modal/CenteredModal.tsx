/*
 * Adapts `ModalContainer` to a fixed centred look; `open` is required, so the owner keeps the
 * state and the shared window stays untouched.
 */
import type { ReactNode } from 'react'
import { ModalContainer } from './ModalContainer'

interface CenteredModalProps {
  readonly open: boolean
  readonly onClose: () => void
  readonly children: ReactNode
}

/** A small window with centred text. */
export const CenteredModal = ({ open, onClose, children }: CenteredModalProps) => (
  <ModalContainer isOpen={open} onRequestClose={onClose} classModifiers="centered">
    {children}
  </ModalContainer>
)
