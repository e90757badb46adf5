import { type FunctionComponent, memo, type ReactElement, useMemo } from 'react'
import { RowGuard } from './RowGuard'

/**
 * Gives what draws the entries of a list. An entry is drawn anew only when its own item has changed, or something
 * that all of them share: functions among that have to stay the same from one time to the next.
 */
export function useEntries<Own extends { readonly item: unknown }, Shared extends object>(
  component: FunctionComponent<Own & Shared>,
  shared: Shared | undefined,
): (key: string | number, own: Own) => ReactElement {
  const Entry = useMemo(() => memo(component), [component])
  // Whoever gives nothing to share has a component that needs nothing.
  const given = { ...shared } as Shared
  return (key, own) => (
    <RowGuard key={key} record={own.item}>
      <Entry {...given} {...own} />
    </RowGuard>
  )
}
