import type { ReactNode } from 'react'
import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import type { Modifier } from '@/core/utils/classNames'
import { modalActions } from '@/platform/modal/modalSlice'
import { ModalWithFixedHeader } from './ModalWithFixedHeader'

interface ModalFrameProps {
  /** One of the frame ids of `modalActionTypes`. */
  readonly id: string
  readonly classModifiers?: Modifier
  readonly children: ReactNode
}

/** A window that any code opens with `modalActions.openShell(id)`. */
export function ModalFrame({ id, classModifiers, children }: ModalFrameProps) {
  const frame = useSelector(({ modal }: RootState) => modal.shell[id])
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
