import { useEffect, useEffectEvent } from 'react'
import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { useForm } from './useForm'

/** Sends a form also when Enter is pressed on the keyboard of the screen, unless something stands before it. */
export function useKeyboardEnter(formName: string, isInFront = true) {
  const isEnter = useSelector((state: RootState) => state.virtualKeyboard.isEnter)
  const { handleSubmit } = useForm(formName)
  const submit = useEffectEvent(() => void (isInFront && handleSubmit()()))
  useEffect(() => {
    if (isEnter) submit()
  }, [isEnter])
}
