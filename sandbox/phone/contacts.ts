import type { Contact, NativePlugins } from '@/platform/device/nativeBridge'
import { ask, button, element } from './dialogs'
import { isOn, switchOff } from './switches'

/** A name and its numbers, written as people write them. */
const people: readonly (readonly [name: string, ...numbers: string[]])[] = [
  ['Ольга', '+7 900 555-01-02', '8 (900) 555-01-02'],
  ['Оля с работы', '89005550102'],
  ['Пётр Орлов', '+7 (900) 555-01-03'],
  ['Мария Зайцева', '8 900 555 01 04', '+7 900 555-02-04'],
  ['Денис Громов', '9005550105'],
  ['Старый номер', '+7 900 555-01-00'],
  ['Hans Weber', '+49 151 5550 1234'],
  ['Тарас', '+380 50 555 0123'],
  ['Справочная', '11811'],
  ['Без номера'],
  ['3-й подъезд, консьерж', '+7 900 555-02-00'],
  ...`Алексей Ветров, Алла Тихонова, Борис Лапин, Вера Сомова, Виктор Ершов, Галина Петровна, Дарья Мельник, Егор Белов,
Жанна, Зоя Ильинична, Иван Петров, Ирина Крылова, Кирилл, Лена (няня), Мама, Миша, Никита Фролов, Роман Седов, Светлана,
Стоматолог, Ульяна, Фёдор, Юлия Нестерова`
    .split(/,\s+/)
    .map((name, place) => [name, `+7 900 555-02-${10 + place}`] as const),
]

const book: readonly Contact[] = people.map(([displayName, ...numbers], place) => ({
  id: String(place + 1),
  displayName,
  phoneNumbers: numbers.map((value, at) => ({ id: `${place + 1}${at}`, value })),
}))

async function openAppSettings() {
  const isAllowed = await ask<true>('Настройки приложения', answer => [
    element('p', {}, 'Разрешения'),
    button('Разрешить доступ к контактам', () => answer(true)),
  ])
  if (isAllowed) switchOff('contactsRefused')
}

export const contactsPlugins: NativePlugins = {
  contacts: { find: async () => (isOn('contactsRefused') ? Promise.reject({ code: 20 }) : book) },
  settings: { openAppSettings },
}
