/*
 * Offers to send an incoming transfer back, either inside the operation's window or on a page with
 * its own address. Both ways end in the same Recall component: the window passes the transfer it
 * already holds, while the route first fetches it by id. Recall asks canRecallFps whether a return
 * is possible and shows either an explanation or the confirmation rows with a submit button.
 * Submitting passes the transfer on to recallFps.
 */
import { useEffect } from 'react'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { getHistoryItems } from '@/documents/renderers/registry'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { modalActions } from '@/platform/modal/modalSlice'
import { fetchFpsBanks } from '@/products/banks/fpsBanks'
import { Button } from '@/ui/button/Button'
import { InfoPad } from '@/ui/details/InfoPad'
import { ListComponent } from '@/ui/list/ListComponent'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { useOperation } from '../useOperation'
import type { OperationPageProps } from '../window/operationPageProps'
import { withHistoryItemData } from '../withHistoryItemData'
import { canRecallFps } from './canRecallFps'
import { recallFps } from './recallFps'

/**
 * Declared without fields, since the customer only confirms; the values sent come from the
 * transfer itself.
 */
const form = declareForm('recallFPSForm')

interface RowsProps {
  readonly incoming: Partial<OperationDocument>
  /** The type of the document, which decides which data the rows need. */
  readonly type: string
  readonly historyItemData?: ProviderData
}

const Rows = withHistoryItemData(({ incoming, type, historyItemData }: RowsProps) => {
  // The type is that of the return, while toType is taken from the incoming transfer.
  const refusal = { type, toType: incoming.toType, document: incoming }
  // As only the rows after the %HEADER% marker are shown, a marker at index 1 makes the slice
  // start at 2. If it is absent, -1 + 1 gives 0 and nothing is dropped.
  const rows = getHistoryItems({ data: refusal }, false, historyItemData)
  return (
    <ListComponent
      items={fetchStatusWrappers.fetched(rows.slice(rows.findIndex(({ value }) => value === '%HEADER%') + 1))}
      itemComponent={InfoPad}
      textResource={{ header: <Text k="withdraw/recallFPS" /> }}
    />
  )
})

function Recall({ incoming }: Pick<RowsProps, 'incoming'>) {
  // The rows of the confirmation name the sender's bank only if this list has been fetched.
  useEffect(() => void fetchFpsBanks('C2CPUSHReceiver'), [])
  // The hook stands in the condition itself, so it runs on every render. Being subscribed to the
  // store, the component swaps the explanation for the form when the configuration comes to allow
  // the return.
  if (!useSelector(state => canRecallFps(incoming, state))) {
    return (
      <InfoText>
        <Text k="withdraw/recallFPSImpossible" />
      </InfoText>
    )
  }
  return (
    <BoundForm form={form} className="ryx-form" data-form-id="recallFPSForm" onSubmit={() => recallFps(incoming)}>
      <Rows incoming={incoming} type={DocType.withdrawFPSType} />
      <SubmitButton>
        <Text k="withdraw/recallFPS" />
      </SubmitButton>
    </BoundForm>
  )
}

/** A page in the window of an incoming transfer that shows what would be sent back. */
export const RecallFpsPage = ({ data }: OperationPageProps) => (
  <div className="ryx-form">
    <Recall incoming={data} />
    <Button classModifiers="second" onClick={() => modalActions.setPage('details')}>
      <Text k="history/incomingPayment" />
    </Button>
  </div>
)

/**
 * Recall is rendered only with a loaded transfer; until then FetchStatusView has the state and the
 * reload function to work with.
 */
function AddressedRecall({ id }: { readonly id: string }) {
  const { state, onReload } = useOperation(id)
  return (
    <Page>
      <FetchStatusView state={state} onReload={onReload}>
        {state.data && <Recall incoming={state.data} />}
      </FetchStatusView>
    </Page>
  )
}

/**
 * Keyed by the id, so a change of address starts with a new component and not with the previous
 * transfer.
 */
export function RecallFpsRoute() {
  const { docId = '' } = useParams()
  return <AddressedRecall key={docId} id={docId} />
}
