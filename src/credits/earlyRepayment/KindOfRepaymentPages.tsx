/*
 * Renders the two pages on which the customer first chooses a credit and then repays it early,
 * partly or in full. Both are made by pageOf from a design, which also carries the form that the
 * page writes to. KindForm looks up the chosen credit by the id held in that form, joins it with
 * the design into an application, and gives this to the fields and, on submit, to repayEarly.
 * Until a credit is found, the picker is followed only by a source field without a credit.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { formActions } from '@/forms/state/formSlice'
import { serverDate } from '@/i18n/dates/format'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { RepaymentFrame } from '../repayment/RepaymentFrame'
import { CreditFact } from '../repayment/RepaymentNotes'
import { sourceData } from '../repayment/repaymentSources'
import type { RepaymentProps } from '../repayment/sendRepayment'
import type { KindDesign } from './designs'
import { fullDesign, partialDesign } from './designs'
import { EarlyRepaymentFields, useApplication } from './EarlyRepaymentFields'
import { EarlyRepaymentSourceField } from './EarlyRepaymentSourceField'
import { repayEarly } from './earlyRepayment'
import { creditsToRepay } from './earlyRepaymentRules'

type PageProps = Pick<RepaymentProps, 'embedding'>

function KindForm({ design, embedding }: PageProps & { readonly design: KindDesign }) {
  const { form } = design
  const credits = useSelector(creditsToRepay)
  const creditId = useSelector(state => form.values(state).selectedCreditId)
  // Undefined while nothing is chosen, and also if the held id is not among the credits open to
  // early repayment. The application and the facts about the credit depend on it.
  const product = credits.find(({ id }) => id === creditId)
  const application = product && { design, form, product, embedding }
  const shown = useApplication(design, form, product)

  /** Clears the values that were typed for another credit. No field shows an error yet. */
  const forgetFormer = (id: unknown) => {
    // Picking the credit that is already chosen must not wipe what was typed for it.
    if (id === creditId) return
    // The held values are spread first, so the three undefined entries replace them, while others,
    // such as the schedule type, outlast the change of credit.
    const value = { ...form.values(), amount: undefined, source: undefined, repaymentDate: undefined }
    formActions.preset({ form: form.name, field: form.section, value })
  }

  // A submit without a chosen credit does nothing, because application is then undefined. The key
  // on EarlyRepaymentFields makes React mount them anew for another credit, so that no local state
  // of the former one is carried over.
  return (
    <BoundForm form={form} className="ryx-page" onSubmit={values => application && repayEarly(application, values)}>
      <RepaymentFrame title="earlyRepayment/title" isOnRoute isImpossible={shown?.terms.isImpossible === true}>
        <ProductPicker
          name={form.fields.selectedCreditId}
          pickerId={PICKER_NAME.CREDIT_EARLY_REPAYMENT_TARGET}
          labelText="credits/credit"
          pickText="earlyRepayment/selectCredit"
          headerText="earlyRepayment/selectCredit"
          emptyText={design === partialDesign ? 'earlyRepayment/noCredits/partly' : 'earlyRepayment/noCredits'}
          items={credits}
          itemsMap={productItemsMap}
          onPick={forgetFormer}
          withStatus
          required
        />
        {application && shown ? (
          <>
            <CreditFact label="earlyRepayment/contractNumber" value={product.contractNumber} />
            <CreditFact label="earlyRepayment/issueDate" value={serverDate(product.issueDate)} />
            <CreditFact
              label="earlyRepayment/mainDebtAmount"
              value={getFormattedAmount(product.amount, product.currencyIsoCode)}
            />
            <EarlyRepaymentFields key={product.id} {...shown} application={application} />
          </>
        ) : (
          <EarlyRepaymentSourceField credit={undefined} />
        )}
      </RepaymentFrame>
    </BoundForm>
  )
}

/** Makes a page for one kind of early repayment, on which the customer chooses the credit. */
const pageOf =
  (design: KindDesign) =>
  ({ embedding }: PageProps) => (
    <RequireData types={[dataIds.CREDITS]} optional={[...sourceData, dataIds.OFFERS, dataIds.WORK_CALENDAR]}>
      <KindForm design={design} embedding={embedding} />
    </RequireData>
  )

/**
 * Both pages are made once, when the module loads. Calling pageOf during a render would give a new
 * component type each time, and React would mount the whole form again.
 */
export const CreditEarlyRepaymentPartlyPage = pageOf(partialDesign)
export const CreditEarlyRepaymentFullPage = pageOf(fullDesign)

export const CreditEarlyRepaymentPartlyRoute = () => <CreditEarlyRepaymentPartlyPage />
export const CreditEarlyRepaymentFullRoute = () => <CreditEarlyRepaymentFullPage />
