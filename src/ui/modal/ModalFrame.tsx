/*
 * Ties one entry of `modal.shell` to a window: `visible` opens it, and a close request goes back
 * to the slice under the same id. Leaving the page while it is open closes the entry too.
 */
import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { modalActions } from '@/platform/modal/modalSlice'
import type { AnimatedModalProps } from './AnimatedModal'
import { ModalWithFixedHeader } from './ModalWithFixedHeader'

interface ModalFrameProps {
  /** One of `modalShellIds`. */
  readonly id: string
  readonly classModifiers?: AnimatedModalProps['classModifiers']
  readonly children: ReactNode
}

/** A window that any code opens with `modalActions.openShell(id)`. */
export function ModalFrame({ id, classModifiers, children }: ModalFrameProps) {
  const frame = useSelector(({ modal }) => modal.shell[id])
  // `shell` also holds a plain boolean `visible` beside its entries, so only an object counts as a
  // frame.
  return (
    typeof frame === 'object' && (
      <ModalWithFixedHeader
        isOpen={frame.visible}
        classModifiers={classModifiers}
        onRequestClose={() => modalActions.closeShell(id)}
      >
        {children}
      </ModalWithFixedHeader>
    )
  )
}
