import { drawing, OwnId } from '../drawing'

/** The bank's own mark. */
export const TarvikbankIcon = drawing(
  34,
  34,
  <>
    <OwnId name="tarvikbank">
      {id => (
        <>
          <linearGradient id={id} x1=".2" y1="0" x2=".8" y2="1">
            <stop stopColor="#2b43ff" />
            <stop offset="1" stopColor="#0a1799" />
          </linearGradient>
          <rect width="34" height="34" rx="11" fill={`url(#${id})`} />
        </>
      )}
    </OwnId>
    <path d="M10.5 10h13v3.3h-4.7V24h-3.6V13.3h-4.7z" fill="#fff" />
  </>,
)
