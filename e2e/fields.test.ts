/*
 * Tries the form fields in a real browser, above all where the caret ends up when a field rewrites
 * its text. `openCatalogue` leads to the component catalogue, and `keyboardOf` wraps the keyboard
 * so that each action returns the field's text with the caret marked in it. The steps of a test
 * build on each other: an expectation starts from the text and caret that the previous one left.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

/** The component catalogue, which only development builds have. */
async function openCatalogue(width: 'phone' | 'desktop', ...subjects: readonly string[]): Promise<Page> {
  const page = await bank.open(width)
  await page.route('**/build-settings.js', async route => {
    const answer = await route.fetch()
    const script = await answer.text()
    // The line is added after the served script, so its assignment has the last word.
    await route.fulfill({ response: answer, body: `${script}\nbuildSettings.buildType = 'development'` })
  })
  await page.goto(`${bank.url}#/appComponents`)
  // Going to another hash alone keeps the document. The reload makes the page fetch its settings
  // again, now through the route.
  await page.reload()
  await signIn(page)
  for (const subject of subjects) await page.getByRole('navigation').getByText(subject, { exact: true }).click()
  return page
}

/** Types into a field as a person does and reads it back with its caret "|" or its selection "[…]". */
function keyboardOf(page: Page) {
  const see = () =>
    page.evaluate(() => {
      const field = document.activeElement
      if (!(field instanceof HTMLInputElement)) return 'no field'
      const { value, selectionStart: start, selectionEnd: end } = field
      // Input types without a text selection, such as e-mail, report null.
      if (start === null || end === null) return value
      const selected = start === end ? '|' : `[${value.slice(start, end)}]`
      return value.slice(0, start) + selected + value.slice(end)
    })
  return {
    see,
    // Focusing by script sets no caret by a mouse position, so the field decides where it goes.
    enter: async (name: string) => {
      await page.locator(`[name="${name}"]`).first().focus()
      return see()
    },
    press: async (...keys: readonly string[]) => {
      for (const key of keys) await page.keyboard.press(key)
      return see()
    },
    type: async (text: string) => {
      await page.keyboard.type(text)
      return see()
    },
    /** Inserts text without key presses, as a phone's keyboard, the clipboard or a password manager does. */
    insert: async (text: string) => {
      await page.keyboard.insertText(text)
      return see()
    },
  }
}

test('a phone is typed, corrected, cut and pasted with the caret in its place', async () => {
  const { enter, press, type, insert } = keyboardOf(await openCatalogue('desktop', 'Text fields'))
  expect(await enter('phone')).toBe('+7 (|')
  expect(await type('9001234567')).toBe('+7 (900) 123-45-67|')
  // Ten digits fill the number, so a further one is dropped.
  expect(await type('8')).toBe('+7 (900) 123-45-67|')
  expect(await press(...Array(12).fill('ArrowLeft'))).toBe('+7 (90|0) 123-45-67')
  // Backspace takes the 0 before the caret, and the nine digits left, 901234567, are grouped anew.
  expect(await press('Backspace')).toBe('+7 (9|01) 234-56-7')
  expect(await press('Delete')).toBe('+7 (9|12) 345-67')
  // The number is full again, and the caret stands past the bracket, right before the next digit.
  expect(await type('00')).toBe('+7 (900) |123-45-67')
  expect(await type('5')).toBe('+7 (900) |123-45-67')

  expect(await press('Control+z')).toBe('+7 (9|12) 345-67')
  // The first undo took back both typed zeros, and this one takes back the Backspace and the
  // Delete together. The two redo shortcuts below then restore both steps.
  expect(await press('Control+z')).toBe('+7 (90|0) 123-45-67')
  expect(await press('Control+Shift+z', 'Control+y')).toBe('+7 (900) |123-45-67')

  expect(await press('Control+a', 'Control+x')).toBe('+7 (|')
  expect(await press('Control+v')).toBe('+7 (900) 123-45-67|')
  expect(await press('Control+a')).toBe('[+7 (900) 123-45-67]')
  // A pasted number may begin with 8, which gives way to the +7 of the field.
  expect(await insert('8 911 765-43-21')).toBe('+7 (911) 765-43-21|')
})

test('an amount keeps its thousands apart and its one separator', async () => {
  const page = await openCatalogue('desktop', 'Amounts')
  const { enter, press, type, insert } = keyboardOf(page)
  await enter('amount')
  await press('Control+a')
  expect(await type('12345,5')).toBe('12 345,5|')
  // The amount has its comma already, so the dot and the second comma are dropped and just the 7
  // is added.
  expect(await type('.,7')).toBe('12 345,57|')
  expect(await press('Home', 'Delete')).toBe('|2 345,57')
  expect(await type('9')).toBe('9|2 345,57')
  expect(await press('Control+z', 'Control+z')).toBe('|12 345,57')
  await press('Control+a')
  // With both signs present, the comma counts as the mark of thousands and the dot as the decimal
  // one.
  expect(await insert('1,234.5')).toBe('1 234,5|')
  await press('Tab')
  // Leaving the field fills the decimals up to two.
  expect(await page.locator('[name="amount"]').inputValue()).toBe('1 234,50')
})

test('a word composed by a keyboard without key presses is changed once it is complete', async () => {
  const page = await openCatalogue('phone', 'Text fields')
  const { enter, see, insert } = keyboardOf(page)
  const keyboard = await page.context().newCDPSession(page)
  // Sends the growing word as a phone's keyboard does: for three letters the drafts have one, two
  // and three. The word stays a draft until `insert` commits it.
  const compose = async (text: string) => {
    for (let end = 1; end <= text.length; end += 1) {
      await keyboard.send('Input.imeSetComposition', {
        text: text.slice(0, end),
        selectionStart: end,
        selectionEnd: end,
      })
    }
  }
  await enter('word')
  await compose('мир')
  // A draft must stay untouched, since rewriting it would disturb the composition. Capitals come
  // with the commit.
  expect(await see()).toBe('мир|')
  expect(await insert('мир')).toBe('МИР|')

  await enter('period')
  await compose('МС')
  await insert('МС')
  await compose('03')
  // The dot between the letters and the digits comes from the field, as neither draft holds it.
  expect(await insert('03')).toBe('МС.03|')
})

test('a password is typed with the mouse, and a link in a label switches nothing', async () => {
  const page = await openCatalogue('desktop', 'Text fields', 'Switches, consents and search')
  const password = page.locator('[name="password"]')
  await page.locator('.ryx-form__row', { has: password }).locator('.ryx-form__vk').click()
  const press = (key: string) => page.locator(`[data-key="${key}"]`).click()
  // Shift lasts for one key: `q` gives Q and `w` stays small. With caps on, shift makes `e` small
  // again, and the letter from `r` is deleted.
  for (const key of ['leftShift', 'q', 'w', 'caps', 'leftShift', 'e', 'r', 'backspace', 'english', 'leftShift', '№'])
    await press(key)
  expect(await password.inputValue()).toBe('Qwe№')
  // Clicks on the keys on screen must not take the focus from the field.
  expect(await password.evaluate(field => field === document.activeElement)).toBe(true)
  await page.locator('[name="login"]').focus()
  await page.locator('.ryx-keyboard').waitFor({ state: 'detached' })

  const consent = page.locator('[name="offerSwitcher"]')
  // Waiting starts before the click, or the popup could open unnoticed.
  const opened = page.waitForEvent('popup')
  await page.locator('.ryx-offer-approve a').click()
  await (await opened).close()
  expect(await consent.isChecked()).toBe(false)
  // Clicks near the corner of the text, to keep away from the link in the same label.
  await page
    .locator('.ryx-offer-approve label')
    .getByText('Я принимаю')
    .click({ position: { x: 5, y: 5 } })
  expect(await consent.isChecked()).toBe(true)
})

test('a click after a wrong date moves the typing to the next field', async () => {
  const page = await bank.open('desktop', '#/forgotPassword')
  const { type, see } = keyboardOf(page)
  await page.locator('[name=additionalParamValue]').click()
  // February has no 31st, so leaving the field brings up its error. The click that leaves it still
  // has to reach the passport field.
  await type('31.02.1990')
  await page.locator('[name=passport]').click()
  expect(await type('4515204817')).toBe('4515 204817|')
  await page.locator('[name=additionalParamValue]').click()
  // The wrong date stays as typed, so that it can be corrected.
  expect(await see()).toContain('31.02.1990')
})
