import type { ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import './Chips.css'

interface Chip {
  readonly code: string | number
  readonly label: ReactNode
}

interface ChipsProps<Item extends Chip> {
  readonly items: readonly Item[]
  /** The code of the chosen one. */
  readonly value?: string | number | null | undefined
  readonly onPick?: ((item: Item) => void) | undefined
  /** Says what is chosen here. */
  readonly 'aria-label'?: string | undefined
}

/** A row of short choices: sums, currencies, kinds of operations. */
export function Chips<Item extends Chip>({ items, value, onPick, ...group }: ChipsProps<Item>) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out in a row everywhere
    <div role="group" className="ryx-chips" {...group}>
      {items.map(item => (
        <button
          key={item.code}
          type="button"
          className={mergeModifiers('ryx-chips__chip', item.code === value && 'active')}
          aria-pressed={item.code === value}
          onClick={() => onPick?.(item)}
        >
          {item.label}
        </button>
      ))}
    </div>
  )
}
