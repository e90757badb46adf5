import { useEffect } from 'react'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'

/** When the client last asked for each list. The bank may keep reporting an old time, so this counts too. */
const askedAt = new Map<DataId, number>()

const refresh = (id: DataId, forced: boolean) =>
  void fetchData([{ id, forced, urlParams: { _forceUpdate: forced } }], true)

/** Keeps a carousel's list up to date. The bank has one setting for all carousels, that of the cards. */
export function useSliderRefresh(id: DataId, { data, lastModified = 0 }: DataSlot<readonly unknown[]>) {
  useEffect(() => refresh(id, false), [id])
  useEffect(() => {
    const state = getState()
    if (data.length === 0 || state.cards.refreshButtonIsPushed) return
    const { productUpdateInfo, cardInfo } = selectData(dataIds.CONFIGS)(state)
    const seconds = productUpdateInfo?.intervalReq?.cards
    const interval = seconds ? seconds * 1000 : (dataTypeRegistry[dataIds.CARDS].fetchInterval ?? 0)
    if (Date.now() - Math.max(lastModified, askedAt.get(id) ?? 0) < interval) return
    askedAt.set(id, Date.now())
    refresh(id, Boolean(productUpdateInfo?.updateProductByRequest && cardInfo?.reqRestInPage))
  })
}
