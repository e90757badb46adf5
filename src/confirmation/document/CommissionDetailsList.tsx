/*
 * Renders a button that toggles a block under it, holding either ready-made content or a list of
 * entries. The open state lives in the component, so it starts closed on each mount.
 */
import { type ReactNode, useState } from 'react'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'

interface CommissionDetailsListProps {
  readonly content?: ReactNode
  readonly items?: readonly { readonly text: ReactNode }[]
}

/** The parts of a fee, shown after a click. */
export function CommissionDetailsList({ content, items = [] }: CommissionDetailsListProps) {
  const [isOpen, setOpen] = useState(false)
  // Without this, the button would open an empty list. `content` wins when both props are given.
  if (!content && items.length === 0) return null
  return (
    <div>
      <Button classModifiers={['third', 'supplemental']} aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <Text k="common/commissionDetailsLink" />
      </Button>
      {isOpen &&
        (content ? (
          <div>{content}</div>
        ) : (
          <ul>
            {items.map(({ text }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the entries have no id
              <li key={index}>{text}</li>
            ))}
          </ul>
        ))}
    </div>
  )
}
