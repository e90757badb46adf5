import type { Plugin } from 'vite'
import { buildSettingsOf } from './buildSettings.ts'

/** Scripts run only from the page's own files, the bank's server and the hosts that the settings name. */
function policyOf({ defaultServerUrl, mapsHost, scriptHosts }: Record<string, string | boolean>): string {
  const hosts = [defaultServerUrl, mapsHost, ...String(scriptHosts || '').split(/\s+/)].filter(Boolean)
  const origins = new Set(hosts.map(host => new URL(String(host)).origin))
  return [
    "default-src 'self' https: wss: data: blob:",
    ["script-src 'self'", ...origins].join(' '),
    "style-src 'self' https: 'unsafe-inline'",
    "form-action 'self'",
    "object-src 'none'",
    "base-uri 'none'",
  ].join('; ')
}

/**
 * Each page has a policy of its own: a phone opens it from its own files, and a bank's web server may send none. The
 * dev server needs inline scripts.
 */
export function pagePolicyPlugin(): Plugin {
  let content = ''
  return {
    name: 'page-policy',
    apply: 'build',
    configResolved({ mode, envDir, root }) {
      content = policyOf(buildSettingsOf(mode, envDir || root))
    },
    transformIndexHtml: () => [
      { tag: 'meta', attrs: { 'http-equiv': 'Content-Security-Policy', content }, injectTo: 'head-prepend' },
    ],
  }
}
