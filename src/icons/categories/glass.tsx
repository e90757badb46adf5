/*
 * Builds category pictures from path strings: a rounded ground first, then the solid shapes, then
 * the translucent panes. The gradient and shadow ids come from OwnId, and two helpers write the
 * paths for circles and rounded rectangles.
 */
import { type Drawing, drawing, OwnId } from '../drawing'

interface Glass {
  readonly name: string
  readonly width: number
  readonly height: number
  readonly ground: string
  /** Coloured shapes under the glass. */
  readonly solid?: readonly (readonly [path: string, colour: string])[]
  /**
   * Painted in order, the last on top. Paths serve as React keys, so they must differ within a
   * picture.
   */
  readonly layers: readonly string[]
}

/** Panes of glass on a coloured tile. Each fades from white to transparent and casts a shadow. */
export function glass({ name, width, height, ground, solid = [], layers }: Glass): Drawing {
  return drawing(
    width,
    height,
    <OwnId name={name}>
      {id => (
        <>
          <defs>
            <linearGradient id={`${id}pane`} x1="0" y1="0" x2="1" y2="1">
              <stop stopColor="#fff" />
              <stop offset="1" stopColor="#fff" stopOpacity=".2" />
            </linearGradient>
            <filter id={`${id}shadow`} x="-50%" y="-50%" width="250%" height="250%">
              <feDropShadow dx="5" dy="5" stdDeviation="2.5" floodOpacity=".2" />
            </filter>
          </defs>
          <rect width={width} height={height} rx={height * 0.32} fill={ground} />
          {solid.map(([path, colour]) => (
            <path key={path} d={path} fill={colour} />
          ))}
          {layers.map(path => (
            <path key={path} d={path} fill={`url(#${id}pane)`} filter={`url(#${id}shadow)`} />
          ))}
        </>
      )}
    </OwnId>,
  )
}

/**
 * Starts at the left edge and closes with two half circles: disc(10, 10, 4) starts at 6 10, goes
 * to 14 10 and back.
 */
export const disc = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0`

/**
 * Runs clockwise from the end of the top left corner. The radius may be at most half the shorter
 * side, or a straight edge turns negative.
 */
export const pane = (x: number, y: number, width: number, height: number, radius: number) => {
  // For a pane 20 by 10 with radius 3, the straight edges are 14 and 4.
  const across = width - 2 * radius
  const down = height - 2 * radius
  const corner = (dx: number, dy: number) => `a${radius} ${radius} 0 0 1 ${dx} ${dy}`
  return `M${x + radius} ${y}h${across}${corner(radius, radius)}v${down}${corner(-radius, radius)}h${-across}${corner(-radius, -radius)}v${-down}${corner(radius, -radius)}`
}
