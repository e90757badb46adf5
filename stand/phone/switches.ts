/*
 * Offers a panel for making the emulated phone misbehave and for pressing its keys. Each fault is
 * a flag in localStorage, written by its checkbox and read afresh by isOn, so a change works at
 * once and outlives a reload.
 */
import { ask, button, element, phoneLayer } from './dialogs'

/** What can be made to go wrong, each with its label. */
const switches = {
  cameraRefused: 'Доступ к камере запрещён',
  noLockScreen: 'Нет экрана блокировки',
  safeWritesFail: 'Запись в защищённое хранилище не удаётся',
  identificationFails: 'Биометрическая идентификация не удаётся',
}

/** What can be done to the phone, by the label of its button. */
const actions: Readonly<Record<string, () => void>> = {
  'Клавиша «Назад»': () => document.dispatchEvent(new Event('backbutton', { cancelable: true })),
}

const keyOf = (name: string) => `nativeBridge:${name}`

/**
 * Only the stored text 'true' counts as on; a missing key and 'false' both mean off.
 */
export const isOn = (name: keyof typeof switches) => localStorage.getItem(keyOf(name)) === 'true'

export const switchOff = (name: keyof typeof switches) => localStorage.removeItem(keyOf(name))

function switchRow([name, label]: readonly [string, string]) {
  const box = element('input', { type: 'checkbox', checked: localStorage.getItem(keyOf(name)) === 'true' })
  box.onchange = () => localStorage.setItem(keyOf(name), String(box.checked))
  return element('label', { className: 'switch' }, box, label)
}

async function openSwitches() {
  // The dialog answers with the function itself, which runs once ask has resolved. Checkboxes save
  // on their own and give no answer.
  const action = await ask<() => void>(
    'Телефон',
    answer => [
      ...Object.entries(actions).map(([label, run]) => button(label, () => answer(run))),
      ...Object.entries(switches).map(switchRow),
    ],
    'Закрыть',
  )
  action?.()
}

export const showSwitchesButton = () => phoneLayer().append(button('Телефон', openSwitches, 'tab'))
