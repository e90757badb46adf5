import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { checkAvailability } from './remoteIdentificationSlice'

/** The state of the identification, for the buttons that offer it. */
export function useRemoteIdentification() {
  useMountEffect(checkAvailability)
  return useSelector(state => state.remoteIdentification)
}
