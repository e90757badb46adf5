import { useEffect, useRef, useState } from 'react'
import { onReconnect } from '../utils/onReconnect'
import { isEqual } from '../utils/values'
import type { Asker } from './quietRequest'

/**
 * Asks the bank a question that follows from what the customer is typing: once they pause, and again when the
 * connection returns. The answer to an earlier question is cleared at once. Returns a function that asks again.
 */
export function useQuestion<Question>(asker: Asker<Question>, current: Question | undefined): () => void {
  const [question, setQuestion] = useState(current)
  if (!isEqual(question, current, { deep: true })) setQuestion(current)

  const withdraw = useRef<() => void>(undefined)

  useEffect(() => {
    asker.forget()
    if (question === undefined) return
    const ask = () => {
      withdraw.current = asker.ask(question)
    }
    ask()
    const stopAsking = onReconnect(ask)
    return () => {
      stopAsking()
      withdraw.current?.()
    }
  }, [asker, question])
  return () => {
    withdraw.current = asker.ask(question)
  }
}
