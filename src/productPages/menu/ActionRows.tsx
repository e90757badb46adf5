/*
 * Draws a product's menu as rows with an icon, where a click runs the entry's own action. An entry
 * without an icon gets the default one, and names must differ within a menu because they serve as
 * keys.
 */
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { ListRow } from '@/ui/list/ListRow'
import type { OfferedEntry } from './productMenu'
import './ActionRows.css'

export const MenuIcon = ({ icon }: { readonly icon: Drawing }) => (
  <span className="ryx-row__picture ryx-action-rows__icon">
    <Icon source={icon} />
  </span>
)

/** A menu as a list of large rows, for phones. */
export const ActionRows = ({ entries }: { readonly entries: readonly OfferedEntry[] }) => (
  <ul>
    {entries.map(({ name, icon = DefaultActionIcon, onClick }) => (
      <ListRow key={name} picture={<MenuIcon icon={icon} />} title={name} onClick={onClick} />
    ))}
  </ul>
)
