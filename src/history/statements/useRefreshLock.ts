import { useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { selectStatementInfo } from './statementPeriod'
import { transactionsActions } from './transactionsSlice'

const { setUpdateDisabledTimer } = transactionsActions

/** The bank wants a pause between two statements. It ends with the page. */
export function useRefreshLock() {
  const seconds = useSelector(({ transactions }) => transactions.updateDisabledTimer)
  const pause = useSelector(state => selectStatementInfo(state)?.frequencyDemands || 5)
  useEffect(() => {
    if (seconds === 0) return
    const tick = setTimeout(() => setUpdateDisabledTimer(seconds - 1), 1000)
    return () => clearTimeout(tick)
  }, [seconds])
  useEffect(() => () => setUpdateDisabledTimer(0), [])
  return { seconds, lock: () => setUpdateDisabledTimer(pause) }
}
