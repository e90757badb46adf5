/** A key types its name, or does what the name says; `label` is what stands on it. */
export interface Key {
  readonly name: string
  readonly label?: string
  readonly isSpecial?: boolean
}

const special = (name: string, label?: string): Key => ({
  name,
  isSpecial: true,
  ...(label !== undefined && { label }),
})
const typed = (characters: string): readonly Key[] => [...characters].map(name => ({ name, label: name }))

const backspace = special('backspace', '←')
const caps = special('caps', '⇪')
const enter = special('enter', '⏎')
const [leftShift, rightShift] = [special('leftShift', '⇧'), special('rightShift', '⇧')]
const space = special('space')

type Rows = readonly (readonly Key[])[]

const numbers: Rows = [typed('789'), typed('456'), typed('123'), [...typed('.0'), backspace]]

const english = (isShift: boolean): Rows => [
  [...typed(isShift ? '~!@#$%^&*()_+' : '`1234567890-='), backspace],
  isShift ? [special('±', '±'), ...typed('qwertyuiop{}|')] : [special('§', '§'), ...typed('qwertyuiop[]\\')],
  [caps, ...typed(isShift ? 'asdfghjkl:"' : "asdfghjkl;'"), enter],
  [leftShift, ...typed(isShift ? 'zxcvbnm<>?' : 'zxcvbnm,./'), rightShift],
  [special('english', 'English'), space],
]

const russian = (isShift: boolean): Rows => [
  [...typed(isShift ? 'ё!"№;%:?*()_+' : 'ё1234567890-='), backspace],
  [isShift ? special('»', '»') : special('«', '«'), ...typed('йцукенгшщзхъ\\')],
  [caps, ...typed('фывапролджэ'), enter],
  [leftShift, ...typed(`ячсмитьбю${isShift ? ',' : '.'}`), rightShift],
  [special('russian', 'Русский'), space],
]

interface Layout {
  readonly isNumber: boolean
  readonly lang: 'english' | 'russian'
  readonly isShift: boolean
}

export function rowsOf({ isNumber, lang, isShift }: Layout): Rows {
  if (isNumber) return numbers
  return lang === 'english' ? english(isShift) : russian(isShift)
}
