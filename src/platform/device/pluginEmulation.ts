import { emulateBrowser } from './userAgent'

/** Makes a browser look like an Android phone: loads the stand-ins for the phone's plug-ins. */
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
