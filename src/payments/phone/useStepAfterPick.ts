import { useEffect, useState } from 'react'
import { unmaskPhoneNumber } from '@/i18n/masks/phones'
import { stepsActions } from '@/ui/steps/stepsSlice'

/**
 * Opens the next step once the bank has found a number that wasn't typed but picked from the contacts, or `given` by
 * the page that led here. `found` is the national number that the bank knows. Returns what takes a picked number.
 */
export function useStepAfterPick(found: string | undefined, given: string | undefined): (phone: string) => void {
  const [picked, setPicked] = useState(() => unmaskPhoneNumber(given))
  useEffect(() => {
    if (!picked || picked !== found) return
    setPicked('')
    stepsActions.setNextStep()
  }, [picked, found])
  return phone => setPicked(unmaskPhoneNumber(phone))
}
