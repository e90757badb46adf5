/*
 * Shows the bank's contacts and documents from the BRANCHES_CONTACTS data. Each part copes with
 * missing data, so the block can be drawn before the contacts have arrived or when some of them
 * are absent.
 */
import { dataIds } from '@/core/data/dataIds'
import { Text } from '@/i18n/localize'
import { AppStoreBadges } from '@/map/AppStoreBadges'
import type { BankPaper } from '@/map/bankContacts'
import { imagePath } from '@/platform/imagePath'
import { Brand } from '@/ui/brand/Brand'
import { useData } from '@/ui/data/useData'
import { MailtoLink, PhoneLink } from '@/ui/text/ContactLinks'
import './BankInfoBlock.css'

const PaperLink = ({ url = '', description }: BankPaper) => (
  <a href={imagePath.getAbsolutePath(url)} target="_blank" rel="noopener noreferrer">
    {description}
  </a>
)

/** The bank's contacts, apps and documents. */
export function BankInfoBlock() {
  const { tarvikBankTel = [], email, ...contacts } = useData(dataIds.BRANCHES_CONTACTS)
  // `flatMap` drops the papers that are null or undefined and keeps the order of the rest. With
  // only a privacy policy the list has one item, and with none the whole list is left out below.
  const papers = [contacts.licenseAgreement, contacts.privacyPolicy, contacts.userManual].flatMap(paper => paper ?? [])
  // The phone numbers and the addresses of the papers serve as keys, so they have to differ within
  // their lists.
  return (
    <div className="ryx-bank-info">
      <div className="ryx-bank-info__bar">
        <Brand />
        <AppStoreBadges />
      </div>
      <div className="ryx-bank-info__bar">
        <address className="ryx-bank-info__contacts">
          <Text k="bankInfo/centralOffice" />
          {tarvikBankTel.map(phone => (
            <PhoneLink key={phone} phone={phone} />
          ))}
          {email && <MailtoLink email={email}>{email}</MailtoLink>}
        </address>
        {papers.length > 0 && (
          <ul className="ryx-bank-info__papers">
            {papers.map(paper => (
              <li key={paper.url}>
                <PaperLink {...paper} />
              </li>
            ))}
          </ul>
        )}
      </div>
    </div>
  )
}
