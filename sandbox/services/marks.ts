/*
 * Keeps the notes that a customer pins to days of the calendar, and serves listing, searching,
 * adding and deleting them. Notes from requests and the demo note are both stored through addMark,
 * which gives them one form. Reads go through listOf, which hands out copies.
 */
import * as v from 'valibot'
import type { CalendarMark } from '@/services/calendar/marks'
import type { Bank } from '../bank'
import { dayFrom } from '../bankTime'
import { filledText, readBody } from '../body'
import type { Customer } from '../customer'
import { day, usualTime } from '../history/schedules/period'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import { pageOf, searchRequest } from '../search'
import type { Routes } from '../subject'

const marksOf = perCustomer(() => new Map<string, CalendarMark>())

/**
 * The colour must be # with six digits or capital letters A to F, so "#2CAAFE" passes and
 * "#2caafe" is refused.
 */
const newMark = v.object({
  subject: v.pipe(filledText('Укажите тему заметки'), v.maxLength(100)),
  body: v.pipe(filledText('Укажите текст заметки'), v.maxLength(255)),
  markType: v.pipe(v.string(), v.regex(/^#[\dA-F]{6}$/)),
  markDate: day,
})

function addMark(bank: Bank, customer: Customer, id: string, mark: v.InferOutput<typeof newMark>) {
  // A request carries only a day, and the stored mark needs a time as well, so the usual one is
  // appended.
  marksOf(bank, customer).set(id, { ...mark, id, markDate: `${mark.markDate}T${usualTime}` })
}

export function addDemoMark(bank: Bank, customer: Customer) {
  // This mark does not pass through newMark, so it has to meet the same limits by itself.
  const mark = { subject: 'Показания счетчиков', body: 'Передать до конца недели', markType: '#2CAAFE' }
  addMark(bank, customer, '830001', { ...mark, markDate: dayFrom(bank.startedAt, 3) })
}

export function markRoutes(routes: Routes, bank: Bank) {
  // Each mark is copied, so changing an item of the list leaves the stored one as it was.
  const listOf = (customer: Customer) => [...marksOf(bank, customer).values()].map(mark => ({ ...mark }))
  routes.get('/v1/marks', context => context.json({ result: true, list: listOf(context.get('customer')) }))
  routes.post('/v1/marks/search', async context =>
    context.json(pageOf(listOf(context.get('customer')), await readBody(context, searchRequest))),
  )
  routes.post('/v1/marks', async context => {
    // The body is awaited before addMark is called, so a refused one stores nothing.
    addMark(bank, context.get('customer'), bank.newId(), await readBody(context, newMark))
    return context.json({ result: true })
  })
  routes.delete('/v1/marks/:id', context => {
    // Deleting from a Map returns false for an unknown id, so one call both looks for the mark and
    // removes it.
    if (!marksOf(bank, context.get('customer')).delete(context.req.param('id'))) refuse('Заметка не найдена')
    return context.json({ result: true })
  })
}
