/*
 * Picks the source or the target card and fills in the customer's own email with it. Each function
 * sends a single action, and the form's handler for it sets the whole side at once, dropping the
 * number that was there.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { expiryOf } from '@/products/favourite/favouriteProductHelpers'
import { paymentP2PSelectors } from './paymentP2PSelectors'
import { paymentP2PActions } from './paymentP2PSlice'

const ownEmail = () => selectData(dataIds.USER)(getState()).addInfo?.email ?? ''

/** Picks a source card and fills in what the bank knows about it. */
export function pickSource(picked: string | number) {
  const card = paymentP2PSelectors.givers(getState()).find(({ id }) => id === picked)
  // An id that isn't among the paying cards leaves the form as it was.
  if (!card) return
  const { id, embossedName = '' } = card
  paymentP2PActions.pickSource.secretly({ id, expiry: expiryOf(card), embossedName, payerEmail: ownEmail() })
}

export const pickTarget = (picked: string | number) =>
  paymentP2PActions.pickTarget({ targetId: String(picked), receiverEmail: ownEmail() })
