/*
 * Builds round logos from two helpers: one puts a stroked path on a white disc, the other sets
 * dots in a ring. The results are collected in one record, to be looked up by key.
 */
import { type Drawing, drawing } from '../drawing'

/**
 * The disc spans 0 to 49 and its outline reaches half a unit further, so the view box starts at -1
 * and ends at 50 to avoid cutting it off.
 */
const onDisc = (ink: string, path: string): Drawing =>
  drawing(
    45,
    45,
    <>
      <circle cx="24.5" cy="24.5" r="24.5" fill="#fff" stroke="var(--line)" />
      <path d={path} stroke={ink} strokeWidth="3.5" strokeLinejoin="round" />
    </>,
    { viewBox: '-1 -1 51 51' },
  )

/** Dots in a ring, one for each colour. */
const ring = (colours: readonly string[], radius: number, dot: number) =>
  colours.map((fill, index) => {
    // Each dot starts at the top and is turned clockwise around the centre, 25 by 25. Twelve
    // colours give steps of 30 degrees, eight give 45.
    const turn = `rotate(${(360 * index) / colours.length} 25 25)`
    // The rotation serves as the key because colours may repeat: the dotted logo passes one colour
    // twelve times.
    return <circle key={turn} cx="25" cy={25 - radius} r={dot} fill={fill} transform={turn} />
  })

/**
 * The order is the order around the ring, clockwise from the top.
 */
const rainbow = ['#e5352b', '#f5821f', '#ffc800', '#7ac143', '#00a38d', '#0079c2', '#4b3fb5', '#b5308f']

/** The logos of other banks and of providers. */
export const roundMarks = {
  sberbank: onDisc('#1a9f29', 'M31 13.3a13 13 0 1 0 6.3 9M18 21l6.5 5L37 16'),
  bank: onDisc('#0067b1', 'M13 21l11.5-8L36 21zM17 25v8M24.5 25v8M32 25v8M13 36h23'),
  dotted: drawing(
    50,
    50,
    <>
      {ring(Array(12).fill('#0a4fb5'), 20, 3.5)}
      {ring(Array(6).fill('#e30611'), 9, 3.5)}
    </>,
  ),
  eightColours: drawing(50, 50, ring(rainbow, 17, 6)),
}
