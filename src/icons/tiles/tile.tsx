/*
 * Places a pictogram on a rounded coloured ground, for tiles of any size. rowTile picks two
 * colours by tone and hands a 44 by 44 square to tile.
 */
import { type Drawing, drawing } from '../drawing'

/**
 * Each pair is the ground first, then the ink; rowTile relies on that order.
 */
const tones = {
  blue: ['var(--brand-soft)', 'var(--brand)'],
  green: ['var(--good-soft)', 'var(--good)'],
  warm: ['var(--warm-soft)', 'var(--warm)'],
  rose: ['var(--rose-soft)', 'var(--rose)'],
} as const

export interface Tile {
  readonly width: number
  readonly height: number
  readonly ground: string
  readonly ink: string
}

/** A pictogram in the middle of a tile with round corners. */
export function tile(Pictogram: Drawing, { width, height, ground, ink }: Tile): Drawing {
  // Keeps the proportion of 24 in 44: a 77 by 76 tile gets a pictogram of about 41.5.
  const size = (Math.min(width, height) * 24) / 44
  return drawing(
    width,
    height,
    <>
      <rect width={width} height={height} rx={height * 0.32} fill={ground} />
      <g color={ink} transform={`translate(${(width - size) / 2} ${(height - size) / 2})`}>
        <Pictogram width={size} height={size} />
      </g>
    </>,
  )
}

/** The tile at the head of a list row. */
export function rowTile(Pictogram: Drawing, tone: keyof typeof tones = 'blue'): Drawing {
  const [ground, ink] = tones[tone]
  return tile(Pictogram, { width: 44, height: 44, ground, ink })
}
