import { drawing } from '../drawing'

/** For pages with a blue background. */
export const WhitePhonePicture = drawing(
  16,
  31,
  <path
    d="M3 0h10a3 3 0 0 1 3 3v25a3 3 0 0 1-3 3H3a3 3 0 0 1-3-3V3a3 3 0 0 1 3-3M1.5 4v21h13V4zM6 27.3v1.4h4v-1.4z"
    fill="#fff"
    fillOpacity=".6"
    fillRule="evenodd"
  />,
)
