/*
 * Brings a card order to the point where it can be sent, working on the shared store. The steps
 * depend on each other: data is loaded, the order is opened, values are typed, and only then is
 * the card picked from the catalogue.
 */
import { cardRequestActions, cardRequestForm } from '@/cards/order/cardRequestSlice'
import { fetchOrderData, resumeOrder } from '@/cards/order/fillOrder'
import { getMainFieldsItems } from '@/cards/order/mainFields'
import type { OrderKind } from '@/cards/order/orderKinds'
import { catalogueOf } from '@/cards/order/orderSelectors'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { deliveryData } from '@/productPages/delivery/deliverySelectors'

/** Opens an order of a card, as its page does, and types the values. Returns the only card that then fits. */
export async function fillCardOrder(kind: OrderKind, values: object) {
  await fetchData([dataIds.CONFIGS, dataIds.CARDS, dataIds.CARD_VENDORS, dataIds.USER_INFO, ...deliveryData])
  const loaded = await fetchOrderData(kind)
  // Some orders may have nothing of their own to load; the slice is then left as it is.
  if (loaded) cardRequestActions.setLoadedData(loaded)
  resumeOrder(kind)
  for (const [name, value] of Object.entries(values)) {
    // Fields are prefixed with the form's code, so `work` lands under that code, and an object
    // such as `work` is set whole.
    formActions.change({ form: cardRequestForm.name, field: `${kind.formCode}.${name}`, value })
  }
  // State and values are read afresh here, because the choice depends on what was just typed.
  const { card } = getMainFieldsItems(catalogueOf(getState(), kind), cardRequestForm.of(kind.formCode).values())
  if (!card) throw new Error('The order has no card')
  return card
}
