import type { ReactElement } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { InfoPad } from '@/ui/details/InfoPad'

export type Fact = readonly [name: TextKey, value: string | ReactElement | false | undefined]

/** A list of details. Those without a value are left out. */
export const FactRows = ({ rows }: { readonly rows: readonly Fact[] }) => (
  <ul>{rows.map(([name, value]) => value && <InfoPad key={name} item={{ name: <Text k={name} />, value }} />)}</ul>
)
