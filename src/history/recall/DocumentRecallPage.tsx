/*
 * Shows a payment with the rows of a recall request and, once the payment is loaded, a required
 * field for the reason. The document id comes from the address, useOperation supplies the payment
 * with its fetch status, and the rows are built from both. Submitting hands the id, the payment
 * and the typed reason to recallOperation, which does the sending.
 */
import type { Fetched } from '@/core/store/fetchStatus'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { getHistoryItems } from '@/documents/renderers/registry'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { InfoPad } from '@/ui/details/InfoPad'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { useOwnProducts } from '../items/useOwnProducts'
import { useOperation } from '../useOperation'
import { withHistoryItemData } from '../withHistoryItemData'
import { recallForm, recallOperation } from './recall'

/**
 * Limits the length of the input; whether a reason was given at all is checked separately by
 * reasonCheck.
 */
const longestReason = 2000
const reasonCheck = check({ handler: required, message: 'validator/mandatory' })

interface RecalledRowsProps {
  readonly slot: Fetched<OperationDocument | undefined>
  /** The type of the operation, which decides which data its rows need. */
  readonly type: string | undefined
  readonly onReload: () => void
  readonly historyItemData?: ProviderData
}

const RecalledRows = withHistoryItemData(({ slot, onReload, historyItemData }: RecalledRowsProps) => {
  // The payment is wrapped as the document of a withdrawal, so the renderer chosen is the one for
  // recalls and not the one for the payment's own type.
  const statement = { type: DocType.withdrawType, document: slot.data }
  // Rows up to and including the %HEADER% marker are cut off below. With the marker at index 2 the
  // slice starts at 3; without one findIndex gives -1, the slice starts at 0 and the rows stay
  // complete.
  const rows = getHistoryItems({ data: statement }, false, historyItemData)
  return (
    <ListComponent
      items={{ ...slot, data: rows.slice(rows.findIndex(({ value }) => value === '%HEADER%') + 1) }}
      itemComponent={InfoPad}
      textResource={{ header: <Text k="withdraw/documentName" /> }}
      link={{ href: '/operations', text: <Text k="common/back" /> }}
      onReload={onReload}
    />
  )
})

function Recall({ docId }: { readonly docId: string }) {
  const { state, onReload } = useOperation(docId)
  // Fetches the products, since the rows name the one that has paid.
  useOwnProducts()

  const operation = state.data
  // The key changes when the type becomes known, so the rows are mounted anew with the data that
  // type needs.
  const rows = <RecalledRows key={operation?.type} slot={state} type={operation?.type} onReload={onReload} />
  // Without a payment there is nothing to recall, so the list stands alone with its fetch status
  // and reload, and no form can be submitted.
  if (!operation) return <Page>{rows}</Page>
  return (
    <BoundForm
      form={recallForm}
      className="ryx-page"
      onSubmit={({ reason = '' }) => recallOperation(docId, operation, reason)}
    >
      <Page
        footer={
          <SubmitButton>
            <Text k="withdraw/withdraw" />
          </SubmitButton>
        }
      >
        {rows}
        <InputField
          name={recallForm.fields.reason}
          labelText="withdraw/reason"
          placeholderText="withdraw/typeReason"
          maxLength={longestReason}
          required
          validate={reasonCheck}
        />
      </Page>
    </BoundForm>
  )
}

/** Shows the payment that the customer wants to recall, and asks for the reason. */
export function DocumentRecallPage() {
  // The key gives another address a fresh component, so state of the previous document is not
  // carried over.
  const { docId = '' } = useParams()
  return <Recall key={docId} docId={docId} />
}
