/*
 * Builds the fines page and the tax page, which share one component and differ only in the kind
 * passed down. A number sent from the form goes to uinChargesActions, and what it finds is read
 * back from charges.UIN in the store; charges found by the saved requisites come from
 * charges.IP[kind]. The form and the results below it talk through the store alone: the form looks
 * at the same records to choose its focus and the look of its button. RegisterFrame holds both
 * back until the saved requisites are read.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { uinChargesActions } from '@/documents/charges/uinCharges'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { lengthEquals, mandatoryHelper } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { QrScanButton } from '@/payments/qr/QrScanButton'
import { navigation } from '@/platform/navigation'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { ChargesPage } from '../ChargesFrame'
import { chargeSearchActions } from '../requisites/chargeSearchActions'
import { searchKinds } from '../requisites/searchKinds'
import { ChargesSearchResult } from './ChargesSearchResult'
import { type OfRegister, RegisterFrame } from './RegisterFrame'

/** One form for both kinds. Each keeps its last number in a field of its own. */
const uinForm = declareForm<Readonly<Record<'uinValue' | 'uinValuePenalty', string>>>('ChargesUinSearchForm', {
  keeps: 'draft',
})

/** "20 или 25" */
const lengthsInWords = new Intl.ListFormat('ru', { type: 'disjunction' })

function UinSearchForm({ kind }: OfRegister) {
  // A list of allowed lengths, not one number. The validator gets the list whole, and the message
  // needs it as strings, because Intl.ListFormat takes nothing else.
  const length = useSelector(state => state.GISGMPConfigurations.data.uinLength)
  const isSearching = useSelector(({ charges }) => charges.UIN.searchRequisitesResultII.fetching)
  // One charge in either result is enough. The search button then turns secondary, as the customer
  // already has something to act on.
  const hasResults = useSelector(({ charges }) =>
    [charges.UIN.searchRequisitesResultII, charges.IP[kind].searchRequisitesResult].some(
      ({ items }) => items.length > 0,
    ),
  )
  // The scan button needs both this setting and the description among the user's services; without
  // either it isn't drawn.
  const offersScan = useSelector(selectData(dataIds.CONFIGS)).chargeConfig?.chargesUseQRCode
  const mayScan = useSelector(selectData(dataIds.USER_SERVICES)).chargeScanQRDesc
  // The field and the text suffix are chosen together so that they can't drift apart. For fines
  // the label key ends in "uin/label/isPenalty", for taxes in plain "uin/label". The const
  // assertion keeps the literal types, which the lookup in uinForm.fields relies on.
  const [field, ofKind] = kind === 'fines' ? (['uinValuePenalty', '/isPenalty'] as const) : (['uinValue', ''] as const)
  // While the page has nothing else to show, the number can be typed at once.
  const isFirstStep = useSelector(
    ({ charges }) => !charges.IP[kind].requisites && !charges.UIN.searchRequisitesResultII.initialized,
  )
  return (
    <BoundForm
      form={uinForm}
      className="ryx-form ryx-charges__form"
      onSubmit={values => void uinChargesActions.fetchChargesII(values[field], searchKinds[kind].chargeType)}
    >
      {offersScan && mayScan && <QrScanButton />}
      <InputField
        name={uinForm.fields[field]}
        labelText={`charges/requestForm/field/uin/label${ofKind}`}
        placeholderText={`charges/requestForm/field/uin/placeholder${ofKind}`}
        mask={maskTemplates.uin}
        validate={check(mandatoryHelper('errors/mandatoryField'), {
          handler: lengthEquals,
          length,
          message: ['validator/strictLength', lengthsInWords.format(length.map(String))],
        })}
        autoFocus={isFirstStep}
        required
      />
      <div className="ryx-charges__buttons">
        <SubmitButton classModifiers={hasResults ? 'second' : undefined} isBusy={isSearching}>
          <Text k="charges/requestForm/button/search" />
        </SubmitButton>
      </div>
    </BoundForm>
  )
}

function Results({ kind }: OfRegister) {
  const byUin = useSelector(({ charges }) => charges.UIN.searchRequisitesResultII)
  const { requisites, searchRequisitesResult } = useSelector(({ charges }) => charges.IP[kind])
  const { chargeType } = searchKinds[kind]
  // The store has one result by number for both pages, so charges of the other type are dropped
  // here. The block below is also left out unless that search was made for this page's type: a
  // search for a fine leaves no empty list on the tax page.
  const items = byUin.items.filter(charge => charge.chargeType === chargeType)
  // The page itself searches only by the saved requisites when it opens.
  useMountEffect(() => void uinChargesActions.readAnew())
  // New documents may change either list, so both searches run again, unlike on mount. The
  // promises are not awaited, as the results arrive through the store.
  useNewDocuments(() => {
    void uinChargesActions.readAnew()
    void chargeSearchActions.readAnew(kind)
  })
  return (
    <>
      {byUin.chargesType === chargeType && (
        <ChargesSearchResult kind={kind} searchResult={{ ...byUin, items }} searchByUser />
      )}
      {requisites && <ChargesSearchResult kind={kind} searchResult={searchRequisitesResult} />}
    </>
  )
}

/** Fines or taxes: a search by number, and what the bank has found by the saved requisites. */
const ChargesIpPage = ({ kind }: OfRegister) => (
  <ChargesPage title={`charges/${kind}/ip/nav/header`}>
    <RegisterFrame kind={kind}>
      <HeaderBlock>
        <UinSearchForm kind={kind} />
      </HeaderBlock>
      <Results kind={kind} />
      <div className="ryx-charges__buttons">
        <Button classModifiers="second" onClick={() => navigation.move(`/charges/${kind}/link`)}>
          <Text k="charges/link/docs" />
        </Button>
      </div>
    </RegisterFrame>
  </ChargesPage>
)

/**
 * The two pages are separate components, so React mounts everything anew when one replaces the
 * other. The effects that run on mount depend on this, as they read the kind just once.
 */
export const FinesPage = () => <ChargesIpPage kind="fines" />
export const TaxChargesPage = () => <ChargesIpPage kind="taxes" />
