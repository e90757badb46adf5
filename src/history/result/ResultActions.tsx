import { useEffect, useRef, useState } from 'react'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { useSelector } from '@/core/store/hooks'
import { dispatch } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { modalActions } from '@/platform/modal/modalSlice'
import { LinksList } from '@/ui/blocks/LinksList'
import { Button } from '@/ui/button/Button'
import { historyActions } from '../historyActions'
import { OperationModal } from '../window/OperationModal'
import type { Result } from './result'
import { buildResultMenu } from './resultMenu'
import { documentOf, resolveResultOperationData } from './resultOperation'

/** What the customer can do next with their payment. What such an action opens is shown inside the result. */
export function ResultActions({ params, response }: Pick<Result, 'params' | 'response'>) {
  const operation = useSelector(resolveResultOperationData)
  const [isPageOpen, setPageOpen] = useState(false)
  const { items, waiting } = buildResultMenu(documentOf(response), params.hasTemplate)
  const page = useRef<HTMLDivElement>(null)
  useEffect(() => () => void modalActions.setPage(null), [])
  useEffect(() => {
    if (isPageOpen) page.current?.scrollIntoView({ block: 'center' })
  }, [isPageOpen])

  // After answering a request for money there is nothing more to do.
  if (params.operationId === DocType.Me2MePullDebit || (!waiting && items.every(({ hidden }) => hidden))) return null
  /** Tells the page that has sent this document about the success, then signs the next document. */
  const goOn = async () => {
    await confirmSteps.confirmSuccess(params, response)
    if (waiting) await dispatch(historyActions.startConfirmation(waiting.document))
  }
  return (
    <section className="ryx-result__actions">
      {waiting && (
        <Button classModifiers="second" onClick={goOn}>
          {waiting.text}
        </Button>
      )}
      <LinksList items={items} onClickBefore={() => setPageOpen(true)} />
      {isPageOpen && (
        <div ref={page}>
          <OperationModal data={operation.data} modalMenuClose={() => setPageOpen(false)} />
        </div>
      )}
    </section>
  )
}
