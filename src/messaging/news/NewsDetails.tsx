/*
 * Shows a news item in full, with its link, if it has a usable one, and a print link. It works in
 * any window, because the owner of the window passes in what should happen when the customer
 * leaves by the link.
 */
import { givenAddress } from '@/core/address'
import { path } from '@/core/api/path'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { isOwnAddress } from '@/platform/openLink'
import { bannerTarget } from '@/products/banners/bannerTargets'
import { useVisitor } from '@/products/banners/useBanners'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PrintLink } from '@/ui/documents/PrintLink'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import type { NewsItem } from './newsItems'
import { dateOfNews } from './newsTexts'

function wordsFor(url: string): TextKey {
  // This test comes first because an address such as //example.org/a also begins with a slash, yet
  // leads outside.
  if (url.includes('//')) return 'news/link/external'
  return url.startsWith('/') ? 'news/link/inner' : 'news/link/service'
}

interface NewsDetailsProps {
  readonly data: NewsItem
  /** Called when its link leads to a page of the client. */
  readonly onLeave?: (() => unknown) | undefined
}

function NewsLink({ url, onLeave }: { readonly url: string } & Pick<NewsDetailsProps, 'onLeave'>) {
  // A component of its own lets this hook run unconditionally, though not every item has a link.
  const target = bannerTarget({ targetLink: url }, useVisitor())
  // Without a target not even the words appear. The callback runs only for the client's own
  // addresses, so an outside link leaves the window as it is.
  return (
    target && (
      <StyledLink to={givenAddress(target)} onClick={() => isOwnAddress(target) && onLeave?.()}>
        <Text k={wordsFor(url)} />
      </StyledLink>
    )
  )
}

export const NewsDetails = ({ data, onLeave }: NewsDetailsProps) => (
  <article className="ryx-message">
    <ModalTitle className="ryx-message__title">{data.newsTitle}</ModalTitle>
    <p className="ryx-message__note">{dateOfNews(data)}</p>
    <p className="ryx-message__text">{data.newsText}</p>
    {data.url && <NewsLink url={data.url} onLeave={onLeave} />}
    <PrintLink linkOperation={path`news/${data.id}`} icon={PrintIcon} />
  </article>
)
