import { encodeQuery } from '@/core/api/path'

export interface InnerLocation {
  readonly pathname?: string | null
  readonly search?: string
}

/** The address of the target page, which opens the given location when the customer has signed in there. */
export function makeRedirectPathname({ pathname, search = '' }: InnerLocation, target: string): string {
  return pathname ? `${target}?${encodeQuery({ redirect: pathname + search })}` : target
}

export function parseQueryStringFromLocation({ search = '' }: InnerLocation): Record<string, string> | undefined {
  return /^\?./.test(search) ? Object.fromEntries(new URLSearchParams(search)) : undefined
}

/** What isn't encoded as it should be stays as it is. */
export function decodedPart(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Reads one parameter of a location or a text. Without `decode` it is returned as it is written, and may be empty. */
export function getQueryParamFromLocation(source: string | InnerLocation, name: string, decode = true): string | null {
  const text = typeof source === 'string' ? source : source.search
  if (!text) return null
  const pattern = decode ? `(?:^|[?&])${name}=([^&]+)` : `[?&]${name}=([^&#]*)`
  const value = new RegExp(pattern).exec(text)?.[1]
  if (value === undefined) return null
  return decode ? decodedPart(value) : value
}

/** Leaves out empty texts, zeros, false and nulls. */
export const formatUrlWithQuery = (url: string, params: Readonly<Record<string, unknown>> = {}): string =>
  `${url}?${encodeQuery(Object.fromEntries(Object.entries(params).filter(([, value]) => value)))}`

/** Splits an address inside the client. */
export function getPathnameFromInnerLink(link: string): { pathname: string; search: string } {
  try {
    const { pathname, search } = new URL(link, 'https://localhost')
    return { pathname, search }
  } catch {
    return { pathname: '/', search: '' }
  }
}
