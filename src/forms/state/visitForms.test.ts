/*
 * Checks what reaches session storage when the page is hidden, and what survives a further reload.
 * Both tests sign in first, because nothing is stored for an unauthorized user.
 */
import { signInAtSandbox } from '@test/signedIn'
import { expect, test, vi } from 'vitest'
import { sessionStore } from '@/core/storage/sessionStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { declareForm } from './declareForm'
import { declareSectionedForm } from './declareSectionedForm'
import { formsBeingSigned, keepVisitFormsOverReload } from './visitForms'

function hidePage() {
  // The listener looks at the visibility state as well, so the event alone would store nothing.
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  document.dispatchEvent(new Event('visibilitychange'))
}

test('a reload leaves out what the bank may be signing', async () => {
  await signInAtSandbox()
  const certificate = declareForm<{ name: string }>('Certificate', { keeps: 'visit' })
  const cards = declareSectionedForm<{ name: string }>('Cards', { keeps: 'visit' })
  certificate.change('name', 'a')
  for (const id of ['7', '8']) cards.of(id).change('name', id)
  keepVisitFormsOverReload()

  const sent = [certificate.draft, cards.of('7').draft]
  // A place without a section leaves out the whole form, one with a section only that part of the
  // values: Certificate goes, Cards keeps 8.
  for (const place of sent) formsBeingSigned.add(place)
  hidePage()
  expect(sessionStore.get('visitForms')).toMatchObject({ forms: { Cards: { values: { 8: { name: '8' } } } } })
  // The match above ignores extra keys, so absence needs a check of its own.
  expect(JSON.stringify(sessionStore.get('visitForms'))).not.toMatch(/Certificate|"7"/)
  // The set is shared by the whole module and would affect later tests.
  for (const place of sent) formsBeingSigned.delete(place)
})

test('a second reload keeps a form whose code is not loaded yet', async () => {
  await signInAtSandbox()
  tabCustomer.set('1001')
  const stored = { customer: '1001', forms: { Letter: { values: { text: 'a' } } } }
  sessionStore.set('visitForms', stored)
  // The stored forms are read once, at this call, so they have to be written before it.
  keepVisitFormsOverReload()
  // Any change in the store sets off the restoring, which also registers the name Letter, though
  // nothing here declares it.
  declareForm<{ name: string }>('Other').change('name', 'a')
  hidePage()
  expect(sessionStore.get('visitForms')).toMatchObject(stored)
})
