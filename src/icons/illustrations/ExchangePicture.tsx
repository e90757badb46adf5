/*
 * Two overlapping coins with currency signs drawn as strokes.
 */
import { drawing } from '../drawing'

/**
 * The dollar coin comes after the rouble coin, so it lies in front, and its white outline parts
 * the two.
 */
export const ExchangePicture = drawing(
  120,
  120,
  <>
    <circle cx="78" cy="78" r="36" fill="var(--brand-deep)" />
    <path
      d="M72 98V60h9a10 10 0 0 1 0 20H65M65 89h17"
      stroke="#fff"
      strokeWidth="6"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <circle cx="42" cy="42" r="36" fill="var(--brand-light)" stroke="#fff" strokeWidth="4" />
    <path
      d="M53 33c-2-5-7-6-11-6-6 0-11 2-11 7 0 11 23 4 23 15 0 6-6 8-12 8-5 0-10-2-12-7M42 20v44"
      stroke="#fff"
      strokeWidth="6"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </>,
)
