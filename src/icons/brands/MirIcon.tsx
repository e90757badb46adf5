/*
 * Draws the mark in the colour of the text around it. The shift applies before the scale, so it is
 * in the path's own units: (382 - 31) * .17 is about 60, the full width.
 */
import { drawing } from '../drawing'

export const MirIcon = drawing(
  60,
  17,
  <g transform="scale(.17) translate(-31 -12)">
    <path d="M31 13h33c3 0 12-1 16 13 3 9 7 23 13 44h2c6-22 11-37 13-44 4-14 14-13 18-13h31v96h-32V52h-2l-17 57H82L65 52h-3v57H31m139-96h32v57h3l21-47c4-9 13-10 13-10h30v96h-32V52h-2l-21 47c-4 9-14 10-14 10h-30m142-29v29h-30V59h98c-4 12-18 21-34 21" />
    <path d="M382 53c4-18-8-40-34-40h-68c2 21 20 40 39 40" />
  </g>,
  { fill: 'currentColor' },
)
