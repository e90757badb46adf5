import { useEffect, useRef, useState } from 'react'
import type { Confirmation } from '@/confirmation/confirmationSlice'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { useSelector } from '@/core/store/hooks'
import { dispatch } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { modalActions } from '@/platform/modal/modalSlice'
import { LinksList } from '@/ui/blocks/LinksList'
import { Button } from '@/ui/button/Button'
import { historyActions } from '../historyActions'
import { OperationModal } from '../window/OperationModal'
import { buildResultMenu } from './resultMenu'
import { documentOf, resolveResultOperationData } from './resultOperation'

interface ResultActionsProps {
  readonly confirmation: Confirmation
}

/** Payments to shops by code, and answers to a request for money, are over with their result. */
const withoutActions: ReadonlySet<string | undefined> = new Set([
  DocType.FpsQr,
  DocType.Me2MePullDebit,
  DocType.FPSSubscriptionApplicationChange,
  DocType.FPSSubscriptionApplicationLink,
  DocType.FPSSubscriptionApplicationUnlink,
])

/** What the customer may want to do with his payment now. The pages of its window open right here. */
export function ResultActions({ confirmation: { params, response = {} } }: ResultActionsProps) {
  const operation = useSelector(resolveResultOperationData)
  const [isPageOpen, setPageOpen] = useState(false)
  const { items, waiting } = buildResultMenu(documentOf(response))
  const page = useRef<HTMLDivElement>(null)
  useEffect(() => () => void modalActions.setPage(null), [])
  useEffect(() => {
    if (isPageOpen) page.current?.scrollIntoView({ block: 'center' })
  }, [isPageOpen])

  if (withoutActions.has(params?.operationId) || (!waiting && items.every(({ hidden }) => hidden))) return null
  /** The page behind learns first that its document is sent. */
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
