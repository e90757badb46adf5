import type { ReactNode } from 'react'
import { type Drawing, drawing, OwnId } from '../drawing'

/** "deep" is `--card-deep` of the style sheets. */
const grounds = { blue: ['#2b43ff', '#0a1799'], deep: ['#1a2794', '#0d1778'], grey: ['#8f95b2', '#565b78'] } as const

/** A small bank card with the given logo in white. */
export function plastic(name: string, ground: keyof typeof grounds, mark: ReactNode): Drawing {
  const [from, to] = grounds[ground]
  return drawing(
    44,
    30,
    <>
      <OwnId name={name}>
        {id => (
          <>
            <linearGradient id={id} x1="0" y1="0" x2="1" y2="1">
              <stop stopColor={from} />
              <stop offset="1" stopColor={to} />
            </linearGradient>
            <rect width="44" height="30" rx="6" fill={`url(#${id})`} />
          </>
        )}
      </OwnId>
      <g color="#fff">{mark}</g>
    </>,
  )
}
