/*
 * Takes uploaded files and gives them back. keep stores each accepted file in its customer's own
 * map under a new id, and attachedFiles looks ids up in the map of whoever asks. Everything is
 * held in memory, as File objects.
 */
import type { Attachment } from '@/forms/attachments/attachmentsSlice'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import { refusal } from '../refusal'
import type { Routes } from '../subject'

/** The files that a customer has uploaded, by the ids that their documents name. */
export const uploadedFiles = perCustomer(() => new Map<string, File>())

/**
 * A refused file gets no id and isn't stored, but still has its own entry, so one bad file doesn't
 * fail the others.
 */
function keep(bank: Bank, customer: Customer, file: File): Partial<Attachment> {
  const { name, size } = file
  if (size === 0) return { name, result: false, message: `Файл «${name}» пуст` }
  if (/virus/i.test(name)) return { name, result: false, message: `В файле «${name}» найден вирус` }
  const fileId = bank.newId()
  uploadedFiles(bank, customer).set(fileId, file)
  return { fileId, name, size, contentType: file.type, result: true }
}

export function uploadRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/filesUpload', async context => {
    // A body that can't be parsed counts as one without files and gets the same refusal.
    const parts = Object.values(await context.req.parseBody().catch(() => ({})))
    const files = parts.filter(part => part instanceof File)
    if (files.length === 0) return context.json(refusal('Нет ни одного файла'))
    return context.json({ result: true, items: files.map(file => keep(bank, context.get('customer'), file)) })
  })
}

export function attachedFiles(files: Routes, bank: Bank) {
  files.get('/v1/attachments/:id', async (context, next) => {
    const file = uploadedFiles(bank, context.get('customer')).get(context.req.param('id'))
    // Another customer's id isn't in this map, so it is passed on like an unknown one.
    if (!file) return next()
    const disposition = context.req.query('action') === 'download' ? 'attachment' : 'inline'
    // encodeURIComponent leaves these four signs alone, but filename* doesn't allow them: '('
    // becomes %28.
    const name = encodeURIComponent(file.name).replace(/['()*]/g, sign => `%${sign.charCodeAt(0).toString(16)}`)
    return context.body(await file.arrayBuffer(), 200, {
      'Content-Type': file.type || 'application/octet-stream',
      'Content-Disposition': `${disposition}; filename*=UTF-8''${name}`,
      'Cache-Control': 'no-store',
      'X-Content-Type-Options': 'nosniff',
      // A customer's page or drawing must not run as one of the bank's. Browsers show no PDF under this rule.
      ...(file.type !== 'application/pdf' && { 'Content-Security-Policy': 'sandbox' }),
    })
  })
}
