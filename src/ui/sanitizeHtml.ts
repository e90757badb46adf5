/*
 * Reduces HTML to a fixed list of tags and attributes, then goes over the links that remain. Both
 * lists are passed to one purifier, whose hook runs on every call of `sanitizeHtml`.
 */
import DOMPurify from 'dompurify'
import { isSafeAddress } from '@/core/safeUrl'

const blockTags = ['blockquote', 'div', 'h1', 'h2', 'h3', 'h4', 'hr', 'p']
const listTags = ['li', 'ol', 'ul']
const tableTags = ['table', 'tbody', 'td', 'th', 'thead', 'tr']
const textTags = ['a', 'b', 'br', 'em', 'i', 's', 'small', 'span', 'strong', 'sub', 'sup', 'u']

const allowed = {
  ALLOWED_TAGS: [...blockTags, ...listTags, ...tableTags, ...textTags],
  ALLOWED_ATTR: ['href', 'colspan', 'rowspan'],
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
}

const allowedWithPictures = {
  ...allowed,
  ALLOWED_TAGS: [...allowed.ALLOWED_TAGS, 'img'],
  ALLOWED_ATTR: [...allowed.ALLOWED_ATTR, 'src', 'alt', 'width', 'height'],
}

/**
 * An instance of its own, so that the hook below doesn't affect other users of DOMPurify.
 */
const purifier = DOMPurify(window)

// Runs after the attributes are filtered; set any earlier, `target` and `rel` would be dropped, as
// neither is in the list.
purifier.addHook('afterSanitizeAttributes', element => {
  const address = element.getAttribute('href')
  if (address === null) return
  if (!isSafeAddress(address)) element.removeAttribute('href')
  else if (/^\s*https?:/i.test(address)) {
    // Web addresses open a new tab; other accepted ones, such as relative paths, stay in this one.
    element.setAttribute('target', '_blank')
    element.setAttribute('rel', 'noopener noreferrer')
  }
})

/** Keeps only formatting and links to safe addresses, and pictures if `hasPictures`. */
export const sanitizeHtml = (html: string, hasPictures = false): string =>
  purifier.sanitize(html, hasPictures ? allowedWithPictures : allowed)
