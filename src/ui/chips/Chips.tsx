import type { ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import './Chips.css'

type Code = string | number

interface Chip {
  readonly code: Code
  readonly label: ReactNode
}

interface ChipsProps<Item extends Chip> {
  readonly items: readonly Item[]
  /** The chosen code, or several. */
  readonly value?: Code | readonly Code[] | null | undefined
  readonly onPick?: ((item: Item) => void) | undefined
  readonly 'aria-label'?: string | undefined
  readonly 'aria-labelledby'?: string | undefined
  readonly 'aria-describedby'?: string | undefined
  readonly id?: string
  /** Shown after the chips. */
  readonly children?: ReactNode
}

/** A row of short choices: sums, currencies, kinds of operations. */
export function Chips<Item extends Chip>({ items, value, onPick, children, ...group }: ChipsProps<Item>) {
  const chosen = new Set([value].flat())
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out in a row everywhere
    <div role="group" className="ryx-chips" {...group}>
      {items.map(item => (
        <button
          key={item.code}
          type="button"
          className={mergeModifiers('ryx-chips__chip', chosen.has(item.code) && 'active')}
          aria-pressed={chosen.has(item.code)}
          onClick={() => onPick?.(item)}
        >
          {item.label}
        </button>
      ))}
      {children}
    </div>
  )
}
