// Stands in for the bridge that the phone's shell puts in this file's place. It offers no plug-ins but the device's
// own description, so that the phone's page can be opened in a browser.
;(() => {
  const key = 'nativeBridge:deviceId'
  const id = localStorage.getItem(key) ?? Date.now().toString(36) + Math.random().toString(36).slice(2)
  localStorage.setItem(key, id)
  globalThis.nativeBridge = { isReady: false, plugins: { device: { id, isVirtual: true } } }
  addEventListener('load', () => {
    globalThis.nativeBridge.isReady = true
    document.dispatchEvent(new Event('deviceReady'))
  })
})()
