import { useMemo } from 'react'
import type { Fetched } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { Direction } from '../filter/operationsFilter'

/** The statement's rows with the chosen directions. Without a choice all of them. */
export function useStatementRows(directions: readonly Direction[]) {
  const list = useSelector(({ transactions }) => transactions.list)
  return useMemo(() => {
    const isChosen = ({ amount }: (typeof list.data)[number]) =>
      directions.includes(String(amount).startsWith('-') ? 'minus' : 'plus')
    return directions.length === 0 ? list : { ...list, data: list.data.filter(isChosen) }
  }, [list, directions])
}

/** The bank's reason for refusing a statement. */
export const refusalOf = ({ error }: Fetched<unknown>): string | undefined =>
  (Array.isArray(error) && error.join('\n')) || undefined
