import { useSelector } from '@/core/store/hooks'
import { selectIncoming, selectOutgoing } from './letters'

/** Those of both directions. */
export const useLetters = () => [...useSelector(selectIncoming), ...useSelector(selectOutgoing)]
