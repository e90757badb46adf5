import { isOwnAddress } from '@/platform/openLink'

/** What a banner says, for those who don't see it. */
export const wordsOf = (htmlText: string): string =>
  [...new DOMParser().parseFromString(htmlText, 'text/html').body.children]
    .map(element => element.textContent?.trim())
    .filter(Boolean)
    .join('. ')

/** Makes the links in a banner's markup lead to the banner's target. Without a target they stay as they are. */
export function withTargetLinks(htmlText: string, target: string | undefined): string {
  if (!target) return htmlText
  const { body } = new DOMParser().parseFromString(htmlText, 'text/html')
  for (const link of body.querySelectorAll('a[href]')) {
    if (/^\s*https?:/i.test(link.getAttribute('href') ?? '')) {
      link.setAttribute('href', isOwnAddress(target) ? `#${target}` : target)
    }
  }
  return body.innerHTML
}
