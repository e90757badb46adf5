import { type Drawing, drawing } from '../drawing'

/** A sheet that names the kind of the file behind a link. */
export const fileLink = (kind: string, colour: string): Drawing =>
  drawing(
    24,
    24,
    <>
      <path
        d="M6 1.5h8.5L20.5 7.5V20a2.5 2.5 0 0 1-2.5 2.5H6A2.5 2.5 0 0 1 3.5 20V4A2.5 2.5 0 0 1 6 1.5"
        fill={colour}
      />
      <path d="M14.5 1.5v3.5a2.5 2.5 0 0 0 2.5 2.5h3.5" fill="#fff" fillOpacity=".45" />
      <text x="12" y="17.5" textAnchor="middle" fontSize="6.5" fontWeight="800" fill="#fff">
        {kind}
      </text>
    </>,
  )
