import { SiteIcon } from '@/icons/contacts/SiteIcon'
import { DocLinkIcon } from '@/icons/documents/DocLinkIcon'
import { PdfLinkIcon } from '@/icons/documents/PdfLinkIcon'

/** Shows what kind of document an address leads to. */
export function DocumentIconLink({ link }: { readonly link: string | null | undefined }) {
  if (!link) return null
  if (link.includes('.pdf')) return <PdfLinkIcon title="PDF" />
  return link.includes('.doc') ? <DocLinkIcon title="DOC" /> : <SiteIcon title="WEB" />
}
