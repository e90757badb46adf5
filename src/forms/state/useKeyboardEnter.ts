import { useEffect, useEffectEvent } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { Form } from './declareForm'
import { useForm } from './useForm'

/** Sends a form when Enter is pressed on the on-screen keyboard, unless a window covers the form. */
export function useKeyboardEnter<Values extends object>(form: Form<Values>, isInFront = true) {
  const isEnter = useSelector(state => state.virtualKeyboard.isEnter)
  const { handleSubmit } = useForm(form)
  const submit = useEffectEvent(() => void (isInFront && handleSubmit()()))
  useEffect(() => {
    if (isEnter) submit()
  }, [isEnter])
}
