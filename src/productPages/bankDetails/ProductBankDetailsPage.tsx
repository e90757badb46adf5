/*
 * Shows a product's bank details as rows of name and value, with two ways to pass them on. The
 * rows come from `bankDetailsOf`, and without rows the page is just a text that says so. Printing
 * is a plain link to an address built from the product's path, while mailing opens a window whose
 * form hands the address to `mailBankDetails`. The same component serves as a window and, through
 * `RoutedProduct`, as a route.
 */
import { useState } from 'react'
import { newLines } from '@/core/utils/lines'
import { SendEmailForm } from '@/documents/SendEmailForm'
import { Text } from '@/i18n/localize'
import { groupedNumber } from '@/i18n/numbers/productNumbers'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { getProductUrl } from '@/products/helpers/kinds'
import type { ProductRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { LinksList } from '@/ui/blocks/LinksList'
import { InfoPad } from '@/ui/details/InfoPad'
import { documentUrls } from '@/ui/documents/documentUrls'
import { InfoText } from '@/ui/loader/InfoText'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import type { ProductPageProps } from '../productKinds'
import { RoutedProduct } from '../RoutedProduct'
import { bankDetailsOf, bankDetailsPath, mailBankDetails } from './bankDetails'

/** The bank details of a product for a payer, to be printed or sent by e-mail. */
export function ProductBankDetailsPage({ product, isOnRoute }: ProductPageProps<ProductRecord>) {
  const [isMailing, setMailing] = useState(false)
  const rows = bankDetailsOf(product)
  if (rows.length === 0) {
    return (
      <InfoText>
        <Text k="bankingDetails/empty" />
      </InfoText>
    )
  }
  const ways = [
    { name: <Text k="products/sendByEmail" />, icon: EmailIcon, onClick: () => setMailing(true) },
    { name: <Text k="common/print" />, icon: PrintIcon, href: documentUrls.printUrl(bankDetailsPath(product)) },
  ]
  // The header is left out on a route and drawn in a window, where a product without an address of
  // its own takes the text for accounts. The rows made from the requisites have no `order`, so
  // their keys differ by name alone. An empty value skips the number grouping and is passed on as
  // it is.
  return (
    <>
      <HeaderBlock header={!isOnRoute && <Text k={`${getProductUrl(product) ?? 'accounts'}/bankingDetails`} />}>
        <ul>
          {rows.map(({ name, value, order }) => (
            <InfoPad key={`${order} ${name}`} item={{ name, value: value && newLines(groupedNumber(value)) }} />
          ))}
        </ul>
      </HeaderBlock>
      <LinksList links={ways} />
      <ModalContainer isOpen={isMailing} baseHeight={300} onRequestClose={() => setMailing(false)}>
        <ModalTitle>
          <Text k="bankingDetails/sendByEmail" />
        </ModalTitle>
        <SendEmailForm onSend={email => mailBankDetails(product, email)} />
      </ModalContainer>
    </>
  )
}

export const ProductBankDetailsRoute = () => <RoutedProduct page={ProductBankDetailsPage} />
