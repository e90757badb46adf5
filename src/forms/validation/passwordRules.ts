/*
 * Holds the password rules on character groups, on repeated characters and on runs of one
 * character. Each group tester takes its characters out of a text and passes on the rest, and the
 * group rule chains the testers that way. The repetition rule and its message take their limit
 * from the same function, so the number shown is the one applied.
 */
import { getStringValue as textOf } from '@/core/utils/values'
import type { CharGroupResult, Rule, RuleParameters } from './validate'

interface GroupSearch {
  readonly str: string
  readonly chars?: string
}

const without = (str: string, belongs: (character: string) => boolean): CharGroupResult => {
  const remainChars = Array.from(str)
    .filter(character => !belongs(character))
    .join('')
  return { exist: remainChars.length < str.length, remainChars }
}

/**
 * The second comparison leaves out characters without case: a digit or a sign equals both of its
 * forms.
 */
const isUpperCase = (character: string) =>
  character === character.toUpperCase() && character !== character.toLowerCase()
const isLowerCase = (character: string) =>
  character === character.toLowerCase() && character !== character.toUpperCase()

/** Each tells whether a text has characters of its group and what the text is without them. */
export const charGroupTesters = {
  digits: ({ str }: GroupSearch) => without(str, character => /\d/.test(character)),
  upperCase: ({ str }: GroupSearch) => without(str, isUpperCase),
  lowerCase: ({ str }: GroupSearch) => without(str, isLowerCase),
  special: ({ str, chars = '' }: GroupSearch) => without(str, character => chars.includes(character)),
} as const

/** Enough groups must occur, and every character must belong to one of them. */
export const composedFromAtLeastCharGroups: Rule = {
  validator: (value, { groups = [], groupCount = 0 }) => {
    let str = textOf(value)
    // An empty value passes; a rule such as required has to refuse it.
    if (!str) return true
    let count = 0
    for (const { func, args } of groups) {
      const { exist, remainChars } = func({ ...args, str })
      if (!exist) continue
      count += 1
      // The next group sees only what is left, so a character counts for the first group that
      // takes it.
      str = remainChars
    }
    // A leftover character fails the rule even when enough groups occur.
    return count >= groupCount && str === ''
  },
  default: { message: 'validator/composedFromAtLeastCharGroups' },
}

/** How often one character may occur in a text. The 1e-9 mends rounding: 100 * 0.29 is 28.999999999999996. */
const mostRepeats = (text: string, { repeatedCharactersPercent = 1 }: RuleParameters) =>
  Math.floor(text.length * repeatedCharactersPercent + 1e-9) || 1

export const repeatedCharacters: Rule = {
  validator: (value, parameters) => {
    const str = textOf(value)
    const limit = mostRepeats(str, parameters)
    // Splitting at a character gives one piece more than it occurs. With 0.4, five characters
    // allow floor(2) = 2 repeats, so the three a's of "aaabc" fail.
    return Array.from(new Set(str)).every(character => str.split(character).length - 1 <= limit)
  },
  default: { message: (value, parameters) => ['validator/repeatedCharacters', mostRepeats(textOf(value), parameters)] },
}

/**
 * The count is the shortest run that fails: 3 gives (.)\1{2}, which finds "aaa" but not "aa".
 * Below 2 the rule is off, as any single character would match.
 */
export const successiveCharacters: Rule = {
  validator: (value, { successiveCharacters: count = 0 }) =>
    count < 2 || !new RegExp(`(.)\\1{${Math.floor(count) - 1}}`).test(textOf(value)),
  default: { message: 'validator/successiveCharacters' },
}
