/*
 * Adds a button to the phone layer that opens a dialog for acting on the pretend phone and for
 * choosing what should go wrong. Each checkbox writes its state to localStorage, and isOn reads it
 * afresh on each call, so a change counts from the next question on. Actions take another path:
 * the button answers the dialog with its function, and openSwitches runs that once the dialog has
 * given its answer.
 */
import { ask, button, element, phoneLayer } from './dialogs'
import { openLink } from './links'
import { sendPush } from './pushes'
import { screenshotsNote } from './screenshots'
import { addFingerprint, sensorChoice } from './sensor'

/** What can be made to go wrong, each with its label. */
const switches = {
  cameraRefused: 'Доступ к камере запрещен',
  contactsRefused: 'Доступ к контактам запрещен',
  pushRefused: 'Уведомления запрещены',
  noKeyboard: 'Без экранной клавиатуры',
  noLockScreen: 'Нет экрана блокировки',
  safeWritesFail: 'Запись в защищенное хранилище не удается',
  walletsFail: 'Кошельки не принимают карту',
  samsungPayNotSetUp: 'Samsung Pay не настроен',
  identificationFails: 'Биометрическая идентификация не удается',
}

/** What can be done to the phone, by the label of its button. */
const actions: Readonly<Record<string, () => void>> = {
  'Клавиша «Назад»': () => document.dispatchEvent(new Event('backbutton', { cancelable: true })),
  'Открыть ссылку': openLink,
  'Прислать push': sendPush,
  'Добавить отпечаток': addFingerprint,
  // Resume follows pause by half a second, so listeners see the app leave and come back.
  Свернуть() {
    document.dispatchEvent(new Event('pause'))
    setTimeout(() => document.dispatchEvent(new Event('resume')), 500)
  },
  // The session's token lives as long as the app's process.
  Перезапустить() {
    // Only sessionStorage is emptied, so the switches, kept in localStorage, survive the restart.
    sessionStorage.clear()
    location.replace(location.pathname)
  },
}

/**
 * wallets.ts builds its keys with the same prefix, so a switch must not be named gpay, spay or
 * apay.
 */
const keyOf = (name: string) => `nativeBridge:${name}`

/**
 * A switch that was never touched has no entry, and null is not 'true', so it counts as off.
 */
export const isOn = (name: keyof typeof switches) => localStorage.getItem(keyOf(name)) === 'true'

export const switchOff = (name: keyof typeof switches) => localStorage.removeItem(keyOf(name))

function switchRow([name, label]: readonly [string, string]) {
  const box = element('input', { type: 'checkbox', checked: localStorage.getItem(keyOf(name)) === 'true' })
  box.onchange = () => localStorage.setItem(keyOf(name), String(box.checked))
  return element('label', { className: 'switch' }, box, label)
}

async function openSwitches() {
  const action = await ask<() => void>(
    'Телефон',
    answer => [
      ...Object.entries(actions).map(([label, run]) => button(label, () => answer(run))),
      sensorChoice(),
      ...Object.entries(switches).map(switchRow),
      screenshotsNote(),
    ],
    'Закрыть',
  )
  action?.()
}

export const showSwitchesButton = () => phoneLayer().append(button('Телефон', openSwitches, 'tab'))
