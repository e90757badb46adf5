import type { ReactNode } from 'react'
import { InfoPad } from './InfoPad'

interface RequisitesPadProps {
  readonly items: readonly { readonly title: ReactNode; readonly description: ReactNode }[]
  readonly visible?: boolean
}

/** Details that are known beforehand: what each is called, and what it is. */
export const RequisitesPad = ({ items, visible = true }: RequisitesPadProps) =>
  visible && (
    <ul>
      {items.map(({ title, description }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a detail is known by its place
        <InfoPad key={index} item={{ name: title, value: description, forceDisplay: true }} />
      ))}
    </ul>
  )
