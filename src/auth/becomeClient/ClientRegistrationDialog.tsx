/*
 * Leads a person through the application: it fetches the questionnaire, saves its answers, then
 * shows the contract and sends everything. The questionnaire stays until the bank has saved it as
 * passed; if it has no pages, the contract comes at once. The contract is checked before its form
 * appears. Closing marks the application as left in the store.
 */
import { useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { SwitchField } from '@/forms/fields/SwitchField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { localize, Text } from '@/i18n/localize'
import { navigation } from '@/platform/navigation'
import { RequireData } from '@/ui/data/RequireData'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { EnrolmentDialog } from '../enrolment/EnrolmentDialog'
import { isAccepted } from '../enrolment/isAccepted'
import { remoteIdentificationSlice } from '../identification/remoteIdentificationSlice'
import { checkContract, contractAddress, fetchFatca, saveFatca, sendApplication } from './application'
import { FatcaPage } from './FatcaPage'
import type { Fatca, FatcaField } from './fatcaModel'
import { goToStep } from './fatcaSlice'

const { fetching, fetched, fetchError } = fetchStatusWrappers
const silence = { error: localize('common/bankSilent'), timeout: localize('common/bankSilent') }
const contractForm = declareForm<{ readonly offerSwitcher: boolean }>('contractAgreement')

interface ClosingProps {
  readonly onClose: () => void
}

/**
 * The agreement form appears only after the contract was found. Without a questionnaire fatca is
 * undefined, and the application goes without answers.
 */
function ContractStep({ fatca, onClose }: ClosingProps & { readonly fatca: Fatca | undefined }) {
  const [contract, setContract] = useState<Fetched<boolean>>(fetching(false))
  const isShown = useRef(true)
  // There are three outcomes: a found contract shows the form, a missing one closes the dialog,
  // since checkContract has already told the person, and a silent bank gives an error with a
  // reload. isShown keeps a late answer from calling onClose after the step is gone.
  const load = () => {
    setContract(fetching(false))
    checkContract().then(
      isFound => isShown.current && (isFound ? setContract(fetched(true)) : onClose()),
      error => setContract(fetchError(false, error)),
    )
  }
  // The ref is set to true again here because React's strict mode runs the cleanup and then the
  // effect once more on the same ref.
  useMountEffect(() => {
    isShown.current = true
    load()
    return () => {
      isShown.current = false
    }
  })
  const label = (
    <span>
      <Text k="registration/haveRead" />{' '}
      <OutsideLink className="ryx-enrolment__link" href={contractAddress()}>
        <Text k="registration/contractWithBank" />
      </OutsideLink>{' '}
      <Text k="registration/andSignIt" />
    </span>
  )
  return (
    <FetchStatusView state={contract} textResource={silence} onReload={load}>
      <BoundForm form={contractForm} className="ryx-form" onSubmit={() => sendApplication(fatca, onClose)}>
        <SwitchField name={contractForm.fields.offerSwitcher} labelText={label} validate={isAccepted} required />
        <ModalButtons>
          <SubmitButton>
            <Text k="common/next" />
          </SubmitButton>
        </ModalButtons>
      </BoundForm>
    </FetchStatusView>
  )
}

/** The application to become a client: the tax questionnaire, then the contract. */
export function ClientRegistrationDialog({ onClose }: Partial<ClosingProps>) {
  const [fatca, setFatca] = useState<Fetched<Fatca<FatcaField>>>(fetching({}))
  // Set only when the bank has saved the finished answers; its presence switches the dialog to the
  // contract.
  const [passed, setPassed] = useState<Fatca>()

  // PendingDialog passes no onClose and hides this dialog by the mark in the store alone.
  const close = () => {
    remoteIdentificationSlice.applicationLeft()
    onClose?.()
  }
  const load = () => {
    setFatca(fetching({}))
    fetchFatca().then(
      data => {
        // The step is set before the pages are shown, so the questionnaire opens where the person
        // left it, or on the first page if none was saved.
        goToStep(data.currentPage ?? 0)
        setFatca(fetched(data))
      },
      error => setFatca(fetchError({}, error)),
    )
  }
  useMountEffect(load)

  // Answers saved on leaving have passed false, so they give true without moving on to the
  // contract. A failed save gives false, and FatcaPage stays.
  const take = async (model: Fatca) => {
    const isSaved = await saveFatca(model)
    if (isSaved && model.passed) setPassed(model)
    return isSaved
  }
  return (
    <EnrolmentDialog title="registration/clientregistrationapplication" onClose={close}>
      <FetchStatusView state={fatca} onReload={load}>
        {passed || !fatca.data.pages?.length ? (
          <ContractStep fatca={passed} onClose={close} />
        ) : (
          // The questionnaire's last page shows terms from the bank's offers, so it waits for them.
          <RequireData types={[dataIds.OFFERS]}>
            <FatcaPage fatca={fatca.data} onSubmit={take} />
          </RequireData>
        )}
      </FetchStatusView>
    </EnrolmentDialog>
  )
}

export const ClientRegistrationPage = () => <ClientRegistrationDialog onClose={() => navigation.move('/main')} />
