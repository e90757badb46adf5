/*
 * Draws small currency flags, 23 by 12 units, and offers them in a table keyed by letter code.
 * Each entry passes a ground colour and its signs to one frame builder; stars are copies of a
 * single unit path, placed by lists of position and size. Everything is built once, when the
 * module loads. A code outside the table gives undefined.
 */
import type { ReactNode } from 'react'
import { type Drawing, drawing } from '../drawing'

/** Outer points and inner corners of a five-pointed star of radius 1. */
const star = `M${Array.from({ length: 10 }, (_, index) => {
  const angle = (index * Math.PI) / 5
  const radius = index % 2 ? 0.382 : 1
  return `${(radius * Math.sin(angle)).toFixed(3)} ${(-radius * Math.cos(angle)).toFixed(3)}`
}).join('L')}z`

/**
 * The star is scaled first and then moved, so x and y are its centre in flag units. The position
 * is the React key, so no two places may coincide.
 */
const stars = (places: readonly (readonly [x: number, y: number, radius: number])[], colour: string) =>
  places.map(([x, y, radius]) => (
    <path key={`${x} ${y}`} d={star} fill={colour} transform={`translate(${x} ${y}) scale(${radius})`} />
  ))

/**
 * The faint border is painted last, over the signs, so that a white flag still has an edge on a
 * white page.
 */
const flag = (ground: string, signs: ReactNode): Drawing =>
  drawing(
    23,
    12,
    <>
      <path d="M0 0h23v12H0z" fill={ground} />
      {signs}
      <path d="M0 0h23v12H0z" stroke="#15172c" strokeOpacity=".16" strokeWidth=".8" />
    </>,
  )

/**
 * Twelve stars on a circle of radius 3.9 around the flag's centre, 11.5 6.
 */
const ring = Array.from({ length: 12 }, (_, index) => {
  // Steps of 30 degrees clockwise from the top: index 0 gives 11.5 2.1, index 3 gives 15.4 6.
  const angle = (index * Math.PI) / 6
  return [11.5 + 3.9 * Math.sin(angle), 6 - 3.9 * Math.cos(angle), 0.85] as const
})

/**
 * Twenty stars in 4 rows of 5: index 7 is column 2, row 1, at 5 2.45. The last, at 8.9 5.45, still
 * fits the 10 by 6.46 canton.
 */
const fifty = Array.from(
  { length: 20 },
  (_, index) => [1.1 + (index % 5) * 1.95, 0.95 + Math.floor(index / 5) * 1.5, 0.6] as const,
)

/**
 * Every other band of thirteen, each 12/13 high: the seventh starts at 11.08 and ends at the lower
 * edge. The white ground shows between them.
 */
const stripes = Array.from({ length: 7 }, (_, index) => `M0 ${((index * 24) / 13).toFixed(2)}h23v.92H0z`).join('')

/** By the letter code of the currency. */
export const currencyFlags: Readonly<Record<string, Drawing>> = {
  AED: flag(
    '#fff',
    <>
      <path d="M0 0h23v4H0z" fill="#00732f" />
      <path d="M0 8h23v4H0z" fill="#000" />
      <path d="M0 0h6v12H0z" fill="#f00" />
    </>,
  ),
  BYN: flag(
    '#cf101a',
    <>
      <path d="M0 8h23v4H0z" fill="#00843d" />
      <path d="M0 0h2.8v12H0z" fill="#fff" />
      <path d="M1.4 0v12" stroke="#cf101a" strokeWidth="1.4" strokeDasharray="1 .5" />
    </>,
  ),
  CHF: flag('#da291c', <path d="M10.3 2.3h2.4V4.8h2.5v2.4h-2.5v2.5h-2.4V7.2H7.8V4.8h2.5z" fill="#fff" />),
  CNY: flag(
    '#de2910',
    stars(
      [
        [4, 4, 2.2],
        [8, 1.4, 0.8],
        [9.6, 3, 0.8],
        [9.6, 5.2, 0.8],
        [8, 6.8, 0.8],
      ],
      '#ffde00',
    ),
  ),
  EUR: flag('#039', stars(ring, '#fc0')),
  GBP: flag(
    '#012169',
    <>
      <path d="m0 0 23 12M23 0 0 12" stroke="#fff" strokeWidth="2.4" />
      <path d="m0 0 23 12M23 0 0 12" stroke="#c8102e" strokeWidth=".9" />
      <path d="M11.5 0v12M0 6h23" stroke="#fff" strokeWidth="4" />
      <path d="M11.5 0v12M0 6h23" stroke="#c8102e" strokeWidth="2.4" />
    </>,
  ),
  JPY: flag('#fff', <circle cx="11.5" cy="6" r="3.6" fill="#bc002d" />),
  KZT: flag('#00a3c4', <circle cx="11.5" cy="6" r="3" fill="#fec50c" />),
  TRY: flag(
    '#e30a17',
    <>
      <path d="M11 3.7a3 3 0 1 0 0 4.6 3.7 3.7 0 1 1 0-4.6" fill="#fff" />
      {stars([[12.8, 6, 1.5]], '#fff')}
    </>,
  ),
  USD: flag(
    '#fff',
    <>
      <path d={stripes} fill="#b22234" />
      <path d="M0 0h10v6.46H0z" fill="#3c3b6e" />
      {stars(fifty, '#fff')}
    </>,
  ),
}
