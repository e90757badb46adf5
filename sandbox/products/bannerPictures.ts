/*
 * Draws the banner pictures as SVG and serves them by size and name. `pictures` holds the words
 * and the choice of ground and drawing, `sizes` holds the measurements, and `draw` puts them
 * together for each request. `pictureUrl` and `wordsOf` give other modules the address and the
 * text of the same picture, so all three depend on the keys of `pictures`.
 */
import cyrillic from '@fontsource-variable/onest/files/onest-cyrillic-wght-normal.woff2?inline'
import latin from '@fontsource-variable/onest/files/onest-latin-wght-normal.woff2?inline'
import type { Routes } from '../subject'

/** A picture can't use the fonts of the page around it. */
const fonts = [latin, cyrillic].map(
  (font, index) => `@font-face { font-family: Onest${index}; font-weight: 100 900; src: url(${font}) }`,
)

/**
 * The first colour is at the top left of the gradient, the second at the bottom right.
 */
const grounds = {
  blue: ['#1d36ff', '#0a1799'],
  green: ['#12a04a', '#05632a'],
  night: ['#2b2f57', '#15172c'],
} as const

/** Drawn in a square of 100. */
const drawings = {
  percent: `<circle cx="50" cy="50" r="46" fill="#fff" fill-opacity=".14"/><circle cx="50" cy="50" r="34" fill="#ffd23e"/>
    <circle cx="50" cy="50" r="27" fill="none" stroke="#e0a800" stroke-width="2"/>
    <path d="M40 62 60 38" stroke="#7a5200" stroke-width="5" stroke-linecap="round"/>
    <circle cx="40" cy="41" r="5" fill="none" stroke="#7a5200" stroke-width="4"/>
    <circle cx="60" cy="59" r="5" fill="none" stroke="#7a5200" stroke-width="4"/>`,
  card: `<g transform="rotate(-12 50 50)"><rect x="4" y="24" width="92" height="58" rx="9" fill="#fff" fill-opacity=".2"/>
    <rect x="8" y="18" width="92" height="58" rx="9" fill="#fff"/><rect x="8" y="29" width="92" height="11" fill="#15172c"/>
    <rect x="17" y="51" width="16" height="12" rx="3" fill="#ffd23e"/><circle cx="81" cy="61" r="8" fill="#fc0654"/>
    <circle cx="72" cy="61" r="8" fill="#0f23e1" fill-opacity=".8"/></g>`,
  shield: `<circle cx="50" cy="50" r="46" fill="#fff" fill-opacity=".14"/>
    <path d="M50 16 78 27v20c0 18-11 30-28 37-17-7-28-19-28-37V27z" fill="#fff"/>
    <path d="m38 49 9 9 17-18" fill="none" stroke="#08802f" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`,
} as const

interface Picture {
  readonly ground: keyof typeof grounds
  readonly drawing: keyof typeof drawings
  readonly title: string
  readonly text: string
}

/**
 * The key is also the file name in the address. Titles and texts go into SVG and HTML as they are,
 * so a character such as & must be written as an entity.
 */
const pictures: Readonly<Record<string, Picture>> = {
  savings: {
    ground: 'green',
    drawing: 'percent',
    title: 'До 15,2% на вкладе',
    text: 'Откройте «Копилку» онлайн',
  },
  card: { ground: 'blue', drawing: 'card', title: '120 дней без процентов', text: 'Кредитная карта с доставкой' },
  safety: {
    ground: 'night',
    drawing: 'shield',
    title: 'Банк не спрашивает код',
    text: 'Никому не называйте коды из СМС',
  },
}

/**
 * `title`, `text` and `drawing` are sizes in the units of the picture, and `left` is the indent of
 * both lines of text. SVG text doesn't wrap, so a title has to fit beside the drawing.
 */
const sizes = {
  wide: { width: 728, height: 90, title: 24, text: 15, drawing: 78, left: 36 },
  narrow: { width: 358, height: 112, title: 19, text: 13, drawing: 84, left: 20 },
} as const

/**
 * Both font families are named because each covers its own alphabet: the browser takes Latin
 * letters from Onest0 and Cyrillic ones from Onest1.
 */
function draw({ ground, drawing, title, text }: Picture, size: (typeof sizes)[keyof typeof sizes]): string {
  const { width, height } = size
  const [light, deep] = grounds[ground]
  // The two baselines are set around the middle. In the wide size the middle is 45, so the title
  // is at 41 and the text at 45 + 15 + 6 = 66.
  const middle = height / 2
  // Drawings are made for a square of 100, so the wide size scales them by 0.78 and places them at
  // x = 728 - 78 - 18 = 632, y = 6.
  const scale = size.drawing / 100
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="Onest0, Onest1, sans-serif" fill="#fff">
    <style>${fonts.join('')}</style>
    <linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient>
    <path d="M0 0h${width}v${height}H0z" fill="url(#g)"/>
    <circle cx="${width - 60}" cy="${height}" r="${height}" fill-opacity=".07"/>
    <text x="${size.left}" y="${middle - 4}" font-size="${size.title}" font-weight="650">${title}</text>
    <text x="${size.left}" y="${middle + size.text + 6}" font-size="${size.text}" fill-opacity=".88">${text}</text>
    <g transform="translate(${width - size.drawing - 18} ${(height - size.drawing) / 2}) scale(${scale})">${drawings[drawing]}</g>
  </svg>`
}

/**
 * The path must agree with the route in `bannerPictureFiles`. Names are typed as plain strings, so
 * the compiler doesn't check that one is a key of `pictures`.
 */
export const pictureUrl = (name: keyof typeof pictures, size: keyof typeof sizes) =>
  `v1/banners/pictures/${size}/${name}.svg`

/** The same words as markup, for those who don't see the picture. */
export const wordsOf = (name: keyof typeof pictures) => `<p>${pictures[name]?.title}</p><p>${pictures[name]?.text}</p>`

export function bannerPictureFiles(files: Routes) {
  files.get('/v1/banners/pictures/:size{wide|narrow}/:file', context => {
    // The extension is dropped to get the key: savings.svg becomes `savings`.
    const picture = pictures[context.req.param('file').replace('.svg', '')]
    const { deviceId, deviceType } = context.req.query()
    // The device parameters must be present and not empty, but they don't affect the drawing.
    if (!picture || !deviceId || !deviceType) return context.notFound()
    // The route's pattern admits just two sizes, so whatever isn't wide is narrow.
    const size = context.req.param('size') === 'wide' ? sizes.wide : sizes.narrow
    return context.body(draw(picture, size), 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
  })
}
