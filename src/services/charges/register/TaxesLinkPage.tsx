/*
 * Collects the personal data by which taxes are looked for. The data known from the store fills
 * the form and also goes to the validators as initial values. The form has two ways out:
 * submitting it starts a search with the typed values, while the save button passes them to
 * saveAndSubscribe. The sheet at the end lists the saved requisites, not the text being typed. The
 * form appears only if the configuration offers this kind of search.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { taxpayerDocTypes } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import type { ValidationRule } from '@/forms/validation/validate'
import { inn, insuranceNumber, regex, required } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { unmaskInsuranceNumber } from '@/i18n/masks/documents'
import { getMask } from '@/i18n/masks/templates'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { ChargesPage } from '../ChargesFrame'
import { AutoSearchSheet } from '../requisites/AutoSearchSheet'
import { chargeSearchActions } from '../requisites/chargeSearchActions'
import { RequisitesButtons, saveAndSubscribe } from '../requisites/RequisitesButtons'
import type { SearchRequisites, Taxpayer } from '../requisites/searchKinds'
import { RegisterFrame } from './RegisterFrame'
import { taxpayerForm as form, hasPassport, selectKnownTaxpayer } from './taxpayerForm'

const texts = 'charges/taxes/ip/search'
/**
 * The order of the rows in the sheet, and the source of the names that the field helper accepts.
 * The isIndividual switch isn't listed, so the sheet doesn't show it.
 */
const listed = [
  'lastName',
  'firstName',
  'middleName',
  'inn',
  'insuranceNumber',
  'docType',
  'docSerial',
  'docNumber',
] as const

const docTypes = [
  { id: taxpayerDocTypes.PASSPORT, titleKey: 'charges/taxes/ip/docType/items/passport' },
  { id: taxpayerDocTypes.FOREIGN_CITIZEN, titleKey: 'charges/taxes/ip/docType/items/foreignCitizen' },
] as const
/**
 * Tells the picker which property holds an item's title. The titles are text keys, not finished
 * texts.
 */
const docTypesMap = { titleLocResKey: 'titleKey' }

/** What the required text fields share. */
const field = (name: Exclude<(typeof listed)[number], 'docType'>, ...rules: readonly ValidationRule[]) =>
  ({
    name: form.fields[name],
    labelText: `${texts}/${name}/label`,
    placeholderText: `${texts}/${name}/placeholder`,
    validate: check({ handler: required }, ...rules),
    required: true,
  }) as const

function TaxpayerFields({ known }: { readonly known: Taxpayer }) {
  // Read from the form's current values, so the last two fields change their rules as soon as
  // another type is picked. A passport needs an exact count of digits; a foreign document needs
  // just some text, of at most 6 and 10 characters.
  const isPassport = useSelector(hasPassport)
  // The flag for document numbers also governs the inn and the insurance number; the passport's
  // series has a flag of its own.
  const { docNumber: hidesNumbers, docSeries: hidesSeries } = useSelector(maskingFieldsSelector)
  // Used for both the typed value and the known one, so that the validator gets them in the same
  // form.
  const unmask = (text: string) => unmaskInsuranceNumber(text, hidesNumbers)
  // Name and digits together fix the field, its pattern and its mask. "Serial" with 4 gives the
  // field docSerial, the pattern of exactly four digits and the mask "passportSerial". "Number"
  // with 6 accepts 123456 but not 12345.
  const ofPassport = (name: 'Serial' | 'Number', digits: number, isHidden: boolean) => ({
    ...field(`doc${name}`, {
      handler: regex,
      regex: [new RegExp(`^\\d{${digits}}$`)],
      initialValue: known[`doc${name}`],
      message: `${texts}/passport${name}/invalid`,
    }),
    mask: getMask(`passport${name}`, isHidden),
    sensitiveData: isHidden,
    digitsOnly: true,
  })
  // Properties written after a spread win over those in it. The middle name relies on this order:
  // it takes its texts from the helper but drops the required rule, since not everyone has one.
  return (
    <>
      <InputField {...field('lastName')} maxLength={160} />
      <InputField {...field('firstName')} maxLength={160} />
      <InputField {...field('middleName')} maxLength={160} validate={undefined} required={false} />
      <InputField
        {...field('inn', { handler: inn, initialValue: known.inn, message: `${texts}/inn/invalid` })}
        mask={getMask('inn12', hidesNumbers)}
        sensitiveData={hidesNumbers}
        digitsOnly
      />
      <InputField
        {...field('insuranceNumber', {
          handler: insuranceNumber,
          unmask,
          initialValue: unmask(known.insuranceNumber ?? ''),
        })}
        mask={getMask('insuranceNumber', hidesNumbers)}
        sensitiveData={hidesNumbers}
        digitsOnly
      />
      <ProductPicker
        name={form.fields.docType}
        labelText={`${texts}/docType/label`}
        items={docTypes}
        itemsMap={docTypesMap}
        hideClearLink
        required
      />
      {isPassport ? (
        <InputField {...ofPassport('Serial', 4, hidesSeries)} />
      ) : (
        <InputField {...field('docSerial')} maxLength={6} />
      )}
      {isPassport ? (
        <InputField {...ofPassport('Number', 6, hidesNumbers)} />
      ) : (
        <InputField {...field('docNumber')} maxLength={10} />
      )}
      <SwitchField switch name={form.fields.isIndividual} labelText={`${texts}/isIndividual/label`} />
    </>
  )
}

function Buttons() {
  const { valid, handleSubmit } = useForm(form)
  // The form's values as a whole become the esia part of the requisites, the same part that the
  // sheet reads back.
  const save = handleSubmit(esia => saveAndSubscribe('taxes', { esia }))
  return <RequisitesButtons kind="taxes" onSave={save} isValid={valid} />
}

/**
 * The requisites hold the document type as an id, so it is turned into its title first; an unknown
 * id leaves the value undefined. If esia is absent, the eight rows still appear, without values.
 */
function rowsOf({ esia = {} }: SearchRequisites) {
  const docType = docTypes.find(({ id }) => id === esia.docType)
  const values = { ...esia, docType: docType && localize(docType.titleKey) }
  return listed.map(name => ({ name: localize(`${texts}/${name}/label`), value: values[name] }))
}

/**
 * Enter can be pressed again while a search is running, and the second press is then ignored. The
 * state is read at the moment of the call, so the check doesn't depend on the last render.
 */
function search(esia: Taxpayer) {
  if (!getState().charges.IP.taxes.searchRequisitesResult.fetching)
    void chargeSearchActions.fetchCharges('taxes', { esia })
}

function TaxpayerForm() {
  // This depends on the document type in the form: for a foreign document the passport's series
  // and number are left out. Picking another type therefore changes the initial values, and
  // keepDirtyOnReinitialize keeps what the customer has typed from being overwritten by them.
  const known = useSelector(selectKnownTaxpayer)
  return (
    <HeaderBlock>
      <BoundForm
        form={form}
        className="ryx-form ryx-charges__form"
        initialValues={known}
        enableReinitialize
        keepDirtyOnReinitialize
        onSubmit={search}
      >
        <p>
          <Text k="charges/taxes/ip/link/explanation" />
        </p>
        <TaxpayerFields known={known} />
        <Buttons />
        {/* A browser sends a form of several fields by Enter only if it has such a button. */}
        <button type="submit" hidden />
      </BoundForm>
      <AutoSearchSheet kind="taxes" rowsOf={rowsOf} />
    </HeaderBlock>
  )
}

/** The personal data by which the bank looks for the customer's taxes. */
export function TaxesLinkPage() {
  const isOffered = useSelector(selectData(dataIds.CONFIGS)).chargeConfig?.chargesTaxesOnRequisites
  // Does nothing on mount: the effect returns form.reset, which React calls when the page is left.
  // It belongs to the page and not to TaxpayerForm, because RegisterFrame replaces its children
  // with a loader while requisites are read, and the typed data would be lost each time.
  useEffect(() => form.reset, [])
  return (
    <ChargesPage title="charges/taxes/ip/nav/header/link">
      {isOffered && (
        <RequireData optional={[dataIds.USER_INFO]}>
          <RegisterFrame kind="taxes">
            <TaxpayerForm />
          </RegisterFrame>
        </RequireData>
      )}
    </ChargesPage>
  )
}
