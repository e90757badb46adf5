import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { Icon } from '@/icons/Icon'
import { ListRow } from '@/ui/list/ListRow'
import type { OfferedEntry } from './productMenu'
import './MenuRows.css'

/** A menu as a list for the thumb. */
export const MenuRows = ({ entries }: { readonly entries: readonly OfferedEntry[] }) => (
  <ul>
    {entries.map(({ name, icon = DefaultActionIcon, onClick }) => (
      <ListRow
        key={name}
        picture={
          <span className="ryx-row__picture ryx-menu-rows__icon">
            <Icon source={icon} />
          </span>
        }
        title={name}
        onClick={onClick}
      />
    ))}
  </ul>
)
