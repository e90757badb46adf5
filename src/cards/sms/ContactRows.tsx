/*
 * Draws editable lists of phones and email addresses. `Rows` does what both share: the number of
 * rows, labels, checks, and the links to add and remove. Its `children` function draws the field
 * of each row, and there the configuration decides between picking a known contact, typing one, or
 * both. The values are kept in the form, and `useFieldList` names, adds and removes the rows.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { TextPicker } from '@/forms/pickers/TextPicker'
import type { FieldName } from '@/forms/state/declareForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { useFieldList } from '@/forms/state/useFieldList'
import { check } from '@/forms/validation/check'
import { email, phoneNumber, required } from '@/forms/validation/validators'
import { Text, type TextLike } from '@/i18n/localize'
import { getMask } from '@/i18n/masks/templates'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { infoModeOf, mayBeTyped } from './smsInformationSelectors'
import './ContactRows.css'

interface ContactListProps {
  /** The name of the list's field, and its value. */
  readonly name: FieldName
  /**
   * Undefined is treated as an empty list by `Rows`, and a single row may hold null.
   */
  readonly values: readonly (string | null)[] | undefined
  /** The phones or addresses that the bank knows. */
  readonly known: readonly string[]
}

interface Row {
  readonly field: {
    readonly name: FieldName
    readonly labelText: TextLike
    readonly required: true
    readonly validate: FieldCheck
  }
  readonly index: number
  /**
   * The same for all rows of a list: true while one more can be added.
   */
  readonly canAdd: boolean
}

interface RowsProps extends ContactListProps {
  readonly kind: 'phone' | 'email'
  /**
   * The most rows allowed. Without a configured number it is 1, so there is no link to add
   * another.
   */
  readonly most: number | undefined
  /**
   * If true, a new row starts with the first known contact not yet in the list: with A and B known
   * and A in use, it starts with B. If none is left, or this is false, it starts empty.
   */
  readonly addsKnown: boolean
  readonly children: (row: Row) => ReactNode
}

const useConfigs = () => useSelector(selectData(dataIds.CONFIGS))
/**
 * The contact is its own id, so the picked value is the phone or address itself.
 */
const picking = (known: readonly string[]) => ({ items: known.map(id => ({ id })), itemsMap: { title: 'id' } }) as const

/**
 * Only rows after the first have a link to remove them, so the customer can't empty the list from
 * here.
 */
function Rows({ name, values = [], known, kind, most = 1, addsKnown, children }: RowsProps) {
  const { names, add, remove } = useFieldList(name)
  const isTyped = mayBeTyped(useConfigs())
  // Where typing is off, a new row needs a known contact to fill it. With 2 known, 1 row and a
  // limit of 3 one can be added; at 2 rows it can't, though the limit allows it. Where typing is
  // on, only the limit counts.
  const canAdd = (known.length > names.length || isTyped) && names.length < most
  // A row is compared only with those above it, so of two equal contacts just the later one shows
  // the error. With A, B, A the third row fails and the first passes.
  const checkOf = (index: number) =>
    check({ handler: required }, { handler: kind === 'phone' ? phoneNumber : email, initialValues: known }, value =>
      values.slice(0, index).some(other => other === value) ? `cards/sms/${kind}/duplicatesError` : undefined,
    )

  return (
    <>
      {names.map((rowName, index) => {
        // Rows are numbered from 1 if there are several or there may be. A lone row that can't be
        // joined by another has a plain label.
        const labelText: TextLike =
          canAdd || names.length > 1 ? [`cards/sms/${kind}LabelN`, index + 1] : `cards/sms/${kind}Label`
        return (
          <div key={rowName}>
            {children({ field: { name: rowName, labelText, required: true, validate: checkOf(index) }, index, canAdd })}
            {index > 0 && (
              <StyledLink className="ryx-contact-rows__link" onClick={() => remove(index)}>
                <Text k={`cards/sms/${kind}/remove`} />
              </StyledLink>
            )}
          </div>
        )
      })}
      {canAdd && (
        <StyledLink
          className="ryx-contact-rows__link"
          onClick={() => add((addsKnown && known.find(one => !values.includes(one))) || '')}
        >
          <Text k={`cards/sms/${kind}/add`} />
        </StyledLink>
      )}
    </>
  )
}

interface PhoneListProps extends ContactListProps {
  /** For a new card any phone can be typed, on a narrow screen too. */
  readonly isForNewCard?: boolean
}

function PhoneRow({ field, index, canAdd, known, isForNewCard }: Row & Omit<PhoneListProps, 'name'>) {
  const configs = useConfigs()
  const isNarrow = useIsNarrow()
  const isMasked = useSelector(maskingFieldsSelector).phone
  const isTyped = mayBeTyped(configs)
  const mode = infoModeOf(configs)

  // The row's index keeps the pickers of one list apart.
  const picker = { ...field, ...picking(known), pickerId: `${PICKER_NAME.LINK_PHONE}_${index}` }
  // For a new card the picker appears only where typing is off. For an existing card it needs a
  // wide screen and a mode other than 1, and it gives way to typing if that is allowed and no
  // phone is known. With typing off and no phones, a wide screen still gets the picker, with its
  // empty text.
  if (isForNewCard ? !isTyped : !isNarrow && mode !== 1 && !(isTyped && known.length === 0)) {
    return <ProductPicker {...picker} pickText="phone/phonePrompt" emptyText="phoneLink/noPhones" />
  }
  // The mask and the sensitive mark follow the same setting, so a masked phone is also treated as
  // sensitive data.
  const typed = {
    type: 'tel',
    mask: getMask('phoneNumber', isMasked),
    placeholderText: 'phone/phonePromptManual',
    sensitiveData: isMasked,
    digitsOnly: true,
  } as const
  // Reached only where typing is allowed, as a new card has otherwise returned its picker above.
  // Mode 1 offers both picking and typing in one field.
  if (isForNewCard && mode === 1) return <TextPicker {...picker} {...typed} pickerLabelText="phone/phonePrompt" />
  // Where typing is off, the field is enabled only while another row can still be added.
  return <InputField {...field} {...typed} disabled={!isTyped && !canAdd} />
}

/** The phones that get notices about a card. */
export function SmsPhoneRows({ name, ...list }: PhoneListProps) {
  // Read for the limit and for the mode: in mode 0 an added phone row starts empty and is not
  // filled with a known phone. Email rows have no such exception.
  const configs = useConfigs()
  return (
    <Rows
      {...list}
      name={name}
      kind="phone"
      most={configs.cardInfo?.infoPhoneCount}
      addsKnown={infoModeOf(configs) !== 0}
    >
      {row => <PhoneRow {...row} {...list} />}
    </Rows>
  )
}

export function EmailRows(list: ContactListProps) {
  const configs = useConfigs()
  const mode = infoModeOf(configs)
  const typed = { type: 'email', maxLength: 255, placeholderText: 'cards/sms/email/placeholderManual' } as const

  // With fewer than two known addresses there is no real choice, so a plain input is drawn, as it
  // is in mode 0. In mode 2 that input is read-only: one known address can be seen but not edited.
  const draw = ({ field, index }: Row) => {
    const picker = { ...field, ...picking(list.known), pickerId: `${PICKER_NAME.LINK_EMAIL}_${index}` }
    if (mode === 0 || list.known.length < 2) {
      return (
        <InputField
          {...field}
          {...typed}
          {...(mode === 2 && { readOnly: true, placeholderText: 'cards/sms/noEmail' })}
        />
      )
    }
    // At least two addresses are known from here on. Mode 1 lets the customer pick or type, while
    // the remaining modes only let them pick.
    if (mode === 1) return <TextPicker {...picker} {...typed} pickerLabelText="cards/sms/email/placeholderPick" />
    return <ProductPicker {...picker} pickText="cards/sms/email/placeholderPick" emptyText="cards/sms/noEmail" />
  }
  return (
    <Rows {...list} kind="email" most={configs.cardInfo?.infoEmailCount} addsKnown>
      {draw}
    </Rows>
  )
}
