import { useTranslator } from '@/i18n/localize'
import { SiteIcon } from '@/icons/contacts/SiteIcon'
import { DocLinkIcon } from '@/icons/documents/DocLinkIcon'
import { PdfLinkIcon } from '@/icons/documents/PdfLinkIcon'

interface DocumentIconLinkProps {
  readonly link: string | null | undefined
  /** No text stands beside the icon, so it has to name the link. */
  readonly isAlone?: boolean
}

/** Shows what kind of document an address leads to. */
export function DocumentIconLink({ link, isAlone = false }: DocumentIconLinkProps) {
  const translate = useTranslator()
  if (!link) return null
  const isPdf = link.includes('.pdf')
  const isFile = isPdf || link.includes('.doc')
  const title = isAlone ? translate(isFile ? 'common/openDocument' : 'common/openSite') : undefined
  if (isPdf) return <PdfLinkIcon title={title} />
  return isFile ? <DocLinkIcon title={title} /> : <SiteIcon title={title} />
}
