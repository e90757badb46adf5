import { digitsOf } from '@/i18n/masks/normaliser'
import { dateTemplate, expiryTemplate, maskChars, russianTwins } from '@/i18n/masks/slots'
import type { EditedText, TypedEdit, TypedFormat } from './editText'

interface Place {
  readonly fixed: string
  /** What may be typed here; undefined if the character is fixed. */
  readonly slot: RegExp | undefined
}

const placesOf = (mask: string): readonly Place[] =>
  Array.from(mask.matchAll(/\\(.)|./gs), ([character, escaped]) => ({
    fixed: escaped ?? character,
    slot: escaped === undefined && Object.hasOwn(maskChars, character) ? maskChars[character] : undefined,
  }))

/** What people write between the groups of a number. Invisible signs come along with copied phones. */
const isSeparator = (character: string) => /[\s\p{Cf}\p{Pd}()./\\_]/u.test(character)

export interface MaskFormat extends TypedFormat {
  /** What an empty field shows while it has the focus: the fixed characters before the first slot. */
  readonly opening: EditedText
  /**
   * Finds the typed characters of a whole text, however it separates them. Undefined if the mask can't hold the text as
   * it is: it is too long, has other characters, or is a phone of another country.
   */
  readonly read: (text: string) => string | undefined
  /** Lays out what a form or the server gives. A text that the mask can't hold is shown as it is. */
  readonly show: (value: string) => string
}

/** Fills free slots with `placeholder`; without one a text ends behind its last typed character. */
export function maskFormat(mask: string, placeholder = ''): MaskFormat {
  const places = placesOf(mask)
  const slots = places.flatMap(({ slot }) => slot ?? [])
  const firstSlot = places.findIndex(({ slot }) => slot)
  const start = places
    .slice(0, firstSlot < 0 ? places.length : firstSlot)
    .map(({ fixed }) => fixed)
    .join('')

  const fits = (character: string, at: number) => character !== placeholder && slots[at]?.test(character) === true

  /** The character as its slot accepts it: some accept only capitals, or the Russian letter of two that look alike. */
  const fitted = (character: string, at: number) => {
    const capital = character.toUpperCase()
    const forms = [character, capital, slots[at] === maskChars.e ? russianTwins[capital] : undefined]
    return forms.find(form => form?.length === 1 && fits(form, at))
  }

  /** Adds the characters of a text to the typed ones, or returns undefined if one of them has no place. */
  function add(typed: string, text: string): string | undefined {
    let result = typed
    for (const character of text) {
      const next = fitted(character, result.length)
      if (next) result += next
      else if (!isSeparator(character)) return undefined
    }
    return result
  }

  const isDay = mask === dateTemplate
  const isPhone = slots.length >= 10 && /^\+?[78]\D*$/.test(start)

  /**
   * Removes the country's code from a phone, since the mask already has it; undefined for another country. No area code
   * begins with 89 or 79, so there an 8 or a 7 is the code also while digits are missing.
   */
  function withoutCountry(phone: string): string | undefined {
    const [, before = '', plus, code] = /^([^\d*+]*)(\+?)(\d?)/.exec(phone) ?? []
    const hasCode = plus ? code === '7' : /^[78](9|.{10}$)/.test(digitsOf(phone, true))
    if (hasCode) return before + phone.slice(`${before}${plus}${code}`.length)
    return plus ? undefined : phone
  }

  /** Points, dashes and slashes have to part a text where the mask does: 2027-03-15 is not the day 20.27.0315. */
  function isPartedAlike(text: string): boolean {
    if (!mask.includes('.') || !/[\p{Pd}./]/u.test(text)) return true
    const lengths = (parts: readonly string[]) => {
      let length = 0
      return parts.slice(0, -1).map(part => (length += part.length))
    }
    const parts = text.split(/[^\p{L}\d*]+/u).filter(Boolean)
    const count = parts.join('').length
    const own = lengths(
      places
        .map(({ slot }) => (slot ? '9' : ' '))
        .join('')
        .split(/ +/),
    ).filter(at => at < count)
    const given = lengths(parts)
    return own.every(at => given.includes(at))
  }

  function typedIn(text: string): string {
    return places
      .slice(0, text.length)
      .map(({ slot }, at) => (slot && text[at] !== placeholder ? text[at] : ''))
      .join('')
  }

  function layOut(typed: string): string {
    let text = ''
    let used = 0
    for (const { fixed, slot } of places) {
      if (used === typed.length && !placeholder && text.length >= start.length) break
      text += slot ? (typed[used] ?? placeholder) : fixed
      if (slot) used = Math.min(used + 1, typed.length)
    }
    return text
  }

  /** Browsers fill in the whole year of a saved card. */
  const withShortYear = (expiry: string) => expiry.replace(/^(\s*\d\d\D+)20(?=\d\d\s*$)/, '$1')

  function read(given: string): string | undefined {
    const text = mask === expiryTemplate ? withShortYear(given) : given
    const typed = typedIn(text)
    if (layOut(typed) === text && [...typed].every(fits)) return typed
    const rest = text.startsWith(start) ? text.slice(start.length) : text
    const national = isPhone ? withoutCountry(rest) : rest
    return national !== undefined && isPartedAlike(national) ? add('', national) : undefined
  }

  /** Whether the customer typed the country's code, which the mask already has. */
  const beganWithCountry = ({ head, inserted, tail }: TypedEdit) =>
    isPhone && !tail && /^[78](9|[348]\d{9})$/.test(head + inserted)

  /** Who types a point after one digit of a day or a month has left out its zero. */
  const lacksZero = ({ head, inserted, tail }: TypedEdit) =>
    isDay && inserted === '.' && !tail && /^(\d\d)?[1-9]$/.test(head)

  function insert(edit: TypedEdit): string | undefined {
    const { head, inserted, tail, upToCaret } = edit
    if (lacksZero(edit)) return `${head.slice(0, -1)}0${head.slice(-1)}`
    if (inserted.length === 1) return add(beganWithCountry(edit) ? head.slice(1) : head, inserted)
    return tail ? add(head, inserted) : read(upToCaret)
  }

  function accept(edit: TypedEdit) {
    const { head, inserted, tail } = edit
    let typed = inserted ? insert(edit) : head
    if (typed === undefined || (inserted && typed === head)) return undefined
    const caret = typed.length
    for (const character of tail) {
      if (fits(character, typed.length)) typed += character
      else if (inserted) return undefined
      else break
    }
    return { typed, caret }
  }

  return {
    opening: { text: layOut(''), caret: start.length },
    typedIn,
    accept,
    layOut,
    isFixed: index => !places[index]?.slot,
    read,
    show: value => {
      const typed = read(value)
      return typed === undefined ? value : typed && layOut(typed)
    },
  }
}

/** A number of the phone book as a field keeps it: its last ten digits, in the field's mask if it has one. */
export const phoneIn = (mask: string | undefined, phone: string): string =>
  mask ? maskFormat(mask).show(phone.slice(-10)) : phone.slice(-10)
