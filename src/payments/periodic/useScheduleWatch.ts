import { useEffect, useEffectEvent } from 'react'
import type { RootState } from '@/core/store/state'
import { appStore, getState } from '@/core/store/store'
import { periodicPaymentActions, selectSchedule } from './scheduleSlice'

/**
 * A schedule is confirmed for one payment, and goes when that changes. `paymentOf` gives what the payment is now, or
 * nothing while its form is being loaded.
 */
export function useScheduleWatch(id: string, paymentOf: (state: RootState) => unknown) {
  const read = useEffectEvent((state: RootState) =>
    selectSchedule(state, id).savedData ? JSON.stringify(paymentOf(state)) : undefined,
  )
  useEffect(() => {
    let known = read(getState())
    return appStore.subscribe(() => {
      const before = known
      known = read(getState())
      if (before && known && before !== known) periodicPaymentActions.setInitial(id)
    })
  }, [id])
}
