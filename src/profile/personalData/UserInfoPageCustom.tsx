/*
 * Shows the customer's stored record as read-only sections, with links to e-mail it, print it or
 * go on to the contacts page. Nothing is drawn from the record until RequireData has handled
 * freshUserInfo; PersonalData then takes the record from the store. sectionsOf turns it into plain
 * headers and rows, with dates, phones and masking already applied, so the markup only walks
 * through them. The sole local state is whether the e-mail dialog is open.
 */
import { useState } from 'react'
import type { UserInfo } from '@/core/data/customer'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { personalDataBlocksSelector } from '@/documents/personalDataBlocks'
import { SendEmailForm } from '@/documents/SendEmailForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { formatDivisionCodeInput } from '@/i18n/person/divisionCode'
import { formatDateFromServer, insuranceNumber } from '@/i18n/person/personalData'
import { localizeText } from '@/i18n/translate'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { PhoneIcon } from '@/icons/contacts/PhoneIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { useData } from '@/ui/data/useData'
import { InfoPad } from '@/ui/details/InfoPad'
import { PrintLink } from '@/ui/documents/PrintLink'
import { DialogModal } from '@/ui/modal/DialogModal'
import { Page } from '@/ui/page/Page'
import { freshUserInfo, sendInfoByEmail } from './userInfoChange'
import { isEditable } from './userInfoSlice'
import './personalData.css'

interface Section {
  readonly header: string | undefined
  /**
   * Labels double as React keys: each one keys its row, and the first one keys the whole section.
   * Labels must therefore differ within a section, and the first labels must differ between
   * sections.
   */
  readonly rows: readonly (readonly [label: TextKey, value: string | undefined])[]
}

/**
 * A missing or empty day is returned as it is, so the year suffix never stands alone without a
 * date.
 */
const withYear = (day: string | undefined) => day && formatDateFromServer(day) + localizeText('user/doc/yearShort')

/**
 * Values that the record lacks stay in their rows as undefined or as whatever the formatter
 * returns; no row or section is left out here. The masking flags are handed to the formatters of
 * the insurance number and of both phones.
 */
function sectionsOf(
  info: UserInfo,
  documentName: string | undefined,
  masked: ReturnType<typeof maskingFieldsSelector>,
): readonly Section[] {
  // Passport and contacts default to an empty object because their fields are read below without
  // optional chaining.
  const { personalData, birthPlaceDate, passport = {}, address, livingAddress, contacts = {}, addInfo } = info
  // The document section takes its header from the first source that has one. A document type that
  // was found gives its own name; a type that is set but not in the list gives 'user/personalDoc';
  // no type at all gives 'user/doc/main'.
  return [
    {
      header: personalData?.nameFull,
      rows: [
        ['user/doc/inn', personalData?.inn],
        ['user/doc/insuranceNumber', insuranceNumber(addInfo?.insuranceNumber, masked.docNumber)],
        ['user/doc/birthDate', withYear(birthPlaceDate?.birthDate)],
        ['user/doc/birthPlace', birthPlaceDate?.birthPlace],
      ],
    },
    {
      header: documentName ?? localizeText(passport.personalIdDocType ? 'user/personalDoc' : 'user/doc/main'),
      rows: [
        ['user/doc/passportSeries', passport.passportSeries],
        ['user/doc/passportNumber', passport.passportNumber],
        ['user/doc/passportDate', withYear(passport.passportDate)],
        ['user/doc/passportPlace', passport.passportPlace],
        ['user/doc/issueUnit', formatDivisionCodeInput(passport.issueUnit ?? '')],
        ['user/doc/passportExpiryDate', formatDateFromServer(passport.passportExpiryDate)],
      ],
    },
    {
      header: localizeText('user/addresses'),
      rows: [
        ['user/address/address', address?.fullAddress],
        ['user/address/livingAddress', livingAddress?.fullAddress],
      ],
    },
    {
      header: localizeText('user/contacts'),
      rows: [
        ['user/contacts/mobile', phone(contacts.mobilePhone, false, false, masked.phone)],
        ['user/contacts/SMSPhone', phone(contacts.SMSPhone, false, false, masked.phone)],
        ['user/contacts/email', contacts.email],
      ],
    },
  ]
}

function PersonalData() {
  const info = useSelector(selectData(dataIds.USER_INFO))
  // No match leaves this undefined, and sectionsOf then picks a general header.
  const document = useData(dataIds.PERSON_DOC_TYPES).find(({ id }) => id === info.passport?.personalIdDocType)
  const sections = sectionsOf(info, document?.name, useSelector(maskingFieldsSelector))
  const mayChange = isEditable({ id: 'Contacts' }, useSelector(personalDataBlocksSelector))
  // The hook stands before the && on purpose: with mayChange first, a locked block would skip the
  // useSelector call and change the order of hooks between renders.
  const canChangeContacts = useSelector(canOpenPage('/userContacts')) && mayChange
  // Only the link and the dialog's own onClose change this; sending the e-mail does not close the
  // dialog from here.
  const [emailConfirm, setEmailConfirm] = useState(false)
  return (
    <Page>
      {sections.map(({ header, rows }) => (
        <HeaderBlock key={rows[0]?.[0]} header={header}>
          <ul>
            {rows.map(([label, value]) => (
              <InfoPad key={label} item={{ name: <Text k={label} />, value }} />
            ))}
          </ul>
        </HeaderBlock>
      ))}
      <div className="ryx-personal-actions">
        <StyledLink onClick={() => setEmailConfirm(true)}>
          <EmailIcon />
          <Text k="user/info/email" />
        </StyledLink>
        {canChangeContacts && (
          <StyledLink to="/userContacts">
            <PhoneIcon />
            <Text k="user/contacts/change" />
          </StyledLink>
        )}
        <PrintLink linkOperation="users" icon={PrintIcon} />
      </div>
      <DialogModal open={emailConfirm} onClose={() => setEmailConfirm(false)} title={<Text k="user/info/email" />}>
        <SendEmailForm onSend={sendInfoByEmail} />
      </DialogModal>
    </Page>
  )
}

/** The customer's personal data, to read, to e-mail and to print. */
export const UserInfoPageCustom = () => (
  <RequireData types={[freshUserInfo]}>
    <PersonalData />
  </RequireData>
)
