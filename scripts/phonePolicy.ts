import type { Plugin } from 'vite'

/**
 * The bank names some scripts only at run time, such as the maps and the finance service, so that their hosts can't be
 * listed. What a text of the bank's or of a customer might bring, such as inline scripts, never runs.
 */
const policy = [
  "default-src 'self' https: wss: data: blob:",
  "script-src 'self' https:",
  "style-src 'self' https: 'unsafe-inline'",
  "object-src 'none'",
  "base-uri 'none'",
].join('; ')

/** A phone opens its page from its own files, and no server sends a policy with it. The dev server needs inline scripts. */
export const phonePolicyPlugin = (): Plugin => ({
  name: 'phone-policy',
  apply: 'build',
  transformIndexHtml: (_, { path }) =>
    path.endsWith('phone.html')
      ? [{ tag: 'meta', attrs: { 'http-equiv': 'Content-Security-Policy', content: policy }, injectTo: 'head-prepend' }]
      : [],
})
