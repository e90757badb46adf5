import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { remoteIdentificationActions } from './remoteIdentificationActions'

/** The state of the identification, for the buttons that offer it. */
export function useRemoteIdentification() {
  useMountEffect(remoteIdentificationActions.init)
  return useSelector(state => state.remoteIdentification)
}
