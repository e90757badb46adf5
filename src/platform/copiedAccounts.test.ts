import { expect, test } from 'vitest'
import { copyAccountsUngrouped } from './copiedAccounts'

copyAccountsUngrouped()

/** What the clipboard gets in place of the selected text; undefined if that is copied as it is. */
function copied(text: string): string | undefined {
  const input = document.body.appendChild(document.createElement('input'))
  input.value = text
  input.focus()
  input.select()
  const held = new Map<string, string>()
  const clipboardData = { setData: (type: string, data: string) => held.set(type, data) }
  input.dispatchEvent(Object.assign(new Event('copy', { bubbles: true, cancelable: true }), { clipboardData }))
  return held.get('text/plain')
}

test.each([
  ['40817 810 0 000000 06605', '40817810000000006605'],
  ['Счет 40817 810 0 000000 06605, БИК 040000101', 'Счет 40817810000000006605, БИК 040000101'],
  ['+7 (900) 555-01-01', undefined],
  ['1 000 000', undefined],
])('"%s" is copied as %s', (text, plain) => expect(copied(text)).toBe(plain))
