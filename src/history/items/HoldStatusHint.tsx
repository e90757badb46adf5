import type { OperationDocument } from '@/documents/operationRecords'
import { useTranslator } from '@/i18n/localize'
import { HoldIcon } from '@/icons/documents/HoldIcon'
import './HoldStatusHint.css'

/**
 * Marks a sum that is only held so far. Its status has the same text, "Исполнено", as a sum that has left the account.
 * To be placed after that text.
 */
export function HoldStatusHint({ operation }: { readonly operation: Pick<Partial<OperationDocument>, 'status'> }) {
  const translate = useTranslator()
  if (operation.status !== 'processed_hold') return null
  return (
    <span className="ryx-hold-hint">
      {'\u00a0'}
      <HoldIcon className="ryx-hold-hint__picture" title={translate('history/status/hold')} />
    </span>
  )
}
