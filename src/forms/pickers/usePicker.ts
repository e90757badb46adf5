import { useEffect, useEffectEvent, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { pickerActions } from '@/ui/picker/pickerSlice'

interface PickerEvents {
  readonly onOpen?: (() => void) | undefined
  readonly onClose?: (() => void) | undefined
}

export const isPickerOpen = (id: string): boolean => getState().picker[id]?.opened === true

/** Whether the picker of the given id is open. Any code may open and close it. */
export function usePicker(id: string, { onOpen, onClose }: PickerEvents) {
  const isOpen = useSelector(({ picker }) => picker[id]?.opened === true)
  const wasOpen = useRef(false)
  const tell = useEffectEvent(() => (isOpen ? onOpen?.() : onClose?.()))
  useEffect(() => {
    if (wasOpen.current === isOpen) return
    wasOpen.current = isOpen
    tell()
  }, [isOpen])
  return {
    isOpen,
    open: () => void pickerActions.open(id),
    // Also called when the window is already on its way out.
    close: () => void (isPickerOpen(id) && pickerActions.close(id)),
  }
}
