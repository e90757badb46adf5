/*
 * Runs the page on which a customer asks for a credit. The address or the picker puts a program's
 * id into the form, useCreditProgram loads that program, and its requisite groups set how many
 * steps there are. The current step lives in the store, where the buttons here and the step
 * indicator both change it. The request is sent only from the last step.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { omniSync } from '@/core/omni/omniSync'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { groupsBySteps } from '@/forms/requisites/CreditProgramRequisiteGroups'
import { BoundForm } from '@/forms/state/BoundForm'
import { useFormValues } from '@/forms/state/formValues'
import { StepButtons } from '@/forms/steps/StepButtons'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { RecentServiceHistory } from '@/history/requests/RecentServiceHistory'
import { hasReturned } from '@/platform/browserSteps'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { scrollHelper } from '@/ui/scroll/scrollHelper'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import type { CreditProgram } from '../programs/creditPrograms'
import { CreditRequestSteps } from './CreditRequestSteps'
import { requestCredit } from './creditRequest'
import { creditRequestActions, creditRequestForm } from './creditRequestSlices'
import { useCreditProgram } from './useCreditProgram'

const { setStep, pickProgram, clearProgram } = creditRequestActions
const programMap = { title: 'name', description: 'description' } as const
const programCheck = check({ handler: required, message: 'credits/open/chooseCreditProductCheck' })

/** What the calculator has put into the address. The program's conditions then limit it. */
function fillFromAddress(search: string) {
  // Dropped first, because the values that follow have not been fitted to any program yet.
  creditRequestForm.change('fittedTo', undefined)
  for (const name of ['program', 'currency', 'amount', 'term', 'paymentType'] as const) {
    // Only the program has another name in the address. A missing or empty parameter leaves the
    // form's value alone: `?programId=5&amount=1000` changes the program and the amount but not
    // the term.
    const value = getQueryParamFromLocation(search, name === 'program' ? 'programId' : name)
    if (value) creditRequestForm.change(name, value)
  }
}

/** Goes on with the customer's draft, unless the address names another program. */
function useAddressedProgram(program: CreditProgram | undefined) {
  const search = useSelector(({ routing }) => routing.location.search)
  // An effect event sees the latest `program` without making it a dependency. As a dependency it
  // would run the effect below again once the program has loaded, sending the customer back to the
  // first step and filling the form anew.
  const fill = useEffectEvent(() => {
    // Has to precede the comparison, which needs the program id from the address to be in the form
    // already.
    fillFromAddress(search)
    // Another program is fitted to these values when it has been loaded.
    if (program && program.id === creditRequestForm.values().program) pickProgram(program)
  })
  // A layout effect runs before the browser paints, so the previous step and values don't flash
  // up.
  useLayoutEffect(() => {
    setStep(0)
    const { draft } = creditRequestForm
    const hasDraft = omniSync.draftAt(draft) !== undefined
    const programId = getQueryParamFromLocation(search, 'programId')
    // Without a program in the address the draft is kept as it is; only a form without a draft is
    // cleared.
    if (!programId) {
      if (!hasDraft) clearProgram()
      return undefined
    }
    if (hasDraft && creditRequestForm.values().program === programId) {
      // New figures from the calculator leave the other answers as they are.
      if (!hasReturned()) fill()
      // No cleanup here, because the draft was continued and not set aside.
      return undefined
    }
    // Sets the draft aside before the form is filled; in the other order the address would
    // overwrite it. The cleanup brings it back when the address changes or the page is left.
    omniSync.begin(draft.path)
    fill()
    return () => omniSync.bringBack(draft.path)
  }, [search])
}

/** Scrolls to the top of the form for a new step, and for a program chosen in the calculator above. */
function useTopOfForm(step: number) {
  const top = useRef<HTMLDivElement>(null)
  const location = useSelector(({ routing }) => routing.location)
  // Starts with the current values, so the first run of the effect does not scroll. Locations are
  // compared by reference: a new location object scrolls even if the step is the same.
  const shown = useRef({ step, location })
  useEffect(() => {
    if (shown.current.step === step && shown.current.location === location) return
    shown.current = { step, location }
    scrollHelper.scrollToElement(top.current, getState().app.mobile, { mobileDelay: 1 })
  }, [step, location])
  return top
}

export function CreditRequestForm() {
  const programs = useSelector(selectData(dataIds.CREDIT_PROGRAMS))
  const { program: chosen } = useFormValues(creditRequestForm, ['program'])
  // An id that is not in the list of programs, such as one from an old draft, counts as no choice:
  // nothing is loaded and the history is shown.
  const programId = programs.find(({ id }) => id === chosen)?.id
  const { program, hasFailed, reload } = useCreditProgram(programId)
  const step = useSelector(({ credits }) => credits.creditRequest.step)
  // Steps count from zero, so with three groups of requisites step 2 is the last.
  const isLast = step >= groupsBySteps(program?.requisiteGroups).length - 1
  const top = useTopOfForm(step)
  useAddressedProgram(program)

  // Submitting does nothing until the program has loaded and the last step is reached; there
  // `nextStep` is undefined. The key on the steps makes React build them anew for another program,
  // so no local state is carried over. The loader shows only while a chosen program is neither
  // loaded nor failed.
  return (
    <BoundForm
      form={creditRequestForm}
      className="ryx-page"
      onSubmit={values => program && isLast && requestCredit(program, values)}
    >
      <Page
        below={!programId && <RecentServiceHistory targetType="CREDIT" />}
        footer={
          program && (
            <StepButtons
              nextStep={isLast ? undefined : () => setStep(step + 1)}
              prevStep={step > 0 ? () => setStep(step - 1) : undefined}
            />
          )
        }
      >
        <div ref={top}>
          <ProductPicker
            name={creditRequestForm.fields.program}
            pickerId={PICKER_NAME.NEW_CREDIT_REQUEST}
            labelText="credits/open/creditProduct"
            pickText="credits/open/chooseCreditProduct"
            emptyText="credits/open/creditsNotAvailable"
            items={programs}
            itemsMap={programMap}
            validate={programCheck}
            onClear={() => clearProgram()}
            // The description is shown below, with the link to the conditions.
            noDescription
            required
          />
        </div>
        {program && <CreditRequestSteps key={program.id} program={program} step={step} />}
        {hasFailed && <FetchFailure onReload={reload} />}
        {programId && !program && !hasFailed && <Loader />}
      </Page>
    </BoundForm>
  )
}
