/*
 * Displays the design tokens: text sizes, colours and icons, as three separate catalogue entries.
 * Sizes and colours are lists of names turned into CSS variables, so the page shows whatever the
 * stylesheet currently defines. The icons arrive as a separately loaded module.
 */
import { lazy, Suspense } from 'react'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * React's lazy needs a module with a default export, so the named IconsPage is wrapped as one. The
 * import starts when Icons is first rendered.
 */
const Icons = lazy(async () => ({ default: (await import('@/icons/IconsPage')).IconsPage }))

/**
 * Each name completes a variable: 'tiny' becomes var(--text-tiny). A name without a matching
 * variable leaves its sample at the inherited size.
 */
const sizes = ['tiny', 'small', 'link', 'body', 'field', 'title', 'sheet', 'heading', 'sum']
const neutralColours = ['ink', 'ink-soft', 'ink-faint', 'ink-pale', 'line', 'ground', 'paper']
const brandColours = ['brand-deep', 'brand', 'brand-light', 'brand-soft', 'accent']
const signalColours = [
  'good',
  'good-soft',
  'bad',
  'bad-soft',
  'wait',
  'wait-soft',
  'warm',
  'warm-soft',
  'rose',
  'rose-soft',
]
/**
 * The order here is the display order. Names also serve as React keys, so they must not repeat
 * across the three lists.
 */
const colours = [...neutralColours, ...brandColours, ...signalColours]

const TypeScale = () => (
  <>
    {sizes.map(size => (
      <Example key={size} name={`--text-${size}`}>
        <p style={{ fontSize: `var(--text-${size})`, lineHeight: 1.25 }}>
          Переводы <span style={{ fontWeight: 'var(--weight-medium)' }}>без комиссии</span>{' '}
          <b style={{ fontWeight: 'var(--weight-title)' }}>15 000,00 ₽</b>
        </p>
      </Example>
    ))}
  </>
)

const Colours = () => (
  <Examples>
    {colours.map(colour => (
      <Example key={colour} name={`--${colour}`}>
        <div style={{ height: 'var(--tap)', borderRadius: 'var(--round-field)', background: `var(--${colour})` }} />
      </Example>
    ))}
  </Examples>
)

/**
 * Suspense has no fallback, so the area stays empty until the icons have loaded.
 */
const AllIcons = () => (
  <Suspense>
    <Icons />
  </Suspense>
)

export const typeScaleEntry: CatalogueEntry = { title: 'Type scale', Component: TypeScale }
export const coloursEntry: CatalogueEntry = { title: 'Colours', Component: Colours }
export const iconsEntry: CatalogueEntry = { title: 'Icons', Component: AllIcons }
