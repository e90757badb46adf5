/*
 * Declares the form of a taxpayer's data and keeps it in step with the saved requisites. When
 * requisites are fetched, updated or removed, the handlers below overwrite the form's values
 * through one function, filled. The known taxpayer supplies the initial values and itself looks at
 * the form, since the passport's data is included only while a passport is chosen.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { taxpayerDocTypes } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { declareForm } from '@/forms/state/declareForm'
import type { FormState } from '@/forms/state/formSlice'
import { layOutInsuranceNumber, maskPassportNumber, maskPassportSerial } from '@/i18n/masks/documents'
import { type OfKind, requisitesActions } from '../requisites/requisitesSlice'
import type { SearchRequisites, Taxpayer } from '../requisites/searchKinds'

const { PASSPORT } = taxpayerDocTypes

export const taxpayerForm = declareForm<Taxpayer>('ChargesTaxesIpSearchForm', { keeps: 'draft' })

/**
 * A form without a document type counts as one with a passport, which agrees with the type that
 * the known taxpayer starts with.
 */
export const hasPassport = (state: RootState) => (taxpayerForm.values(state).docType ?? PASSPORT) === PASSPORT

/** What the bank knows about the customer. Parts of it may be masked. */
export const selectKnownTaxpayer = createSelector(
  [selectData(dataIds.USER), selectData(dataIds.USER_INFO), hasPassport],
  ({ lastName, firstName, middleName, addInfo }, { passport, addInfo: info }, isPassport): Taxpayer => ({
    lastName,
    firstName,
    middleName,
    inn: addInfo?.inn,
    docType: PASSPORT,
    insuranceNumber: layOutInsuranceNumber(info?.insuranceNumber?.replace(/[^\d*]/g, '') ?? ''),
    ...(isPassport && { docSerial: passport?.passportSeries, docNumber: passport?.passportNumber }),
  }),
)

/** What the bank has put in or taken away isn't the customer's mistake, so no field is marked. */
const filled = (
  form: FormState,
  { kind, requisites }: OfKind & { readonly requisites: SearchRequisites | undefined },
) => (kind === 'taxes' && requisites?.esia ? { ...form, values: { ...requisites.esia }, fields: {} } : form)

// An ordinary search leaves the form as typed. Only a search that carries previous puts its
// requisites into the fields.
taxpayerForm.handleRecord(requisitesActions.searchRequest, (form, search) =>
  search.previous ? filled(form, search) : form,
)
taxpayerForm.handleRecord(requisitesActions.requisitesFetched, filled)
taxpayerForm.handleRecord(requisitesActions.requisitesUpdated, filled)
// The default matters: without an esia part, filled would return the form unchanged. The empty one
// makes it clear the values once nothing is left.
taxpayerForm.handleRecord(requisitesActions.requisitesRemoved, (form, { kind, requisites = { esia: {} } }) =>
  filled(form, { kind, requisites }),
)
// Text typed for another document is laid out as a passport's when the type becomes a passport. In
// other cases the empty object changes no field.
taxpayerForm.handleChange('docType', ({ docType, docSerial = '', docNumber = '' }) =>
  docType === PASSPORT && (docSerial || docNumber)
    ? { docSerial: maskPassportSerial(docSerial), docNumber: maskPassportNumber(docNumber) }
    : {},
)
