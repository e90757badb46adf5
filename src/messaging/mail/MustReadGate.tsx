import { useEffect, useState } from 'react'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useReconnect } from '@/core/utils/useReconnect'
import { useLocation } from '@/platform/routerAdapter'
import { openModalMustRead } from './mustRead'

/** Fetches the data again on each page, then opens the must-read list as soon as no other window is open. */
export function MustReadGate({ data }: { readonly data: readonly DataEntry[] }) {
  const { pathname, search } = useLocation()
  const [isDue, setDue] = useState(false)
  const isFree = useSelector(({ modal }) => !modal.isOpen)
  // biome-ignore lint/correctness/useExhaustiveDependencies: fetches again for every address
  useEffect(() => {
    // The mail window opens the list itself when it is closed.
    void fetchData(data).then(() => setDue(getState().modal.data?.product !== 'mail'))
  }, [pathname, search])
  useReconnect(() => void fetchData(data))
  useEffect(() => {
    if (!isDue || !isFree) return
    setDue(false)
    openModalMustRead()
  }, [isDue, isFree])
  return null
}
