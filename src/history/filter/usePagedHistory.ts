import { useEffectEvent, useLayoutEffect, useState } from 'react'
import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { AppLoader } from '@/platform/loader/appLoader'
import type { ListSlot } from '../state/slots'

const limit = 100

interface PagedHistory<Item> {
  readonly slot: ListSlot<Item>
  /** The list is read anew whenever they change. */
  readonly conditions: readonly FilterCondition[]
  /** Must send at once, without waiting for an earlier request. The latest answer is kept. */
  readonly fetch: (request: SearchRequest) => Promise<unknown>
  readonly setOffset: (offset: number) => unknown
}

interface AskedPage {
  readonly and: readonly FilterCondition[]
  readonly offset: number
  /** The rows on screen stay until the answer. */
  readonly isRefresh?: boolean
}

const requestOf = (and: readonly FilterCondition[], offset: number): SearchRequest =>
  and.length > 0 ? { filter: { and }, limit, offset } : { _limit: limit, _offset: offset }

/** Reads a history by its conditions, a hundred records at a time. */
export function usePagedHistory<Item>({ slot, conditions, fetch, setOffset }: PagedHistory<Item>) {
  const [asked, setAsked] = useState<AskedPage>()
  const read = (and: readonly FilterCondition[], offset: number) => {
    setAsked({ and, offset })
    if (offset === 0) setOffset(0)
    void AppLoader.fetchPageData(fetch(requestOf(and, offset)))
  }

  const wanted = JSON.stringify(conditions)
  const readFirst = useEffectEvent(() => read(conditions, 0))
  // biome-ignore lint/correctness/useExhaustiveDependencies: other conditions are the reason to read
  useLayoutEffect(() => readFirst(), [wanted])
  const leave = useEffectEvent(() => void setOffset(0))
  useLayoutEffect(() => () => leave(), [])

  const { status, data } = slot
  const isRead = status === fetchStatuses.FETCHED
  // Until the first page has come, the records in the state belong to another filter.
  const isOutdated = !isRead && !asked?.offset && !asked?.isRefresh
  const isAtEnd = isRead && asked?.offset === data.length
  const hasMore = asked !== undefined && !isOutdated && !isAtEnd && data.length > 0 && data.length % limit === 0
  const readMore = () => {
    if (hasMore && status !== fetchStatuses.FETCHING) read(asked.and, data.length)
  }
  // Later pages would be lost, and with them the customer's place.
  useNewDocuments(() => {
    if (!asked || !isRead || data.length > limit) return
    setAsked({ and: asked.and, offset: 0, isRefresh: true })
    void fetch(requestOf(asked.and, 0))
  })

  const isBeingRead = status === fetchStatuses.FETCHING
  const shown = asked?.isRefresh && isBeingRead ? fetchStatusWrappers.fetched(data) : slot
  const list: ListSlot<Item> = isOutdated ? { ...slot, data: [] } : shown
  return {
    list,
    /** For a list with pages: the shown page stays while more records are read. */
    pagedList: !isOutdated && isBeingRead ? fetchStatusWrappers.fetched(data) : list,
    hasMore,
    readMore,
    /** Shows another page. On the last known page it also reads more. */
    turnTo(offset: number, pageSize: number) {
      if (offset + pageSize >= data.length) readMore()
      setOffset(offset)
    },
    /** Repeats the last request. */
    retry: () => asked && read(asked.and, asked.offset),
  }
}
