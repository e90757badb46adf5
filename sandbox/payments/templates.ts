/*
 * Keeps each customer's templates, lists them and makes new ones from past operations or repeated
 * payments. The store, the name rule and the name check are shared with the routes that read and
 * change single templates.
 */
import * as v from 'valibot'
import type { TemplateRecord } from '@/payments/templateRecords'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { filledText, readBody } from '../body'
import type { Customer } from '../customer'
import { findOperation } from '../history/ledger'
import { repeatedPayment } from '../history/schedules/plans'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

/** The document of a payment page, as its template keeps it. */
export type Model = Readonly<Record<string, unknown>>

export interface SandboxTemplate extends TemplateRecord {
  /**
   * Absent in a template made from an operation; its model is then derived on reading.
   */
  readonly model?: Model
}

/** The customer's templates, by their ids. */
export const templatesOf = perCustomer(() => new Map<string, SandboxTemplate>())

export const templateName = filledText('Укажите название шаблона')

/**
 * Without ownId every template of the customer counts. A template being changed passes its own id,
 * so that it may keep its name. Callers store right after this call, so they rely on refuse not
 * returning.
 */
export function checkNameIsFree(bank: Bank, customer: Customer, name: string, ownId?: string) {
  const isTaken = [...templatesOf(bank, customer).values()].some(other => other.name === name && other.id !== ownId)
  if (isTaken) refuse('Шаблон с таким названием уже есть')
}

export function templateRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/templates', context =>
    context.json({ result: true, list: [...templatesOf(bank, context.get('customer')).values()] }),
  )
  routes.post('/v1/templates/operations/:id', async context => {
    const customer = context.get('customer')
    const wanted = context.req.param('id')
    const operation = findOperation(bank, customer, wanted) ?? repeatedPayment(bank, customer, wanted)
    if (!operation) return context.notFound()
    const { name } = await readBody(context, v.object({ name: templateName }))
    checkNameIsFree(bank, customer, name)
    // What belongs only to that one payment is left out, and the rest is copied. The operation's
    // id is replaced, because the template is a record of its own.
    const { status, date, docDate, docNumber, entityType, ...payment } = operation
    const id = bank.newId()
    templatesOf(bank, customer).set(id, { ...payment, id, name, createdDate: written() })
    return context.json({ result: true })
  })
}
