// Built into the script that Webim would serve.
import { widgetWindow } from './widgetWindow'

const { open, close, changeVisitor } = widgetWindow('Webim')

if (globalThis.webim) {
  globalThis.webim.api = { chat: { start: open, close }, onProvidedVisitorChanged: () => changeVisitor() }
}
