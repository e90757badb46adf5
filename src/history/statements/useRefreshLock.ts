import { useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { selectStatementInfo } from './statementPeriod'
import { transactionsActions } from './transactionsSlice'

const { setUpdateDisabledTimer } = transactionsActions

/** Counts down the pause that the bank requires between two statements. Leaving the page ends it. */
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
