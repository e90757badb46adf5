import { type FunctionComponent, memo, type ReactElement, useMemo } from 'react'
import { RowGuard } from './RowGuard'

/**
 * Returns a function that draws the entries of a list. An entry is drawn again only when its own item or one of the
 * shared properties has changed, so shared functions have to stay the same between renders.
 */
export function useEntries<Own extends { readonly item: unknown }, Shared extends object>(
  component: FunctionComponent<Own & Shared>,
  shared: Shared | undefined,
): (key: string | number, own: Own) => ReactElement {
  const Entry = useMemo(() => memo(component), [component])
  // `shared` is only left out for a component without shared properties.
  const given = { ...shared } as Shared
  return (key, own) => (
    <RowGuard key={key} record={own.item}>
      <Entry {...given} {...own} />
    </RowGuard>
  )
}
