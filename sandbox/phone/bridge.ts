// Built into native-bridge.js, the file that a real phone's shell replaces. It takes only types from the client.

import type { NativeBridge } from '@/platform/device/nativeBridge'
import { cameraPlugins } from './camera'
import { installChats } from './chats'
import { contactsPlugins } from './contacts'
import { filePlugins } from './files'
import { installKeyboard, keyboard } from './keyboard'
import { pushOf } from './push'
import { securityPlugins } from './security'
import { showSwitchesButton } from './switches'
import { walletPlugins } from './wallets'

const idKey = 'nativeBridge:deviceId'
const id = localStorage.getItem(idKey) ?? Date.now().toString(36) + Math.random().toString(36).slice(2)
localStorage.setItem(idKey, id)

// The client tells the kind of phone by its browser.
if (!/Android|iPhone|iPad/.test(navigator.userAgent)) {
  Object.defineProperty(navigator, 'userAgent', { value: navigator.userAgent.replace(/\(.*?\)/, '(Linux; Android 9)') })
}

const bridge: NativeBridge = {
  isReady: false,
  plugins: {
    device: { id, model: 'Android SDK built for x86', platform: 'Android', version: '9', isVirtual: true },
    deviceIdentifiers: { imei: '000000000000000', imsi: '000000000000000', mac: '02:00:00:00:00:00' },
    push: pushOf(id),
    keyboard,
    browser: { open: address => void window.open(address, '_blank', 'noopener,noreferrer') },
    clipboard: { copy: text => navigator.clipboard.writeText(text) },
    ...cameraPlugins,
    ...filePlugins,
    ...contactsPlugins,
    ...securityPlugins,
    ...walletPlugins,
  },
}
globalThis.nativeBridge = bridge
installChats()
installKeyboard()

function becomeReady() {
  showSwitchesButton()
  bridge.isReady = true
  document.dispatchEvent(new Event('deviceReady', { cancelable: true }))
}

if (document.readyState === 'complete') becomeReady()
else addEventListener('load', becomeReady)
