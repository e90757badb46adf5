import { digitsOf } from '@/i18n/masks/normaliser'
import { maskChars } from '@/i18n/masks/templates'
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

export interface MaskFormat extends TypedFormat {
  /** What an empty field shows while it has the focus: the fixed characters before the first slot. */
  readonly opening: EditedText
  /** Lays out any text that a form or the server gives. */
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

  /** The character as its slot accepts it: some accept only capitals. */
  const fitted = (character: string, at: number) =>
    [character, character.toUpperCase()].find(form => form.length === 1 && fits(form, at))

  const isPhone = slots.length >= 10 && /^\+?[78]\D*$/.test(start)

  /** Removes the country's code from a pasted phone: the mask already has it. */
  const withoutOpening = (text: string) => {
    if (text.startsWith(start)) return text.slice(start.length)
    if (!isPhone) return text
    const isWhole = /^[78].{10}$/.test(digitsOf(text, true))
    return isWhole || /^\s*\+7/.test(text) ? text.replace(/^\D*\d/, '') : text
  }

  /**
   * Whether the customer typed the country's code, which the mask already has. No area code begins with 89 or 79, so
   * there the second digit tells; for other area codes only the eleventh digit does.
   */
  const beganWithCountry = ({ head, inserted, tail }: TypedEdit) =>
    isPhone && !tail && /^[78](9|[348]\d{9})$/.test(head + inserted) && inserted.length === 1

  function accept(edit: TypedEdit) {
    const { head, inserted, tail } = edit
    const room = slots.length - tail.length
    let typed = beganWithCountry(edit) ? head.slice(1) : head
    for (const character of head ? inserted : withoutOpening(inserted)) {
      if (typed.length >= room) break
      const next = fitted(character, typed.length)
      if (next) typed += next
    }
    if (inserted && typed === head) return undefined
    const caret = typed.length
    for (const character of tail) {
      if (fits(character, typed.length)) typed += character
      else if (inserted) return undefined
      else break
    }
    return { typed, caret }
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

  return {
    opening: { text: layOut(''), caret: start.length },
    typedIn: text =>
      places
        .slice(0, text.length)
        .map(({ slot }, at) => (slot && text[at] !== placeholder ? text[at] : ''))
        .join(''),
    accept,
    layOut,
    isFixed: index => !places[index]?.slot,
    show: value => {
      const typed = accept({ head: '', inserted: value, tail: '' })?.typed
      return typed ? layOut(typed) : ''
    },
  }
}

/** A number of the phone book as a field keeps it: its last ten digits, in the field's mask if it has one. */
export const phoneIn = (mask: string | undefined, phone: string): string =>
  mask ? maskFormat(mask).show(phone.slice(-10)) : phone.slice(-10)
