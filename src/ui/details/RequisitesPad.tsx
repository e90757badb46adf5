import type { ReactNode } from 'react'
import { InfoPad } from './InfoPad'

interface RequisitesPadProps {
  readonly items: readonly { readonly title: ReactNode; readonly description: ReactNode }[]
  readonly visible?: boolean
}

/** A list of details, each with a title and a description. */
export const RequisitesPad = ({ items, visible = true }: RequisitesPadProps) =>
  visible && (
    <ul>
      {items.map(({ title, description }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the details have no id
        <InfoPad key={index} item={{ name: title, value: description, forceDisplay: true }} />
      ))}
    </ul>
  )
