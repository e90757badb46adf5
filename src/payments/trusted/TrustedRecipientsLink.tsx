/*
 * Filters the customer's trusted recipients down to those this page can pay, and renders a link
 * into the heading through a portal. A tap stores the filtered list in the modal's data, from
 * which the picker takes it.
 */
import { useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { StyledLink } from '@/ui/blocks/StyledLink'
import type { PaymentPage } from '../page/paymentPage'
import type { TrustedRecipient } from '../trustedRecipients'
import type { TrustedChoice } from './trustedChoice'
import './trusted.css'

declare module '@/core/data/customer' {
  interface Customer {
    readonly trustedRecipientEnable?: boolean
  }
}

/**
 * Opens the list of trusted recipients for this kind of payment. It stands in the line of the page's heading, and is
 * hidden if there are none.
 */
export function TrustedRecipientsLink({ page }: { readonly page: PaymentPage }) {
  // Follows the form's values, so the offered list can change as the customer fills in the form.
  const type = useSelector(state => page.getTrustedRecipientType?.(page.form.values(state), state))
  const { actions, trustedRecipientEnable } = useSelector(selectData(dataIds.USER))
  const all = useSelector(selectData(dataIds.TRUSTED_RECIPIENTS))
  const translate = useTranslator()
  const [heading, setHeading] = useState<HTMLElement | null>(null)
  // The heading lies outside this component, so it is looked up once after mounting. The first
  // render therefore shows nothing, and the layout effect sets the element before the browser
  // paints.
  useLayoutEffect(() => setHeading(document.getElementById('header-without-scroll-footer-content')), [])
  // Only an explicit false excludes a recipient: a page without `canPayTrusted` offers all those
  // of its type.
  const isOffered = (recipient: TrustedRecipient) =>
    recipient.docTypeOperation === type && page.canPayTrusted?.(recipient) !== false
  const recipients = type ? all.filter(isOffered) : []
  if (!actions?.canAddTrustedRecipients || !trustedRecipientEnable || recipients.length === 0 || !heading) return null

  // Carries the page's callback along, because the picker knows the page only by its id.
  const choice: TrustedChoice = { pageId: page.id, recipients, onSetTrustedRecipient: page.onSetTrustedRecipient }
  return createPortal(
    <StyledLink
      title={translate('payments/trustedRecipientsTip')}
      onClick={() => modalActions.setData({ product: 'trustedPaymentsRecipients', trusted: choice })}
    >
      <Text k="payments/trustedRecipientsList" />
    </StyledLink>,
    heading,
  )
}
