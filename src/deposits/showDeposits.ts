import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'

const { ACCOUNTS, CARDS, DEPOSITS } = dataIds

/** Where an opening and a closing end. Both have moved money. */
export function showDeposits() {
  void fetchData([ACCOUNTS, CARDS, DEPOSITS].map(id => ({ id, forced: true })))
  modalActions.closeModal()
  navigation.move('/deposits')
}
