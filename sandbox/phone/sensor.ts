import type { FingerprintPlugin, PromptFailureCode, PromptOptions } from '@/platform/device/nativeBridge'
import { ask, button, element } from './dialogs'

const kindKey = 'nativeBridge:sensor'
const secretKey = 'nativeBridge:sensorSecret'
const wrongToLock = 5

const kinds = { finger: 'Отпечаток пальца', face: 'Лицо', none: 'Нет' }
const kindOf = () => localStorage.getItem(kindKey) ?? 'finger'

/** Wrong fingers in a row. A restart clears the count. */
let wrongFingers = 0

const fail = (code: PromptFailureCode) => Promise.reject({ code })

async function scan({ title, cancelText }: PromptOptions): Promise<void> {
  if (kindOf() === 'none') throw new Error('No sensor')
  if (wrongFingers >= wrongToLock) return fail('LOCKED_OUT')
  const isKnown = await ask<boolean>(
    title,
    answer => {
      const note = element('p', { role: 'status' }, 'Коснитесь датчика')
      const refuse = () => {
        wrongFingers += 1
        note.textContent = `Не распознано. Осталось попыток: ${wrongToLock - wrongFingers}`
        if (wrongFingers >= wrongToLock) answer(false)
      }
      return [note, button('Приложить палец', () => answer(true)), button('Не тот палец', refuse)]
    },
    cancelText,
  )
  if (!isKnown) return fail(isKnown === false ? 'LOCKED_OUT' : 'DISMISSED')
  wrongFingers = 0
}

export const fingerprint: FingerprintPlugin = {
  async isAvailable() {
    const kind = kindOf()
    if (kind === 'finger' || kind === 'face') return kind
    throw new Error('No sensor')
  },
  show: options => scan(options).then(() => 'biometric_success'),
  async storeSecret({ secret, ...options }) {
    await scan(options)
    localStorage.setItem(secretKey, secret)
  },
  async releaseSecret(options) {
    const secret = localStorage.getItem(secretKey)
    if (secret === null) return fail('NO_SECRET')
    await scan(options)
    return secret
  },
}

/** With a new finger the phone deletes the secret that the earlier ones protected. */
export const addFingerprint = () => localStorage.removeItem(secretKey)

export function sensorChoice() {
  const options = Object.entries(kinds).map(([value, text]) =>
    element('option', { value, selected: value === kindOf() }, text),
  )
  const choice = element('select', { onchange: () => localStorage.setItem(kindKey, choice.value) }, ...options)
  return element('label', {}, 'Датчик (после перезапуска)', choice)
}
