/*
 * The shared bank house with a map pin over it.
 */
import { drawing } from '../drawing'
import { bank } from './bank'

/**
 * Moved by 6 20, the 92-unit house ends at 98 112, within the frame.
 */
export const OfficeAtmPicture = drawing(
  120,
  120,
  <>
    <g transform="translate(6 20)">
      {bank({ roof: 'var(--brand-light)', columns: '#9fabff', base: 'var(--brand-deep)' })}
    </g>
    <path d="M92 6a22 22 0 0 1 22 22c0 15-13 25-22 33-9-8-22-18-22-33A22 22 0 0 1 92 6" fill="var(--accent)" />
    <circle cx="92" cy="28" r="8" fill="#fff" />
  </>,
)
