/*
 * Lists the phones, email, site and papers of the bank, with the app store badges below.
 * ContactsPage asks for the contacts record through RequireData, and Contacts then reads that
 * record from the store. Each group is drawn only if it has something to show, so a partly filled
 * record leaves no empty rows.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { PhoneIcon } from '@/icons/contacts/PhoneIcon'
import { SiteIcon } from '@/icons/contacts/SiteIcon'
import { ManualIcon } from '@/icons/documents/ManualIcon'
import type { Drawing } from '@/icons/drawing'
import { imagePath } from '@/platform/imagePath'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { MailtoLink, PhoneLink } from '@/ui/text/ContactLinks'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { AppStoreBadges } from './AppStoreBadges'
import './ContactsPage.css'

/**
 * The icon is renamed to a capital letter because JSX takes a lower-case tag for an HTML element.
 */
const Contact = ({ icon: Icon, children }: { readonly icon: Drawing; readonly children: ReactNode }) => (
  <li className="ryx-contacts__group">
    <Icon />
    <div>{children}</div>
  </li>
)

function Contacts() {
  // The record is destructured at once, so it must exist when this renders. That is why this
  // component is mounted inside RequireData.
  const contacts = useSelector(selectData(dataIds.BRANCHES_CONTACTS))
  const { tarvikBankTel: phones = [], email, tarvikBankWWW: site, tarvikBankWWWText: siteText } = contacts
  // The order here is the order on the page. A record with only userManual gives a list of one
  // paper, and a record with none gives an empty list, which hides the whole group.
  const papers = [contacts.licenseAgreement, contacts.privacyPolicy, contacts.userManual].filter(
    paper => paper !== undefined,
  )
  return (
    <Page>
      <HeaderBlock header={<Text k="login/contacts" />}>
        <ul>
          {phones.length > 0 && (
            <Contact icon={PhoneIcon}>
              {phones.map(phone => (
                <PhoneLink key={phone} phone={phone} />
              ))}
            </Contact>
          )}
          {email && (
            <Contact icon={EmailIcon}>
              <MailtoLink email={email}>{email}</MailtoLink>
            </Contact>
          )}
          {site && (
            <Contact icon={SiteIcon}>
              <OutsideLink href={site}>{siteText || site}</OutsideLink>
            </Contact>
          )}
          {papers.length > 0 && (
            <Contact icon={ManualIcon}>
              {papers.map(({ url, description }) => (
                <OutsideLink key={`${url} ${description}`} href={url && imagePath.getAbsolutePath(url)}>
                  {description}
                </OutsideLink>
              ))}
            </Contact>
          )}
        </ul>
      </HeaderBlock>
      <div className="ryx-contacts__apps">
        <AppStoreBadges />
      </div>
    </Page>
  )
}

/** The bank's contacts and documents. */
export const ContactsPage = () => (
  <RequireData types={[dataIds.BRANCHES_CONTACTS]}>
    <Contacts />
  </RequireData>
)
