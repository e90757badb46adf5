/*
 * Builds the round pictures that show how an operation ended, from a sign, colours and an optional
 * frame size. Everything is drawn around the point 0,0, which is moved to the middle of the frame
 * and scaled.
 */
import { type Drawing, drawing, OwnId } from '../drawing'

interface Result {
  /**
   * The name given to OwnId, whose id prefixes the gradient and the shadow.
   */
  readonly name: string
  /** The path of the white sign, within 24 units. */
  readonly sign: string
  readonly light: string
  /**
   * The end of the disc's gradient, and also the colour of its shadow.
   */
  readonly deep: string
  readonly halo: string
  readonly frame?: readonly [width: number, height: number]
}

/** How an operation ended: a white sign on a disc with a halo. */
export function resultPicture({ name, sign, light, deep, halo, frame: [width, height] = [108, 102] }: Result): Drawing {
  // The shorter side decides: 108 by 102 gives 1, and 360 by 369 gives about 3.53.
  const scale = Math.min(width, height) / 102
  return drawing(
    width,
    height,
    <g transform={`translate(${width / 2} ${height / 2}) scale(${scale})`}>
      <OwnId name={name}>
        {id => (
          <>
            <defs>
              <linearGradient id={`${id}disc`} x1=".1" y1="0" x2=".7" y2="1">
                <stop stopColor={light} />
                <stop offset="1" stopColor={deep} />
              </linearGradient>
              <filter id={`${id}shadow`} x="-30%" y="-20%" width="160%" height="170%">
                <feDropShadow dy="5" stdDeviation="5" floodColor={deep} floodOpacity=".3" />
              </filter>
            </defs>
            <circle r="50" fill={halo} />
            <circle r="34" fill={`url(#${id}disc)`} filter={`url(#${id}shadow)`} />
          </>
        )}
      </OwnId>
      <path
        d={sign}
        transform="translate(-21.6 -21.6) scale(1.8)"
        stroke="#fff"
        strokeWidth="2.4"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </g>,
  )
}
