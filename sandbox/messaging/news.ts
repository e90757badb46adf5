/*
 * Serves the bank's news, remembers what each customer has read, and prints single items. newsFor
 * builds the list anew on each call from the customer's own rows and the rows shared by everyone,
 * and adds the read state from readerOf. The routes then look for items in that list. It also
 * works without a customer, in which case no read state is given or kept.
 */
import * as v from 'valibot'
import type { NewsItem } from '@/messaging/news/newsItems'
import type { Bank } from '../bank'
import { bankDayOf } from '../bankTime'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { print } from '../documents/pdf'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { hoursAgo } from './moments'

type Row = readonly [id: string, hours: number, title: string, text: string, more?: Partial<NewsItem>]

const notice = { commercial: true }

// biome-ignore format: a table
const published: readonly Row[] = [
  ['302', 5, 'Проверьте свои контакты', 'Коды и уведомления приходят на телефон и почту из вашего профиля.\nУбедитесь, что они указаны верно.', { url: '/userContacts' }],
  ['301', 48, 'Вклад «Копилка»: ставка до 15,2% годовых', 'Мы подняли ставку по вкладу с пополнением. Открыть его можно без визита в банк.'],
  ['303', 70, 'Интернет без комиссии', 'Оплачивайте домашний интернет со счета или карты.', { ...notice, url: '4101' }],
  ['304', 120, 'Ключевая ставка не изменилась', 'Совет директоров Банка России сохранил ключевую ставку.', { url: 'https://www.cbr.ru/' }],
  ['305', 200, 'Новый офис на Садовой', 'Офис работает и по субботам, с 10:00 до 16:00.'],
  ['306', 260, 'Кешбэк 5% в аптеках', 'До конца месяца возвращаем часть стоимости покупок по кредитной карте.', notice],
  ['307', 330, 'Плановые работы', 'В ночь на воскресенье переводы могут идти дольше обычного.'],
  ['308', 420, 'Переводы через СБП', 'Переводите по номеру телефона в любой банк.'],
  ['309', 500, 'Страхование в поездке', 'Оформите полис за пять минут.', notice],
  ['310', 700, 'Обновили приложение', 'Историю операций теперь можно искать по сумме и названию.'],
]

const mandatory: Row = [
  '311',
  1,
  'Изменение правил обслуживания',
  'С первого числа действует новая редакция правил.',
  { mandatoryReading: true },
]

/**
 * The first three rows, 302, 301 and 303, start as unread and the other seven as read. The split
 * goes by position, so a row added on top would turn 303 into a read one.
 */
const readerOf = perCustomer(() => ({ own: [] as Row[], read: new Set(published.slice(3).map(([id]) => id)) }))

/**
 * Adds to the list without looking for duplicates, so a second call for the same customer would
 * show item 311 twice.
 */
export const addMandatoryNews = (bank: Bank, customer: Customer) => void readerOf(bank, customer).own.push(mandatory)

/** The newest first. Before the sign-in there is no customer. */
function newsFor(bank: Bank, customer: Customer | undefined): readonly NewsItem[] {
  const reader = customer && readerOf(bank, customer)
  // Nothing is sorted here. The order holds because the shared rows stand from the newest to the
  // oldest, and the customer's own item, one hour old, is newer than the first of them, five hours
  // old.
  return [...(reader?.own ?? []), ...published].map(([id, hours, newsTitle, newsText, more]) => {
    const dateTime = hoursAgo(bank, hours)
    const day = bankDayOf(dateTime)
    const dates = { dateTime, docDate: day, beginShowDate: day }
    const receiver = reader && { receiverInfo: { readed: reader.read.has(id) } }
    return { id, newsTitle, newsText, commercial: false, mandatoryReading: false, ...dates, ...more, ...receiver }
  })
}

export function newsRoutes(routes: Routes, bank: Bank) {
  function mark(customer: Customer | undefined, id: string, isRead: boolean) {
    // The item is built before the mark changes, so its receiverInfo shows the state before this
    // call. An unknown id is refused before any mark is stored.
    const item = newsFor(bank, customer).find(one => one.id === id) ?? refuse('Новость не найдена')
    if (customer) readerOf(bank, customer).read[isRead ? 'add' : 'delete'](id)
    return item
  }
  routes.get('/v1/news', context => context.json({ result: true, list: newsFor(bank, context.get('customer')) }))
  routes.get('/v1/news/:id', context => context.json(mark(context.get('customer'), context.req.param('id'), true)))
  routes.put('/v1/news/:id/read', async context => {
    const { isRead } = await readBody(context, v.object({ isRead: v.boolean() }))
    mark(context.get('customer'), context.req.param('id'), isRead)
    return context.json({ result: true })
  })
}

export function printedNews(files: Routes, bank: Bank) {
  files.get('/v1/news/:id', context => {
    // Unlike the route that opens an item, printing leaves the read mark alone.
    const item = newsFor(bank, context.get('customer')).find(({ id }) => id === context.req.param('id'))
    return print(context, item && { title: item.newsTitle ?? '', blocks: [{ text: item.newsText ?? '' }] })
  })
}
