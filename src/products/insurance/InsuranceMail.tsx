import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { MailtoLink } from '@/ui/text/ContactLinks'

/** A link with which the customer sends a copy of their contract to the bank. */
export function InsuranceMail() {
  const { mail, mailHeader } = useSelector(selectData(dataIds.CONFIGS)).insuranceProducts ?? {}
  return (
    mail && (
      <MailtoLink email={mail} subject={mailHeader} className="ryx-link">
        <Text k="insuranceContract/sendToEmail" />
      </MailtoLink>
    )
  )
}
