/*
 * Loads the Webim widget in a browser, opens its window on request and resets it when the visitor
 * changes. The global `webim` first holds the settings alone; its `api` appears when the script
 * has run, and opening and resetting depend on it.
 */
import { embeddableAddress } from '@/core/safeUrl'
import { ChatConfig } from '../ChatConfig'
import { onVisitorChange } from '../visitorChange'
import { addScript, useWidget } from './useWidget'

/** The widget's settings, to which its script adds `api`. */
export interface WebimWidget {
  readonly domain?: string
  api?: {
    readonly chat: { start(): void; close(): void }
    onProvidedVisitorChanged(): void
  }
}

declare global {
  var webim: WebimWidget | undefined
  var webim_visitor: object | null | undefined
}

function load() {
  const settings = new ChatConfig().chatConfig.webIM
  if (globalThis.webim || globalThis.webimsdk || !settings?.domain) return
  const { domain } = settings
  const script = embeddableAddress(`${/^(http|\/)/.test(domain) ? '' : 'https://'}${domain}/js/button.js`)
  if (!script) return
  // A copy, so that what the script adds does not end up in the configuration object.
  globalThis.webim = { ...settings }
  addScript(script, () => {
    globalThis.webim = undefined
  })
}

export function WebimInit() {
  useWidget('isAvaliableWebIM', load)
  return null
}

/** Returns false while the widget's script has not loaded. */
export function showWebimWindow(): boolean {
  const api = globalThis.webim?.api
  api?.chat.start()
  return api !== undefined
}

onVisitorChange(() => {
  const api = globalThis.webim?.api
  if (!api) return
  // Cleared before the widget is told about the change.
  globalThis.webim_visitor = null
  api.onProvidedVisitorChanged()
  api.chat.close()
})
