import { useEffect, useEffectEvent, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { pickerActions } from '@/ui/picker/pickerSlice'

interface PickerEvents {
  readonly onOpen?: (() => void) | undefined
  readonly onClose?: (() => void) | undefined
}

export const isPickerOpen = (id: string): boolean => getState().picker[id]?.opened === true

/** Whether the picker with this id is open, and what opens and closes it. Any other code may do so too. */
export function usePicker(id: string, { onOpen, onClose }: PickerEvents) {
  const isOpen = useSelector(({ picker }) => picker[id]?.opened === true)
  const wasOpen = useRef(false)
  const report = useEffectEvent(() => (isOpen ? onOpen?.() : onClose?.()))
  useEffect(() => {
    if (wasOpen.current === isOpen) return
    wasOpen.current = isOpen
    report()
  }, [isOpen])
  return {
    isOpen,
    open: () => void pickerActions.open(id),
    // Also called while the window is already closing.
    close: () => void (isPickerOpen(id) && pickerActions.close(id)),
  }
}
