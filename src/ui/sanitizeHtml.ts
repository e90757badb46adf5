import DOMPurify from 'dompurify'
import { isSafeAddress } from '@/core/safeUrl'

const allowed = {
  ALLOWED_TAGS: [
    ...['a', 'b', 'blockquote', 'br', 'div', 'em', 'h1', 'h2', 'h3', 'h4', 'hr', 'i', 'li', 'ol', 'p', 's', 'small'],
    ...['span', 'strong', 'sub', 'sup', 'table', 'tbody', 'td', 'th', 'thead', 'tr', 'u', 'ul'],
  ],
  ALLOWED_ATTR: ['href', 'colspan', 'rowspan'],
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
}

const allowedWithPictures = {
  ...allowed,
  ALLOWED_TAGS: [...allowed.ALLOWED_TAGS, 'img'],
  ALLOWED_ATTR: [...allowed.ALLOWED_ATTR, 'src', 'alt', 'width', 'height'],
}

const purifier = DOMPurify(window)

purifier.addHook('afterSanitizeAttributes', element => {
  const address = element.getAttribute('href')
  if (address === null) return
  if (!isSafeAddress(address)) element.removeAttribute('href')
  else if (/^\s*https?:/i.test(address)) {
    element.setAttribute('target', '_blank')
    element.setAttribute('rel', 'noopener noreferrer')
  }
})

/** Keeps formatting and links to safe addresses of a foreign markup, and pictures where they are wanted. */
export const sanitizeHtml = (html: string, hasPictures = false): string =>
  purifier.sanitize(html, hasPictures ? allowedWithPictures : allowed)
