/** The only code of Windows-1251 without a character. */
const unused = 0x98

let codes: ReadonlyMap<string, number> | undefined

function windows1251(): ReadonlyMap<string, number> {
  const all = Uint8Array.from({ length: 256 }, (_, code) => code)
  const characters = Array.from(new TextDecoder('windows-1251').decode(all))
  return new Map(characters.flatMap((character, code) => (code === unused ? [] : [[character, code]])))
}

/** Fails on a character that the code page lacks, such as "é". */
export function toWindows1251(text: string): Uint8Array {
  codes ??= windows1251()
  const known = codes
  return Uint8Array.from(Array.from(text), character => {
    const code = known.get(character)
    if (code === undefined) throw new Error(`Character ${character} isn't supported by win1251!`)
    return code
  })
}

/** Encodes each half of a surrogate pair by itself, as the bank's server does. */
function encodeUnit(code: number): number[] {
  if (code < 0x80) return [code]
  if (code < 0x800) return [0xc0 | (code >> 6), 0x80 | (code & 0x3f)]
  return [0xe0 | (code >> 12), 0x80 | ((code >> 6) & 0x3f), 0x80 | (code & 0x3f)]
}

/** UTF-8, with line ends of one character. */
export function toUtf8(text: string): Uint8Array {
  const units = text.replaceAll('\r\n', '\n').split('')
  return Uint8Array.from(units.flatMap(unit => encodeUnit(unit.charCodeAt(0))))
}
