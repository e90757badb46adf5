/*
 * Shows the loan agreement held in the store and offers two ways out: submitting the form signs it
 * through `signContract`, the second button goes to `refuseContract`. The page reads the contract
 * twice, as the current `data` and as the last known `contract`. What is displayed comes from the
 * second, what may still be done depends on the first.
 */
import { useSelector } from '@/core/store/hooks'
import { multiLineText } from '@/core/utils/lines'
import { getHistoryItems } from '@/documents/renderers/registry'
import type { CreditRequest } from '@/documents/requestRecords'
import { LabelField } from '@/forms/frame/LabelField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { DetailList } from '@/history/window/OperationDetails'
import { Text, useTranslator } from '@/i18n/localize'
import { Navigate } from '@/platform/routerAdapter'
import { useLastKnown } from '@/productPages/useLastKnown'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { Page } from '@/ui/page/Page'
import { CreditFact } from '../repayment/RepaymentNotes'
import { refuseContract, signContract } from './loanAgreement'

const form = declareForm('LoanAgreementForm')

/** The conditions that the bank has approved. The customer signs or refuses them. */
export function LoanAgreementPage() {
  const translate = useTranslator()
  const { data } = useSelector(({ credits }) => credits.contractData)
  // Blocks the refusal while a signature is being sent.
  const { submitting } = useForm(form)
  // After the answer the agreement stays visible behind the result, without its buttons.
  const contract = useLastKnown(data.id ? data : undefined)
  // Reached when no agreement has been known here, for example when the page is opened without one
  // in the store.
  if (!contract) return <Navigate to="/credits" />

  // Taken from `data` on purpose: the kept `contract` still has its id after the answer, and the
  // buttons would stay.
  const { id } = data
  const { contractNumber, contractAdditional, bankAttachInfo, docType } = contract
  // A request with nothing but the attachments and an empty list of requisites, so that
  // `getHistoryItems` can build their rows as it does for a document.
  const filesOnly: CreditRequest = { attachInfo: bankAttachInfo, docType, requisiteGroups: [], ignore: true }
  const buttons = id && (
    <ModalButtons>
      <SubmitButton>
        <Text k="credits/open/sign" />
      </SubmitButton>
      <Button classModifiers="second" disabled={submitting} onClick={() => void refuseContract(id)}>
        <Text k="credits/open/refuse" />
      </Button>
    </ModalButtons>
  )
  // The form outlives the id, so submitting checks it again and does nothing once it is gone.
  return (
    <BoundForm form={form} className="ryx-page" onSubmit={() => id && signContract(id)}>
      <Page title={translate('credits/open/loanAgreement')} footer={buttons}>
        <CreditFact label="credits/contractNumber" value={contractNumber} />
        <LabelField
          visible={Boolean(contractAdditional)}
          labelHeading="credits/open/approvedConditions"
          labelText={<span>{multiLineText(contractAdditional ?? '')}</span>}
        />
        {bankAttachInfo?.length ? (
          <DetailList header={<Text k="credits/open/attachments" />} rows={getHistoryItems({ data: filesOnly })} />
        ) : null}
      </Page>
    </BoundForm>
  )
}
