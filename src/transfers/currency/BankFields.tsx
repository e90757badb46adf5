/*
 * Renders the controls that describe a bank in the currency transfer form, either a bank abroad or
 * one of the bank's own branches. The role, receiver or intermediary, selects through bankFields
 * which form fields a group is bound to, so one component serves both. Picking a bank calls
 * pickBank and typing a code calls setBankByBic; both write the rest of the bank's details into
 * the form, from where the other inputs get them.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { TextPicker } from '@/forms/pickers/TextPicker'
import { Text } from '@/i18n/localize'
import { unifiedFormat } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { BlockHeaderTitle } from '@/ui/blocks/HeaderBlock'
import { clearBanks, pickBank, searchBank, setBankByBic } from './banks'
import type { ForeignBank } from './foreignBanksSlice'
import { type BankRole, bankFields, paymentCurrencyForm } from './paymentCurrencySlice'

const { fields } = paymentCurrencyForm

/**
 * The caller's props are spread first, so the list, the mask and the required flag set here win
 * over the same props passed in. The form stores the country's code, while the list shows its
 * short name as well.
 */
export const CountryField = (field: InputFieldProps) => (
  <TextPicker
    {...field}
    items={useSelector(selectData(dataIds.COUNTRIES))}
    itemsMap={{ value: 'code', title: 'nameShort', description: 'code' }}
    mask={maskTemplates.countryCode}
    required
  />
)

export const CityField = (field: InputFieldProps) => <InputField {...field} maxLength={40} required />

/**
 * A branch is described by its bic; an entry without one falls back to bicInt. The fallback
 * applies to null and undefined only, so an empty bic would be shown as it is.
 */
const bankItemsMap = { title: 'name', description: ({ bicInt, bic }: ForeignBank) => bic ?? bicInt } as const

/** Picks a bank abroad. Both pickers of the page show the result of the last search. */
function ForeignBankPicker({ bank: role, ...field }: InputFieldProps & { readonly bank: BankRole }) {
  // The search result is one list for both roles, so opening a picker clears it first; otherwise
  // the intermediary's picker could open with the receiver's matches. A picked id that is no
  // longer in the list finds no bank, and pickBank then changes nothing.
  const { toBankSearchResult: banks, searchStatus } = useSelector(({ foreignBanks }) => foreignBanks)
  return (
    <TextPicker
      {...field}
      pickerLabelText="payments/currency/pikcer/bankName"
      pickerPlaceholderText="payments/currency/pikcer/placeholder"
      items={banks}
      itemsMap={bankItemsMap}
      showCount={0}
      onOpen={clearBanks}
      onSearch={searchBank}
      searchStatus={searchStatus}
      onPick={picked =>
        pickBank(
          role,
          banks.find(({ id }) => id === picked),
        )
      }
      readOnly
      required
    />
  )
}

/**
 * A title is a whole text key, while label and hint are only stems that get an ending such as
 * Swift or City.
 */
const texts = {
  receiver: { title: 'payments/receiverBank', label: 'bank', hint: 'typeBank' },
  intermediary: { title: 'payments/currency/mediaBank', label: 'mediaBank', hint: 'typeMediaBank' },
} as const

/** A bank abroad, found by its name or by its code. */
export function ForeignBankFields({ bank: role }: { readonly bank: BankRole }) {
  const { name, bic, countryCode, place, address } = bankFields[role]
  const { title, label, hint } = texts[role]
  // For the intermediary, 'City' gives payments/currency/mediaBankCity and
  // payments/currency/typeMediaBankCity. The const assertion keeps these as literal types, so they
  // can be checked as text keys instead of widening to string.
  const textsOf = (part: 'Swift' | 'CountryCode' | 'City' | 'Address') =>
    ({ labelText: `payments/currency/${label}${part}`, placeholderText: `payments/currency/${hint}${part}` }) as const
  return (
    <>
      <BlockHeaderTitle>
        <Text k={title} />
      </BlockHeaderTitle>
      <ForeignBankPicker
        name={fields[name]}
        bank={role}
        labelText={`payments/currency/${label}Name`}
        placeholderText={`payments/currency/${label}Select`}
      />
      <InputField
        name={fields[bic]}
        {...textsOf('Swift')}
        mask={maskTemplates.swift}
        onChangeValue={code => setBankByBic(role, code)}
        required
      />
      <CountryField name={fields[countryCode]} {...textsOf('CountryCode')} />
      <CityField name={fields[place]} {...textsOf('City')} />
      <InputField
        name={fields[address]}
        {...textsOf('Address')}
        {...(role === 'receiver' && { normalizer: unifiedFormat })}
        maxLength={150}
      />
    </>
  )
}

/** The bank's own branch that has the receiver's account. */
export function BranchFields() {
  // With exactly one branch the code is read-only, because setMode has a single possible branch to
  // fill in. With none or several it stays editable, and typing it looks the branch up.
  const branches: readonly ForeignBank[] = useSelector(selectData(dataIds.BRANCHES))
  return (
    <>
      <BlockHeaderTitle>
        <Text k="payments/receiverBank" />
      </BlockHeaderTitle>
      <TextPicker
        name={fields.toBranchName}
        labelText="payments/currency/bankName"
        placeholderText="payments/currency/bankSelect"
        items={branches}
        itemsMap={bankItemsMap}
        showCount={0}
        onPick={picked =>
          pickBank(
            'receiver',
            branches.find(({ id }) => id === picked),
          )
        }
        readOnly
        required
      />
      <InputField
        name={fields.toBranchBic}
        labelText="payments/currency/bankBic"
        placeholderText="payments/currency/typeBankBic"
        mask={maskTemplates.bic}
        readOnly={branches.length === 1}
        onChangeValue={code => setBankByBic('receiver', code)}
        required
      />
    </>
  )
}
