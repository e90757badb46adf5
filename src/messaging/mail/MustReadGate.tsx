import { useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { openModalMustRead } from './mustRead'

/** Asks for the data anew on each page, then runs the gate as soon as no window is in its way. */
export function MustReadGate({ data }: { readonly data: readonly DataEntry[] }) {
  const { pathname, search } = useLocation()
  const [isDue, setDue] = useState(false)
  const isFree = useSelector(({ modal }) => !modal.isOpen && !modal.data)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new address asks anew
  useEffect(() => {
    // The mail window runs the gate itself when it is closed.
    void fetchData(data).then(() => setDue(getState().modal.data?.product !== 'mail'))
  }, [pathname, search])
  useEffect(() => {
    if (!isDue || !isFree) return
    setDue(false)
    openModalMustRead()
  }, [isDue, isFree])
  return null
}
