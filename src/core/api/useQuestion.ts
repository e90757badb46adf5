import { useEffect, useState } from 'react'
import { onReconnect } from '../utils/onReconnect'
import { isEqual } from '../utils/values'
import type { Asker } from './quietRequest'

/**
 * Keeps the bank's answer to a question that follows from what the customer is typing. It is asked once he pauses and
 * again when the connection returns; the answer to another question is forgotten at once. Gives what asks again.
 */
export function useQuestion<Question>(asker: Asker<Question>, current: Question | undefined): () => void {
  const [question, setQuestion] = useState(current)
  if (!isEqual(question, current, { deep: true })) setQuestion(current)

  useEffect(() => {
    asker.forget()
    if (question === undefined) return asker.cancel
    const ask = () => asker.ask(question)
    ask()
    const stopAsking = onReconnect(ask)
    return () => {
      stopAsking()
      asker.cancel()
    }
  }, [asker, question])
  return () => asker.ask(question)
}
