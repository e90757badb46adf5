import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'

const { ACCOUNTS, CARDS, DEPOSITS } = dataIds

/** Called after a deposit is opened or closed. Both have moved money, so the lists are read again. */
export function showDeposits() {
  void fetchData([ACCOUNTS, CARDS, DEPOSITS].map(id => ({ id, forced: true })))
  modalActions.closeModal()
  navigation.move('/deposits')
}
