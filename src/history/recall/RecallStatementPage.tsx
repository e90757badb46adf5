/*
 * Displays a sent recall found by the id in the address, and offers to print it. The page asks for
 * the document when it opens or its id changes, reads the result from the store and has the
 * renderer turn it into rows. The same request serves as the reload action of the list.
 */
import { useLayoutEffect } from 'react'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { withdrawRequestRenderer } from '@/documents/renderers/recallRequest'
import { Text } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { InfoPad } from '@/ui/details/InfoPad'
import { PrintLink } from '@/ui/documents/PrintLink'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { historyActions } from '../historyActions'
import { useOwnProducts } from '../items/useOwnProducts'
import { documentOf } from '../state/slots'

/** A recall that was sent, with the recalled payment. */
export function RecallStatementPage() {
  const { docId = '' } = useParams()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // The document is split from the rest of its slot because the list needs rows in place of the
  // document, yet the same fetch status. While there is no document the renderer is not called.
  const { data, ...state } = useSelector(({ history }) => documentOf(history.operations.withdrawDocument, docId))
  // Fetches the products, since the rows name the one that has paid.
  useOwnProducts()
  useLayoutEffect(() => historyActions.getWithdrawDocument(docId), [docId])
  return (
    <Page>
      <ListComponent
        items={{ ...state, data: data && withdrawRequestRenderer.getHistoryItems({ data, configs }) }}
        itemComponent={InfoPad}
        textResource={{ header: <Text k="withdraw/withdrawStatement" /> }}
        link={data?.id ? <PrintLink linkOperation={path`withdraws/${data.id}`} /> : undefined}
        onReload={() => historyActions.getWithdrawDocument(docId)}
      />
    </Page>
  )
}
