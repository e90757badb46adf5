import { useEffect, useMemo, useState } from 'react'

type Sanitize = (html: string, hasPictures?: boolean) => string

interface SafeHtmlProps {
  readonly html: string
  readonly className?: string
  /** `span` inside a line of text. */
  readonly as?: 'div' | 'span'
  /** Keeps the pictures too: only for the bank's own markup. */
  readonly hasPictures?: boolean
}

let sanitize: Sanitize | undefined

/** A page that soon shows markup can call this early, so that the text doesn't come after its frame. */
export async function fetchSanitizer(): Promise<Sanitize> {
  sanitize ??= (await import('./sanitizeHtml')).sanitizeHtml
  return sanitize
}

/** The text without markup, if the sanitizer can't be fetched. The blank keeps the words of two blocks apart. */
const textOnly = (html: string) =>
  new DOMParser().parseFromString(html.replace(/<(?=br|\/(p|div|li|h\d|t[dhr]))/gi, ' <'), 'text/html').body.textContent

/**
 * Shows markup that the server sent or that holds a customer's words: formatting and links to safe addresses,
 * nothing else. The sanitizer is downloaded separately; until then nothing is shown.
 */
export function SafeHtml({ html, className, as: Element = 'div', hasPictures }: SafeHtmlProps) {
  const [sanitizer, setSanitizer] = useState(() => sanitize)
  const [failed, setFailed] = useState(false)

  useEffect(() => {
    if (sanitizer) return
    fetchSanitizer().then(
      fetched => setSanitizer(() => fetched),
      () => setFailed(true),
    )
  }, [sanitizer])

  const safe = useMemo(() => sanitizer?.(html, hasPictures), [sanitizer, html, hasPictures])
  if (safe === undefined) return <Element className={className}>{failed && textOnly(html)}</Element>
  // biome-ignore lint/security/noDangerouslySetInnerHtml: sanitized right above, and here only
  return <Element className={className} dangerouslySetInnerHTML={{ __html: safe }} />
}
