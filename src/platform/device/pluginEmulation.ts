import { emulateBrowser } from './userAgent'

/** Lets the browser's page pass for an Android phone: it loads the stand-ins that the phone's page has by itself. */
export const pluginEmulation = {
  async init() {
    if (globalThis.nativeBridge) return
    await new Promise(done => {
      const script = Object.assign(document.createElement('script'), { onload: done, onerror: done })
      script.src = 'native-bridge.js'
      document.head.append(script)
    })
    if (globalThis.nativeBridge) emulateBrowser({ android: true, ios: false, osname: 'Android', osversion: '9' })
  },
}
