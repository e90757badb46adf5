/*
 * Renders a list of link tiles, each with a picture, a translated name and, if given, a small line
 * between them.
 */
import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { PageLink } from '@/ui/text/PageLink'
import './hub.css'

export interface HubTile {
  readonly name: TextKey
  /** A small text above the name. */
  readonly line?: string | undefined
  /**
   * Also serves as the React key of the tile, so two tiles of one list must not share an address.
   */
  readonly to: Address
  readonly picture: ReactNode
}

export const HubTiles = ({ tiles }: { readonly tiles: readonly HubTile[] }) => (
  <ul className="ryx-hub-tiles">
    {tiles.map(({ name, line, to, picture }) => (
      <li key={to}>
        <PageLink to={to} className="ryx-hub-tiles__link">
          <span className="ryx-hub-tiles__picture">{picture}</span>
          {line && <b>{line}</b>}
          <Text k={name} />
        </PageLink>
      </li>
    ))}
  </ul>
)
