/*
 * Shows links for printing and opening documents, and the marker of a refunded payment. The
 * examples hold no state and differ only in their props.
 */
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { DocumentIconLink } from '@/ui/documents/DocumentIconLink'
import { FpsRefundMarker } from '@/ui/documents/FpsRefundMarker'
import { PrintLink } from '@/ui/documents/PrintLink'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * `text={null}` differs from leaving `text` out: it asks for the icon alone, so `title` carries
 * the words. The three document links vary in their ending: .pdf, .docx and none. The explicit {'
 * '} is needed because JSX drops a line break between elements.
 */
const Documents = () => (
  <Examples>
    <Example name="PrintLink">
      <p>
        <PrintLink linkOperation="operations/900000" />
      </p>
    </Example>
    <Example name="PrintLink with an icon, and an icon alone">
      <p>
        <PrintLink linkOperation="operations/900000" icon={PrintIcon} />{' '}
        <PrintLink linkOperation="operations/900000" icon={PrintIcon} text={null} title="Распечатать" />
      </p>
    </Example>
    <Example name="DocumentIconLink">
      <p>
        <DocumentIconLink isAlone link="https://bank.example/a.pdf" />{' '}
        <DocumentIconLink isAlone link="https://bank.example/a.docx" />{' '}
        <DocumentIconLink isAlone link="https://bank.example/a" />
      </p>
    </Example>
    <Example name="FpsRefundMarker">
      <p>
        <FpsRefundMarker operation={{ type: 'FPS_QR', hasPaymentReturns: true }} /> Оплата по QR
      </p>
    </Example>
  </Examples>
)

export const documentsEntry: CatalogueEntry = { title: 'PrintLink and documents', Component: Documents }
