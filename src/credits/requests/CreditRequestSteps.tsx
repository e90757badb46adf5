/*
 * Shows one step of the request for a loaded program: its description, the fields of that step
 * and, where they belong, the note, the attachments and the agreement to the offer. The step comes
 * in as a prop and is changed through the store action given to the indicator. The offer is
 * requested with terms derived from the form, so it follows what the customer enters.
 */
import { givenAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { multiLineText } from '@/core/utils/lines'
import { isEqual } from '@/core/utils/values'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import type { AttachmentSettings } from '@/forms/attachments/checkFiles'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { CreditProgramRequisiteGroups, groupsBySteps } from '@/forms/requisites/CreditProgramRequisiteGroups'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Tips } from '@/ui/blocks/Tips'
import { DocumentIconLink } from '@/ui/documents/DocumentIconLink'
import { StepsIndicator } from '@/ui/steps/StepsIndicator'
import type { CreditProgram } from '../programs/creditPrograms'
import { Notes } from '../repayment/RepaymentNotes'
import { CreditConditionFields } from './CreditConditionFields'
import { requestTerms } from './creditRequest'
import { creditRequestActions, creditRequestForm } from './creditRequestSlices'

/**
 * Merges these settings into the shared config types and adds nothing at run time. They are
 * optional, so code that reads them must allow for their absence.
 */
declare module '@/core/data/configs' {
  interface Configs {
    readonly openCreditInfo?: { readonly attachSettings?: AttachmentSettings }
  }
  interface TarvikbankConfig {
    /** The customer may attach documents to a credit request. */
    readonly openCreditAddFileBlock?: boolean
  }
}

const CreditProgramDescription = ({ program: { description, conditionUrl } }: { readonly program: CreditProgram }) => (
  <Notes>
    {description && <p>{description}</p>}
    {conditionUrl && (
      <StyledLink to={givenAddress(conditionUrl)}>
        <DocumentIconLink link={conditionUrl} /> <Text k="credits/open/bankDescription" />
      </StyledLink>
    )}
  </Notes>
)

function Attachments() {
  const { tarvikbankConfig, openCreditInfo } = useSelector(selectData(dataIds.CONFIGS))
  // Nothing is drawn unless the bank has turned the block on. The files are tied to the request by
  // the form's name.
  return (
    tarvikbankConfig?.openCreditAddFileBlock && (
      <>
        <Tips text={<Text k="credits/open/attachFileHint" />} />
        <AttachmentsField pageName={creditRequestForm.name} settings={openCreditInfo?.attachSettings} />
      </>
    )
  )
}

function useOffer() {
  // The deep comparison treats a new object with the same contents as unchanged. Without it a
  // change elsewhere in the store could pass new `data` to useOfferCheck although the terms are
  // the same.
  const data = useSelector(
    state => requestTerms(creditRequestForm.values(state), state),
    (one, other) => isEqual(one, other, { deep: true }),
  )
  return useOfferCheck({ url: 'v1/credits/offer', data }).offer
}

interface CreditRequestStepsProps {
  readonly program: CreditProgram
  readonly step: number
}

/** The conditions and the questionnaire of the chosen program, step by step. */
export function CreditRequestSteps({ program, step }: CreditRequestStepsProps) {
  // Called on every step, not only where the agreement is shown, as a hook can't depend on a
  // condition.
  const offer = useOffer()
  // Selects just the code, a plain string, so this selector causes a render only when the currency
  // itself changes.
  const isoCode = useSelector(state => requestTerms(creditRequestForm.values(state), state).isoCode)
  const steps = groupsBySteps(program.requisiteGroups)
  const isLast = step === steps.length - 1
  // Gives -1 when no group is marked 'confirm', and the agreement then moves to the last step.
  // With three steps and 'confirm' in the second, the result is 1: the agreement stands on step 1,
  // while the note and the attachments stay on step 2.
  const offerStep = steps.findIndex(groups => groups.some(({ extId }) => extId === 'confirm'))

  // The condition fields belong to step 0 only. In a program with a single step that step is also
  // the last, so the conditions, the note, the attachments and the agreement all appear together.
  return (
    <>
      <CreditProgramDescription program={program} />
      <StepsIndicator step={step} countSteps={steps.length} onClickStep={creditRequestActions.setStep}>
        <div className="ryx-form">
          {step === 0 && <CreditConditionFields program={program} />}
          <CreditProgramRequisiteGroups creditProgram={program} currency={isoCode} step={step} />
          {isLast && program.note && (
            <Notes>
              <p>{multiLineText(program.note)}</p>
            </Notes>
          )}
          {isLast && <Attachments />}
          {(offerStep < 0 ? isLast : step === offerStep) && <OfferAgreementField data={offer} terms="whole" />}
        </div>
      </StepsIndicator>
    </>
  )
}
