/*
 * Turns three kinds of profile request into labelled rows: a switch of two-phase authorization, a
 * change of personal data, and the creation or deletion of a Visa alias. Each renderer passes its
 * list of row builders to `documentRenderer`. For personal data, `isChanged` splits the fields of
 * `personalDataBlocks` in two: the changed ones stand together under one heading, the others
 * follow section by section, and both sides read their text through `fieldValueOf`. The alias
 * request also looks up its card in the store.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { firstCharToLowerCase } from '@/core/utils/texts'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import { localize } from '@/i18n/localize'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { productNameWithLastDigits } from '@/i18n/numbers/productNumbers'
import { formatDivisionCodeInput } from '@/i18n/person/divisionCode'
import { formatDateFromServer, formatInsuranceFromServer } from '@/i18n/person/personalData'
import { localizeText } from '@/i18n/translate'
import type { DocumentFields } from '../documentRecords'
import { historyFields } from '../fields/historyFields'
import { type PersonalBlock, type PersonalField, personalDataBlocks } from '../personalDataBlocks'
import type { PersonalDataRequest, VisaAliasRequest } from '../requestRecords'
import type { HistoryItem } from '../rows'
import { documentRenderer, type RowBuilder } from './documentRenderer'
import { aliasRow } from './payments/visaTransfer'
import { branchAliases, branchRow } from './requestBlocks'

const { client, clientDocument, custom, docDate, docNumber, logoVisa, noteFromBank, offer, operationType } =
  historyFields

/** The `status` of this request is the new setting, not the state of the request. */
const twoPhaseMode: RowBuilder<DocumentFields> = ({ status }) =>
  ['true', 'false'].includes(String(status)) &&
  custom(
    localize(String(status) === 'true' ? 'user/twoPhaseAuthorizationTrue' : 'user/twoPhaseAuthorizationFalse'),
    'user/twoPhaseAuthorizationType',
  )

export const twoPhaseAuthChangeRenderer = documentRenderer<DocumentFields>({
  aliases: { ...branchAliases, name: ['customer'] },
  rows: [docDate, docNumber, branchRow, client, clientDocument, twoPhaseMode, noteFromBank],
})

/**
 * Keyed by the `kind` of a field. A kind without an entry is no error: `fieldValueOf` then shows
 * the value as the server sent it.
 */
const formats: Readonly<Partial<Record<NonNullable<PersonalField['kind']>, (value: string) => string>>> = {
  date: formatDateFromServer,
  divisionCode: formatDivisionCodeInput,
  insurance: formatInsuranceFromServer,
  phone: formatPhoneFromServer,
}

/**
 * With no `changed` list, or with something other than an array, no field counts as changed, so
 * every filled field goes to its ordinary section.
 */
const isChanged = ({ additionalReqs }: PersonalDataRequest, { name }: PersonalField) =>
  Array.isArray(additionalReqs?.changed) && additionalReqs.changed.includes(name)

/** In the bank's record a field that was emptied is there, and one that was empty before is absent. */
function fieldValueOf(request: PersonalDataRequest, group: PersonalBlock['group'], field: PersonalField): string {
  const { name, kind, pickerId } = field
  // The request record has no section for the living address, so its fields read as an empty
  // string here.
  const section = group === 'livingAddress' ? undefined : request[group]
  // Only an exact empty string means removal. A missing or null value passes on and ends as an
  // empty string, which the callers can tell from the removal text.
  if (section?.[name] === '') return localizeText('user/removedData')
  // The name of an item that was picked by its id is in a field of its own.
  const value = String(section?.[pickerId ? `${name}Name` : name] ?? '')
  // An empty value skips the formatter, and a formatter that returns nothing usable gives way to
  // the raw value.
  return (value && kind && formats[kind]?.(value)) || value
}

/** What the customer changes, while they sign it. A value that they have removed is told too. */
function changedRows(request: PersonalDataRequest): readonly HistoryItem[] {
  const rows = personalDataBlocks.flatMap(({ group, fields }) =>
    fields
      .filter(field => isChanged(request, field))
      .map(field => custom(fieldValueOf(request, group, field) || localizeText('user/removedData'), field.label)),
  )
  const heading: HistoryItem = { name: localize('user/changedData'), value: '%HEADER%', check: true }
  // Without changes the heading goes too, so it can't stand above nothing.
  return rows.length > 0 ? [heading, ...rows] : []
}

/** The other values of a section, without the empty ones. */
const sectionRows =
  ({ group, fields }: PersonalBlock): RowBuilder<PersonalDataRequest> =>
  request => {
    const title = String(request.additionalReqs?.[`${group}Header`] ?? '')
    // A section without a title in `additionalReqs` keeps its heading row, but with an empty name.
    const heading: HistoryItem = {
      name: title && localize('user/questionnaireRequisites', firstCharToLowerCase(title)),
      value: '%HEADER%',
      check: true,
    }
    // Leaving out the changed fields keeps them from being shown twice, as `changedRows` has them
    // already. An unchanged field that holds an empty string stays, because its text is the
    // removal notice.
    const rows = fields
      .filter(field => !isChanged(request, field) && fieldValueOf(request, group, field))
      .map(field => custom(fieldValueOf(request, group, field), field.label))
    return rows.length > 0 && [heading, ...rows]
  }

export const personalDataRequestRenderer = documentRenderer<PersonalDataRequest>({
  aliases: { ...branchAliases, docNumber: ['docNumber', 'documentNumber'] },
  rows: [
    changedRows,
    docDate,
    docNumber,
    branchRow,
    ({ currentPersonalData }) => client({ name: currentPersonalData?.nameFull }),
    ({ currentPassport = {} }) => clientDocument(currentPassport),
    ...personalDataBlocks.map(sectionRows),
    noteFromBank,
  ],
})

/**
 * Any other value, a missing one included, is treated as a creation.
 */
const isDeletion = (request: VisaAliasRequest) => request.operationType === 'DELETE'

const visaAliasCardRow: RowBuilder<VisaAliasRequest> = ({ cardId }) => {
  // The card is read from the store when the row is built, so `CARDS` must be loaded by then; the
  // renderer below names it among its providers. An unknown id gives no row.
  const card = selectData(dataIds.CARDS)(getState()).find(({ id }) => id === cardId)
  return card && custom(productNameWithLastDigits(card), 'history/card')
}

/**
 * A creation passes its offer on as it is, while a deletion does so only if the offer has
 * `showForDeletion` set.
 */
export const visaAliasRequestRenderer = documentRenderer<VisaAliasRequest>({
  dataProviderConfig: { providers: { cards: dataIds.CARDS, aliasTypes: dataIds.ALIAS_TYPES } },
  aliases: { type: ['type', 'docType'] },
  rows: [
    logoVisa,
    request =>
      operationType(request, {
        value: localize(`history/type/visaDirectService/${isDeletion(request) ? 'delete' : 'create'}`),
      }),
    request => docDate({ ...request, dateFormat: DATE_FORMAT }),
    docNumber,
    aliasRow,
    visaAliasCardRow,
    request => (request.offer?.showForDeletion || !isDeletion(request)) && offer(request),
  ],
})
