/*
 * Reduces the loaded list of field kinds to one flag per kind, and keeps the same result object
 * while the list is unchanged.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'

interface MaskedFieldKind {
  readonly fieldName?: string
  readonly need?: boolean
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly MASKING_FIELDS: readonly MaskedFieldKind[]
  }
}

/** The kinds of personal data that the bank shows partly hidden: such fields accept stars and can't be copied. */
export const maskingFieldsSelector = createSelector([selectData(dataIds.MASKING_FIELDS)], (kinds = []) => {
  // One entry with `need` is enough: false, true, false for the same name still puts it in the
  // set. Before the list has loaded, the set is empty and every flag is false.
  const masked = new Set(kinds.filter(({ need }) => need).map(({ fieldName }) => fieldName))
  return {
    email: masked.has('polya_soderzhashchie_email'),
    address: masked.has('polya_soderzhashchie_adres'),
    date: masked.has('polya_soderzhashchie_datu'),
    place: masked.has('polya_soderzhashchie_mestopolozhenie'),
    docNumber: masked.has('polya_soderzhashchie_nomer_dokumenta'),
    docSeries: masked.has('polya_soderzhashchie_seriyu_dokumenta'),
    phone: masked.has('polya_soderzhashchie_telefon'),
  }
})
