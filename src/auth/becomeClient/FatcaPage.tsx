/*
 * Shows the questionnaire one page at a time, with the step in the store and the answers of all
 * pages in one form. Earlier pages only move the step on; the last one checks every page and hands
 * the answers over. Leaving before that hands them over too, marked as not passed, so the person
 * can go on later.
 */
import { useEffect, useEffectEvent, useMemo, useRef } from 'react'
import { flushSync } from 'react-dom'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { DynamicFieldsList } from '@/forms/requisites/DynamicFieldsList'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import type { FormValues } from '@/forms/state/formSlice'
import { findOpenForm } from '@/forms/state/liveForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { StepsIndicator } from '@/ui/steps/StepsIndicator'
import { type Fatca, type FatcaField, fatcaMaskChar, firstWrongPage, mapInitialValues, withAnswers } from './fatcaModel'
import { goToStep, nextStep, prevStep } from './fatcaSlice'

/** Kept, since the bank gets the answers only when the person leaves the page or sends it, and the line may be gone. */
const form = declareForm('FatcaPage', { keeps: 'visit' })

interface FatcaPageProps {
  readonly fatca: Fatca<FatcaField>
  /**
   * Also called when the person leaves before the end, then with `passed` false. Gives false if the bank has not taken the
   * answers: the page then stays.
   */
  readonly onSubmit: (model: Fatca<FatcaField>) => Promise<boolean>
}

/** The questions about taxes abroad, page by page. */
export function FatcaPage({ fatca, onSubmit }: FatcaPageProps) {
  const { description, pages = [] } = fatca
  // A saved step can lie past the end: step 5 of three pages becomes 2, the last. The list must
  // not be empty, or the step would be -1; the dialog shows this page only when there are pages.
  const step = useSelector(state => Math.min(state.fatca.stepFatca.step, pages.length - 1))
  const offer = findOffer(useSelector(selectData(dataIds.OFFERS)), 'fatcaType')
  const initialValues = useMemo(() => mapInitialValues(fatca), [fatca])
  // A ref, because the cleanup on leaving has to see the latest value and a change of it needs no
  // redraw.
  const isPassed = useRef(false)
  const isLast = step === pages.length - 1

  // The step goes along as currentPage: a person who leaves the second page comes back to step 1,
  // counted from 0.
  const handOver = (values: FormValues) =>
    onSubmit({ ...withAnswers(fatca, values), passed: isPassed.current, currentPage: step })

  // An effect event sees the latest questionnaire and step, while the effect below keeps its empty
  // list and so hands over on unmount, not at each step.
  const leave = useEffectEvent(() => {
    if (!isPassed.current) void handOver(form.values())
  })
  useEffect(() => () => leave(), [])

  async function submit(values: FormValues) {
    const wrongPage = firstWrongPage(fatca, values)
    if (wrongPage >= 0) {
      // The wrong page is drawn at once, so that its fields are there when the form is submitted
      // again. That submit has an empty handler and sends nothing.
      flushSync(() => goToStep(wrongPage))
      void findOpenForm(form.name)?.submit(() => undefined)
      return
    }
    // Set before the wait, as handOver reads it and a successful save removes this page: leave
    // would otherwise send the answers again as not passed. If the bank refuses, it turns false,
    // and leaving still saves.
    isPassed.current = true
    isPassed.current = await handOver(values)
  }

  return (
    <BoundForm
      form={form}
      className="ryx-form"
      initialValues={initialValues}
      onSubmit={isLast ? submit : () => nextStep()}
    >
      {description && <p>{description}</p>}
      <StepsIndicator step={step} countSteps={pages.length} onClickStep={goToStep} />
      <h3>{pages[step]?.title}</h3>
      <DynamicFieldsList key={step} fields={pages[step]?.questions} maskChar={fatcaMaskChar} />
      {isLast && <OfferAgreementField data={offer} />}
      <ModalButtons>
        <SubmitButton>
          <Text k={isLast ? 'common/submit' : 'common/next'} />
        </SubmitButton>
        {step > 0 && (
          <Button classModifiers="third" onClick={() => prevStep()}>
            <Text k="common/back" />
          </Button>
        )}
      </ModalButtons>
    </BoundForm>
  )
}
