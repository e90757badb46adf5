/** A key types its name, or does what the name says; `label` is shown on it. */
export interface Key {
  /**
   * `press` chooses by it; a name it doesn't know is typed as it stands.
   */
  readonly name: string
  readonly label?: string | undefined
  /**
   * Keeps the label from being put in upper case, and gives the key its own style.
   */
  readonly isSpecial?: boolean
}

const special = (name: string, label?: string): Key => ({ name, label, isSpecial: true })
/**
 * One key for each character: `789` gives three.
 */
const keysOf = (characters: string): readonly Key[] => [...characters].map(name => ({ name, label: name }))

const backspace = special('backspace', '←')
const caps = special('caps', '⇪')
const enter = special('enter', '⏎')
/**
 * The two shift keys look alike but need different names, as tests and styles can find a key by
 * its name.
 */
const leftShift = special('leftShift', '⇧')
const rightShift = special('rightShift', '⇧')
const space = special('space')

type Rows = readonly (readonly Key[])[]

/**
 * Four rows of three, so 12 keys with backspace.
 */
const numbers: Rows = [keysOf('789'), keysOf('456'), keysOf('123'), [...keysOf('.0'), backspace]]

/**
 * Shift swaps only the signs here. Letters stay in lower case in both variants, because `Keys`
 * raises them by shift and caps lock together.
 */
const english = (isShift: boolean): Rows => [
  [...keysOf(isShift ? '~!@#$%^&*()_+' : '`1234567890-='), backspace],
  isShift ? [special('±', '±'), ...keysOf('qwertyuiop{}|')] : [special('§', '§'), ...keysOf('qwertyuiop[]\\')],
  [caps, ...keysOf(isShift ? 'asdfghjkl:"' : "asdfghjkl;'"), enter],
  [leftShift, ...keysOf(isShift ? 'zxcvbnm<>?' : 'zxcvbnm,./'), rightShift],
  [special('english', 'English'), space],
]

/**
 * Shift changes the signs of the first row, the quotation mark and the last sign: `.` becomes `,`.
 */
const russian = (isShift: boolean): Rows => [
  [...keysOf(isShift ? 'ё!"№;%:?*()_+' : 'ё1234567890-='), backspace],
  [isShift ? special('»', '»') : special('«', '«'), ...keysOf('йцукенгшщзхъ\\')],
  [caps, ...keysOf('фывапролджэ'), enter],
  [leftShift, ...keysOf(`ячсмитьбю${isShift ? ',' : '.'}`), rightShift],
  [special('russian', 'Русский'), space],
]

interface Layout {
  readonly isNumber: boolean
  readonly lang: 'english' | 'russian'
  readonly isShift: boolean
}

export function rowsOf({ isNumber, lang, isShift }: Layout): Rows {
  // Digits win over language and shift, which stay in the state for the next ordinary field.
  if (isNumber) return numbers
  return lang === 'english' ? english(isShift) : russian(isShift)
}
