import type { ReactNode } from 'react'
import type { SearchStatus } from '@/documents/charges/chargeSearch'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import './charges.css'

/** A page of one kind of charges, with a link back to the others. */
export function ChargesPage({ title, children }: { readonly title: TextKey; readonly children: ReactNode }) {
  const translate = useTranslator()
  return (
    <Page title={translate(title)}>
      {children}
      <StyledLink to="/charges/search" className="ryx-charges__back">
        <Text k="charges/nav/backButton" />
      </StyledLink>
    </Page>
  )
}

interface FoundChargesProps {
  readonly title: TextKey
  readonly status: SearchStatus
  readonly count: number
  readonly emptyText: TextKey
  /** Shown after a failure for which the server gives no message. */
  readonly errorText: TextKey
  readonly children: ReactNode
}

/** The status of a search and what it has found. Hidden before the first search. */
export function FoundCharges({ title, status, count, emptyText, errorText, children }: FoundChargesProps) {
  const { initialized, fetching, error, outputMessages = [] } = status
  if (!initialized) return null
  const notice = (
    <InfoText>
      <div role="status">
        {error && outputMessages.length > 0 ? (
          outputMessages.map(message => <p key={message}>{message}</p>)
        ) : (
          <Text k={error ? errorText : emptyText} />
        )}
      </div>
    </InfoText>
  )
  const result = count > 0 ? children : notice
  return <HeaderBlock header={<Text k={title} />}>{fetching ? <Loader /> : result}</HeaderBlock>
}

/** The status of a bill for housing or of a city charge. */
export const billStatus = (isBeingPaid: boolean) => ({
  isBeingPaid,
  status: <Text k={isBeingPaid ? 'payments/singleQr/arePaymentDocs' : 'payments/singleQr/chargeNew'} />,
})

export const usualPageSize = 5
