/*
 * Supplies the large tiles for frequent operations and for names without a picture of their own.
 * Pictograms go through tile with the shared shortcut look, while providers mostly get their
 * initials on a coloured ground. Letter tiles are made on demand and kept in a map for as long as
 * the module lives.
 */
import { SbpColourIcon } from '../brands/SbpColourIcon'
import { SteamIcon } from '../brands/SteamIcon'
import { TarvikbankIcon } from '../brands/TarvikbankIcon'
import { FavouriteIcon } from '../controls/FavouriteIcon'
import { type Drawing, drawing } from '../drawing'
import { CardTransferIcon } from '../payments/CardTransferIcon'
import { OwnTransferIcon } from '../payments/OwnTransferIcon'
import { PhoneTransferIcon } from '../payments/PhoneTransferIcon'
import { QrIcon } from '../payments/QrIcon'
import { tile } from './tile'

const shortcut = { width: 77, height: 76, ground: 'var(--brand-soft)', ink: 'var(--brand)' }

/**
 * The font shrinks as letters are added, so that they fit the width: one letter gets 35, two get
 * 30 and three get 25.
 */
const initials = (letters: string, ground: string, ink = '#fff'): Drawing =>
  drawing(
    77,
    76,
    <>
      <rect width="77" height="76" rx="24" fill={ground} />
      <text
        x="38.5"
        y="38"
        dy=".36em"
        textAnchor="middle"
        fill={ink}
        fontSize={40 - 5 * letters.length}
        fontWeight="700"
      >
        {letters}
      </text>
    </>,
  )

/**
 * Keyed by the upper-case letter. A drawing is used as a component, so a new one for the same
 * letter would make React mount the tile again.
 */
const letterTiles = new Map<string, Drawing>()

/** A tile with the first letter of a name. The same letter always gives the same drawing. */
export function letterTile(name: string): Drawing {
  // Skips quotes, spaces and other signs: «9 мая» gives 9. An empty name, or one of signs alone,
  // gives undefined.
  const letter = /\p{L}|\d/u.exec(name)?.[0].toUpperCase()
  // frequentTiles is defined further down, so this function must not be called while the module is
  // still loading.
  if (!letter) return frequentTiles.all
  const known = letterTiles.get(letter) ?? initials(letter, shortcut.ground, shortcut.ink)
  letterTiles.set(letter, known)
  return known
}

/** The tiles of frequent operations: quick transfers by their routes, and providers by their names. */
export const frequentTiles = {
  paymentFPS: tile(SbpColourIcon, shortcut),
  paymentP2P: tile(CardTransferIcon, shortcut),
  paymentPhone: tile(PhoneTransferIcon, { ...shortcut, height: 77 }),
  paymentSingleQr: tile(QrIcon, shortcut),
  paymentMyself: tile(OwnTransferIcon, shortcut),
  all: tile(FavouriteIcon, shortcut),
  tarvikbank: TarvikbankIcon,
  beeline: initials('Би', '#ffc800', '#1c1c1c'),
  mts: initials('МТС', '#e30611'),
  letay: initials('Л', '#6b2fa0'),
  tele2: initials('T2', '#1f2229'),
  megafon: initials('МФ', '#00863f'),
  yota: initials('Yo', '#00738f'),
  tattelekom: initials('ТТ', '#0067b1'),
  obrkarta: initials('ОК', '#2e7d32'),
  domru: initials('Д', '#c8102e'),
  steam: tile(SteamIcon, { ...shortcut, ground: '#171a21', ink: '#fff' }),
  gazprom: initials('ГП', '#0079c2'),
}
