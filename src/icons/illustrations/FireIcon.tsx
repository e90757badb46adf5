import { drawing } from '../drawing'

/** The mark of promotions and stories. */
export const FireIcon = drawing(
  24,
  24,
  <>
    <path
      d="M12 2c1 4 3 5.5 4.5 7.5A8 8 0 1 1 4 14.5c0-2 .6-3.7 1.7-5C6 11 7 12 8.2 12 10.5 12 9.5 8 9.5 6.5 9.5 4.5 10.5 3 12 2"
      fill="#ff6a1a"
    />
    <path
      d="M12.3 11.5c.4 1.7 3.2 2.7 3.2 5.5a3.5 3.5 0 0 1-7 0c0-1.3.5-2 1.2-2.7.5.8 1 1 1.5.9.9-.2.5-2.2 1.1-3.7"
      fill="#ffd23e"
    />
  </>,
)
