import { lazy, Suspense, useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { focusedField, takesOnlyDigits } from './typeIntoField'
import { virtualKeyboardActions } from './virtualKeyboardSlice'

const Keys = lazy(async () => ({ default: (await import('./Keys')).Keys }))

/** Lets customers type a password with the mouse. It closes when the focus leaves the fields that use it. */
export function VirtualKeyboard() {
  const isActive = useSelector(({ virtualKeyboard }) => virtualKeyboard.isActive)

  useEffect(() => {
    if (!isActive) return
    const follow = () => {
      const field = focusedField()
      if (field) virtualKeyboardActions.setIsNumber(takesOnlyDigits(field))
      else virtualKeyboardActions.setActive(false)
    }
    follow()
    window.addEventListener('focusin', follow)
    return () => window.removeEventListener('focusin', follow)
  }, [isActive])

  return (
    isActive && (
      <Suspense>
        <Keys />
      </Suspense>
    )
  )
}
