// biome-ignore lint/style/noRestrictedImports: typed with the tree here
import { useSelector as useUntypedSelector } from 'react-redux'
import type { RootState } from './state'

export const useSelector = useUntypedSelector.withTypes<RootState>()

/** Whether the page has the layout of a phone. */
export const useIsNarrow = (): boolean => useSelector(({ app }) => app.mobile)
