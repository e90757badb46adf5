/**
 * Replaces Russian letters by Latin ones through a table keyed by the small letter, so
 * `transliterate` looks up the small form and restores the case afterwards.
 */
const latin: Readonly<Record<string, string>> = {
  а: 'a',
  б: 'b',
  в: 'v',
  г: 'g',
  д: 'd',
  е: 'e',
  ё: 'e',
  ж: 'zh',
  з: 'z',
  и: 'i',
  й: 'j',
  к: 'k',
  л: 'l',
  м: 'm',
  н: 'n',
  о: 'o',
  п: 'p',
  р: 'r',
  с: 's',
  т: 't',
  у: 'u',
  ф: 'f',
  х: 'h',
  ц: 'c',
  ч: 'ch',
  ш: 'sh',
  щ: 'sh',
  ъ: '',
  ы: 'y',
  ь: '',
  э: 'e',
  ю: 'yu',
  я: 'ya',
}

/** "SHuka" for "Щука". Other characters than Russian letters stay. */
export const transliterate = (text: string): string =>
  text.replace(/[А-ЯЁ]/gi, letter => {
    const small = letter.toLowerCase()
    // `??` keeps the empty text given for "ъ" and "ь"; `||` would put the Russian letter back.
    const written = latin[small] ?? letter
    return letter === small ? written : written.toUpperCase()
  })
