/*
 * Describes the blocks of personal data and their fields as one constant table, and reads the
 * bank's settings for those blocks from the store. A block carries three names: `id` finds its
 * settings, `flag` marks it in the shared state and `group` points into the customer's record. The
 * selector turns the list of settings into a map by id; the title helpers look blocks up in that
 * map and cope with settings that are not there. The order of the table matters, as both the page
 * and the request follow it.
 */
import type { UserInfo } from '@/core/data/customer'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { maskingFieldsSelector } from '@/forms/state/maskingFields'
import type { TextKey } from '@/i18n/dictionary'
import type { PICKER_NAME } from '@/ui/picker/pickerNames'

/**
 * Optional parts have a meaning when absent. `nameShort` has none of them, so it takes any text of
 * up to 255 characters and is not masked, while `inn` has its own kind, a limit of 12 and the mask
 * for document numbers.
 */
export interface PersonalField {
  /** The field's name in the record, the form and the request. It is unique among all blocks. */
  readonly name: string
  /**
   * The key cannot be derived from `name`: `passportDate` is labelled by 'user/passportDate2' and
   * `phone` by 'user/homePhone'.
   */
  readonly label: TextKey
  /**
   * Often the label's key with 'Prompt' added, but not by rule: `subject` has
   * 'address/addressSubject' as its label and 'address/statePrompt' here. Write it out for every
   * new field.
   */
  readonly prompt: TextKey
  /** Any text when absent. */
  readonly kind?:
    | 'country'
    | 'date'
    | 'digits'
    | 'divisionCode'
    | 'docType'
    | 'email'
    | 'inn'
    | 'insurance'
    | 'phone'
    | 'zip'
  /** 255 when absent. */
  readonly maxLength?: number
  /** The bank's setting that hides a part of the value. */
  readonly masking?: keyof ReturnType<typeof maskingFieldsSelector>
  /**
   * Set for the fields of kind 'country' and 'docType', and for no others. Each of those four
   * fields has an identifier of its own, so two pickers of the same kind, such as `citizenship`
   * and `country`, stay apart.
   */
  readonly pickerId?: keyof typeof PICKER_NAME
}

/**
 * The names of a block are not interchangeable, even though some blocks have the same `id` and
 * `flag`. The passport block is 'Passport' in the settings, 'PersonalDoc' in the shared state and
 * 'passport' in the record, and the birth block even swaps its words: 'BirthPlaceDate' against
 * 'BirthDatePlace'.
 */
export interface PersonalBlock {
  /** Its name in the bank's settings. */
  readonly id: string
  /** Its name in the state that the customer's devices share. */
  readonly flag: string
  /**
   * Tied to the keys of `UserInfo`, so a misspelt group does not compile. `blockTitles` also
   * builds the request's keys from it: 'passport' becomes 'passportHeader'.
   */
  readonly group: keyof UserInfo
  /**
   * Blocks with similar documents keep their names unique by a prefix, as in `passportNumber` and
   * `residencePassportNumber`.
   */
  readonly fields: readonly PersonalField[]
}

/** The personal data that the customer can ask the bank to change, in the order of the page and of the request. */
export const personalDataBlocks: readonly PersonalBlock[] = [
  {
    id: 'PersonalData',
    flag: 'PersonalData',
    group: 'personalData',
    fields: [
      { name: 'nameShort', label: 'user/fioShort', prompt: 'user/fioShortPrompt' },
      { name: 'nameFull', label: 'user/fioFull', prompt: 'user/fioFullPrompt' },
      { name: 'nameInt', label: 'user/fioLatin', prompt: 'user/fioLatinPrompt' },
      { name: 'inn', label: 'user/inn', prompt: 'user/innPrompt', kind: 'inn', maxLength: 12, masking: 'docNumber' },
    ],
  },
  {
    id: 'BirthPlaceDate',
    flag: 'BirthDatePlace',
    group: 'birthPlaceDate',
    fields: [
      { name: 'birthDate', label: 'user/birthdate', prompt: 'user/birthdatePrompt', kind: 'date', masking: 'date' },
      { name: 'birthPlace', label: 'user/birthPlace', prompt: 'user/birthPlacePrompt', masking: 'place' },
      {
        name: 'citizenship',
        label: 'user/citizenship',
        prompt: 'user/citizenshipPrompt',
        kind: 'country',
        pickerId: 'USER_INFO_CITIZENSHIP',
      },
    ],
  },
  {
    id: 'Passport',
    flag: 'PersonalDoc',
    group: 'passport',
    fields: [
      {
        name: 'personalIdDocType',
        label: 'user/personalDocType',
        prompt: 'user/personalDocTypePrompt',
        kind: 'docType',
        pickerId: 'USER_INFO_PERSONAL_DOC_TYPE',
      },
      {
        name: 'passportSeries',
        label: 'user/passportSeries',
        prompt: 'user/passportSeriesPrompt',
        kind: 'digits',
        maxLength: 30,
        masking: 'docSeries',
      },
      {
        name: 'passportNumber',
        label: 'user/passportNumber',
        prompt: 'user/passportNumberPrompt',
        kind: 'digits',
        maxLength: 30,
        masking: 'docNumber',
      },
      {
        name: 'passportDate',
        label: 'user/passportDate2',
        prompt: 'user/passportDate2Prompt',
        kind: 'date',
        masking: 'date',
      },
      { name: 'passportPlace', label: 'user/passportPlace', prompt: 'user/passportPlacePrompt', masking: 'place' },
      {
        name: 'issueUnit',
        label: 'user/issueUnit',
        prompt: 'user/issueUnitPrompt',
        kind: 'divisionCode',
        maxLength: 7,
        masking: 'docNumber',
      },
      {
        name: 'passportExpiryDate',
        label: 'user/passportExpiryDate',
        prompt: 'user/passportExpiryDatePrompt',
        kind: 'date',
        masking: 'date',
      },
    ],
  },
  {
    id: 'ArrivalDoc',
    flag: 'ResidenceDoc',
    group: 'arrivalDoc',
    fields: [
      {
        name: 'residenceIdDocType',
        label: 'user/residenceDocType',
        prompt: 'user/residenceDocTypePrompt',
        kind: 'docType',
        pickerId: 'USER_INFO_RESIDENCE_DOC_TYPE',
      },
      {
        name: 'residencePassportSeries',
        label: 'user/residencePassportSeries',
        prompt: 'user/residencePassportSeriesPrompt',
        maxLength: 30,
        masking: 'docSeries',
      },
      {
        name: 'residencePassportNumber',
        label: 'user/residencePassportNumber',
        prompt: 'user/residencePassportNumberPrompt',
        kind: 'digits',
        maxLength: 30,
        masking: 'docNumber',
      },
      {
        name: 'residencePassportDate',
        label: 'user/residencePassportDate',
        prompt: 'user/residencePassportDatePrompt',
        kind: 'date',
        masking: 'date',
      },
      {
        name: 'residencePassportPlace',
        label: 'user/residencePassportPlace',
        prompt: 'user/residencePassportPlacePrompt',
        masking: 'place',
      },
      {
        name: 'residencePassportExpiryDate',
        label: 'user/residencePassportExpiryDate',
        prompt: 'user/residencePassportExpiryDatePrompt',
        kind: 'date',
        masking: 'date',
      },
    ],
  },
  {
    id: 'MigrationCard',
    flag: 'MigrationCard',
    group: 'migrationCard',
    fields: [
      {
        name: 'migrationCardDate',
        label: 'user/migrationCardDate',
        prompt: 'user/migrationCardDatePrompt',
        kind: 'date',
        masking: 'date',
      },
      {
        name: 'migrationCardNumber',
        label: 'user/migrationCardNumber',
        prompt: 'user/migrationCardNumberPrompt',
        kind: 'digits',
        maxLength: 14,
        masking: 'docNumber',
      },
      {
        name: 'migrationCardValidTo',
        label: 'user/migrationCardValidTo',
        prompt: 'user/migrationCardValidToPrompt',
        kind: 'date',
        masking: 'date',
      },
    ],
  },
  {
    id: 'Address',
    flag: 'Address',
    group: 'address',
    fields: [
      {
        name: 'country',
        label: 'address/addressCountry',
        prompt: 'address/addressCountryPrompt',
        kind: 'country',
        pickerId: 'USER_INFO_COUNTRY',
      },
      { name: 'subject', label: 'address/addressSubject', prompt: 'address/statePrompt', masking: 'place' },
      {
        name: 'placeType',
        label: 'address/addressPlaceType',
        prompt: 'address/placeTypePrompt',
        maxLength: 20,
        masking: 'place',
      },
      { name: 'city', label: 'address/addressCity', prompt: 'address/cityPrompt', masking: 'place' },
      { name: 'place', label: 'address/addressPlace', prompt: 'address/placePrompt', masking: 'place' },
      {
        name: 'fullAddress',
        label: 'address/addressFullAddress',
        prompt: 'address/addressPrompt',
        maxLength: 4000,
        masking: 'place',
      },
      {
        name: 'zip',
        label: 'address/addressZip',
        prompt: 'address/zipPrompt',
        kind: 'zip',
        maxLength: 30,
        masking: 'place',
      },
    ],
  },
  {
    id: 'Contacts',
    flag: 'Contacts',
    group: 'contacts',
    fields: [
      {
        name: 'phone',
        label: 'user/homePhone',
        prompt: 'user/homePhonePrompt',
        kind: 'phone',
        maxLength: 18,
        masking: 'phone',
      },
      {
        name: 'workPhone',
        label: 'user/workPhone',
        prompt: 'user/workPhonePrompt',
        kind: 'phone',
        maxLength: 18,
        masking: 'phone',
      },
      {
        name: 'mobilePhone',
        label: 'user/mobilePhone',
        prompt: 'user/mobilePhonePrompt',
        kind: 'phone',
        maxLength: 18,
        masking: 'phone',
      },
      {
        name: 'SMSPhone',
        label: 'user/smsPhone',
        prompt: 'user/smsPhonePrompt',
        kind: 'phone',
        maxLength: 18,
        masking: 'phone',
      },
      {
        name: 'fax',
        label: 'address/fax',
        prompt: 'address/faxPrompt',
        kind: 'phone',
        maxLength: 20,
        masking: 'phone',
      },
      { name: 'email', label: 'address/email', prompt: 'address/emailPrompt', kind: 'email', masking: 'email' },
    ],
  },
  {
    id: 'AddInfo',
    flag: 'AddInfo',
    group: 'addInfo',
    fields: [
      {
        name: 'insuranceNumber',
        label: 'user/insuranceNumber',
        prompt: 'user/insuranceNumberPrompt',
        kind: 'insurance',
        maxLength: 15,
        masking: 'docNumber',
      },
    ],
  },
]

/**
 * The settings of one block as they lie in the store. Everything is optional, so readers go
 * through `?.` and need an answer for a missing part.
 */
interface BlockConfig {
  readonly header?: {
    /**
     * Matches the `id` of a `PersonalBlock`, not its `flag` or `group`, and becomes the key in the
     * map of settings.
     */
    readonly id?: string
    /**
     * One entry for each language. `blockTitle` takes the first with 'ru' and does not fall back
     * to another language, so a block with only other labels has an empty title.
     */
    readonly labels?: readonly { readonly language?: string; readonly label?: string }[]
  }
  /**
   * The title helpers do not look at this, so a disabled block still gets its title in the
   * request.
   */
  readonly isDisabled?: boolean
}

/**
 * Declaration merging adds `personalData` to the shared `Configs` type, which lets the selector
 * below read it without a cast. It affects types only and leaves no code at run time, so nothing
 * here proves that the bank really sent these settings.
 */
declare module '@/core/data/configs' {
  interface Configs {
    readonly personalData?: {
      readonly blocks?: readonly BlockConfig[]
      /** "PNG" */
      readonly allowedPhotoTypes?: readonly string[]
    }
  }
}

/**
 * `Partial` makes a lookup by an unknown id `undefined` for the compiler too, so callers have to
 * handle a block without settings.
 */
export type BlockConfigs = Readonly<Partial<Record<string, BlockConfig>>>

/**
 * Turns `[{ header: { id: 'Passport' } }]` into an object with that block under `Passport`. If two
 * blocks share an id, the later one wins. A block without an id lands under the key 'undefined',
 * which no entry of the table asks for. When there are no settings the result is `undefined` and
 * not an empty map, and `blockTitle` accepts both.
 */
export const personalDataBlocksSelector = createSelector(
  [(state: RootState) => selectData(dataIds.CONFIGS)(state).personalData?.blocks],
  (blocks): BlockConfigs | undefined => blocks && Object.fromEntries(blocks.map(block => [block.header?.id, block])),
)

/** The bank's title for the block; empty if it has none. */
export const blockTitle = ({ id }: PersonalBlock, configs: BlockConfigs | undefined): string =>
  configs?.[id]?.header?.labels?.find(({ language }) => language === 'ru')?.label ?? ''

/** The titles as a request's `additionalReqs` has them. */
export const blockTitles = (configs: BlockConfigs | undefined) =>
  Object.fromEntries(personalDataBlocks.map(block => [`${block.group}Header`, blockTitle(block, configs)]))
