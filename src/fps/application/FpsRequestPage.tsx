/*
 * Decides which of two application forms the page shows: the one to join or leave the payment
 * system, and the one that lets other banks pull money. The address and the customer's data in the
 * store decide together. Both forms can stand on the page at once, and if neither may be shown, a
 * text says that the operation is unavailable.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { DocType } from '@/documents/documentTypes'
import { Text } from '@/i18n/localize'
import { isAllowApplicationFPS } from '@/payments/fpsConsent/fpsAgreement'
import { useLocation } from '@/platform/routerAdapter'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Me2MePullRequestForm } from '../pull/Me2MePullRequestForm'
import { FpsServiceApplicationForm } from './FpsServiceApplicationForm'

const types = [
  { id: dataIds.USER, forced: true },
  { id: dataIds.CARDS, forced: true },
  dataIds.ACCOUNTS,
  dataIds.DEPOSITS,
] as const

/** The customer's applications to the Faster Payments System. A link opens only the one that it names. */
export function FpsRequestPage() {
  const { search } = useLocation()
  const query = new URLSearchParams(search)
  // Without isCustomUrl both types count as asked, so only the store limits a plain visit. With
  // it, applicationType must equal the type exactly, and a link with an unknown type ends at the
  // unavailable text.
  const isAsked = (type: DocType) => !query.has('isCustomUrl') || query.get('applicationType') === type
  const mayJoin = useSelector(isAllowApplicationFPS) && isAsked(DocType.fpsServiceApplication)
  const mayAllowPulls =
    useSelector(selectData(dataIds.USER_SERVICES)).fpsTransferMe2MePull === true &&
    isAsked(DocType.fpsMe2MePullApplication)
  return (
    <RequireData types={types}>
      {mayJoin && <FpsServiceApplicationForm key={search} query={query} isFollowed={mayAllowPulls} />}
      {mayAllowPulls && <Me2MePullRequestForm query={query} />}
      {!mayJoin && !mayAllowPulls && (
        <InfoText>
          <Text k="common/unavailableOperation" />
        </InfoText>
      )}
    </RequireData>
  )
}
