import { useSelector } from '@/core/store/hooks'
import { selectIncoming, selectOutgoing } from './letters'

/** The letters from the bank and those from the customer. */
export const useLetters = () => [...useSelector(selectIncoming), ...useSelector(selectOutgoing)]
