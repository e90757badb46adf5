/*
 * Keeps the log of what a customer did and serves it as a list, as search results and as a printed
 * table. Entries come from two sources: those stored in `noted`, and those derived from the
 * customer's documents at each reading. `logOf` merges both with the newest first, and all the
 * routes start from it.
 */
import type { UserActivity } from '@/history/activity/userActivitySlice'
import type { Moment } from '@/i18n/dates/days'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import type { Bank } from '../bank'
import { shownTime, written } from '../bankTime'
import { readBody } from '../body'
import type { Customer } from '../customer'
import type { SandboxDocument } from '../documents/documents'
import { print } from '../documents/pdf'
import { perCustomer } from '../perCustomer'
import { matches, searchRequest } from '../search'
import type { Routes } from '../subject'

const eventNames = {
  clientEnter: 'Вход в систему',
  clientExit: 'Выход из системы',
  payment: 'Платеж или перевод',
  request: 'Заявление',
  settingsChange: 'Изменение настроек',
}
type EventType = keyof typeof eventNames

const origins = {
  here: { ipAddress: '127.0.0.1', accessChannel: 'Интернет-банк' },
  home: { ipAddress: '203.0.113.24', accessChannel: 'Интернет-банк' },
  phone: { ipAddress: '7f3c9a52e1d04b68', accessChannel: 'Мобильный банк' },
}

/**
 * `more` comes last, so it can replace the default origin and any other field.
 */
const entry = (id: string, date: Moment, eventType: EventType, more: Partial<UserActivity>): UserActivity => ({
  id,
  date,
  eventType,
  name: eventNames[eventType],
  ...origins.here,
  ...more,
})

const noted = perCustomer((): UserActivity[] => [])

/** Adds a line to the log. Signed documents need no call: they are in the log anyway. */
export function noteActivity(bank: Bank, customer: Customer, eventType: EventType, description?: string) {
  // Goes to the front, since the stored list runs from newest to oldest.
  noted(bank, customer).unshift(entry(bank.newId(), written(), eventType, { description }))
}

/**
 * Written backwards in time, because a higher index means an earlier moment in
 * `addPastActivities`. Each group of three is one visit, read from the bottom: enter, act, and so
 * on.
 */
const usualDay: readonly (readonly [EventType, Partial<UserActivity>])[] = [
  ['clientExit', {}],
  ['payment', { description: 'Подписан перевод между своими счетами', status: 'processed', clientState: 'processed' }],
  ['clientEnter', {}],
  ['request', { description: 'Заказана справка, см. #serviceHistory#', status: 'declined', clientState: 'declined' }],
  ['settingsChange', { description: 'Изменено название карты' }],
  ['clientEnter', {}],
]

const hour = 60 * 60 * 1000

export function addPastActivities(bank: Bank, customer: Customer) {
  // Ten repeats of six entries make 60 entries, or 20 visits.
  const past = Array.from({ length: 10 }, () => usualDay).flat()
  const entries = past.map(([eventType, more], index) => {
    const visit = Math.floor(index / 3)
    // Visits are 53 hours apart and entries within one are 3 minutes apart. Index 4 is in visit 1,
    // at 20 + 53 + 0.05 hours, which is 73 hours and 3 minutes before the start.
    const moment = written(bank.startedAt.getTime() - (20 + visit * 53 + (index % 3) / 20) * hour)
    // Every third visit, starting with the latest, is from home and the others are from the phone.
    return entry(`past-${index}`, moment, eventType, { ...(visit % 3 ? origins.phone : origins.home), ...more })
  })
  // Past entries go to the end, behind any that were noted already.
  noted(bank, customer).push(...entries)
}

const signedSettings = new Map([
  ['changePassword', 'Изменен пароль'],
  ['changeLogin', 'Изменен логин'],
  ['changeAuthData', 'Изменены логин и пароль'],
  ['accessControl', 'Изменены настройки доступа'],
  ['permission', 'Изменено разрешение на снимки экрана'],
])

/**
 * The order of the checks matters: a document type listed in `signedSettings` counts as a settings
 * change even if it has a `request`. What matches neither is taken for a payment.
 */
function eventOf({ docType, number, request }: SandboxDocument): readonly [EventType, description: string] {
  const setting = signedSettings.get(docType)
  if (setting) return ['settingsChange', setting]
  if (request) return ['request', `${request.title}, заявление № ${number}, см. #serviceHistory#`]
  return ['payment', `Подписан документ № ${number}`]
}

function ofDocument(document: SandboxDocument) {
  const { id, date, status } = document
  const [eventType, description] = eventOf(document)
  // The prefix keeps these ids apart from the `past-` ones. The status is the document's current
  // one, so the log follows it.
  return entry(`document-${id}`, date, eventType, { description, status, clientState: status })
}

/**
 * Sorting compares the dates as text, which needs one format with the largest unit first. The
 * spread makes a new array, so the sort leaves the stored list alone. Entries of equal time keep
 * their order, documents before notes.
 */
const logOf = (bank: Bank, customer: Customer): readonly UserActivity[] =>
  [
    ...bank.documents.list.filter(({ customerId }) => customerId === customer.id).map(ofDocument),
    ...noted(bank, customer),
  ].sort((one, other) => other.date.localeCompare(one.date))

export function activityRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/users/actions', context => context.json({ list: logOf(bank, context.get('customer')) }))

  routes.post('/v1/users/actions/search', async context => {
    const { filter } = await readBody(context, searchRequest)
    return context.json({ list: logOf(bank, context.get('customer')).filter(one => matches({ ...one }, filter)) })
  })
}

export function activityFiles(files: Routes, bank: Bank) {
  files.get('/v1/users/actions', context => {
    // An empty `beginDate` sorts before any date, so without it the period has no start. For an
    // end date of the 10th at 00:00, entries up to but not including the 11th at 00:00 pass.
    const { beginDate = '', endDate } = context.req.query()
    // A parameter that isn't given at all excludes nothing.
    const isAmong = (name: string, value: string) => context.req.queries(name)?.includes(value) ?? true
    // Both dates are the start of a day, and the last day is included.
    const end = endDate ? Date.parse(`${endDate}Z`) + 24 * hour : Number.POSITIVE_INFINITY
    // An entry without a description shows the name of its event instead. The #serviceHistory#
    // mark becomes plain words, as a printed page has no link to put there.
    const lines = logOf(bank, context.get('customer'))
      .filter(({ id, eventType }) => isAmong('ids', id) && isAmong('docType', eventType))
      .filter(({ date }) => date >= beginDate && Date.parse(`${date}Z`) < end)
      .map(({ date, name, description = name, ipAddress }) => [
        shownTime(date, DATE_FULL_FORMAT),
        description?.replace('#serviceHistory#', '«История обслуживания»'),
        ipAddress,
      ])
    // The columns must stay in the order of the values in each line: time, description, address.
    const columns = [
      { name: 'Время московское', width: 115 },
      { name: 'Действие' },
      { name: 'Адрес или устройство', width: 125 },
    ]
    return print(context, { title: 'Действия в системе', blocks: [{ columns, lines }] })
  })
}
