// What every masked field needs, the sign-in page's too. The templates themselves come with the pages.

/** The characters that each slot of a template accepts. All other characters of a template are fixed. */
export const maskChars: Readonly<Record<string, RegExp>> = {
  9: /\d/,
  a: /[A-Za-zА-Яа-яЁё]/,
  l: /[A-Za-z]/,
  c: /[А-Яа-яЁё]/,
  '*': /[\dA-Za-zА-Яа-яЁё]/,
  z: /[\dA-Za-z]/,
  g: /[\dA-Fa-f]/,
  y: /[\dА-ЯЁ]/,
  x: /[\dA-Za-zА-Яа-яЁё;]/,
  w: /[0А-ЯЁ]/,
  v: /[^А-Яа-яЁё]/,
  n: /[\d*]/,
  b: /[\dA-Z]/,
  e: /[АВЕКМНОРСТУХ]/,
}

/** The Russian letters that look like these Latin ones. */
export const russianTwins: Readonly<Record<string, string>> = Object.fromEntries(
  [...'ABEKMHOPCTYX'].map((latin, place) => [latin, 'АВЕКМНОРСТУХ'.charAt(place)]),
)

export const dateTemplate = '99.99.9999'
export const expiryTemplate = '99/99'
