import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { withAllTexts } from '@/i18n/dictionary'

/** A component of the first page that arrives after it: its texts are there from the start. */
export function useLater<Props>(
  load: () => Promise<ComponentType<Props>>,
  isWanted = true,
  onFailure: (error: unknown) => void = console.error,
): ComponentType<Props> | undefined {
  const [Loaded, setLoaded] = useState<ComponentType<Props>>()
  const fetchCode = useEffectEvent(() => {
    load().then(loaded => setLoaded(() => loaded), onFailure)
  })
  useEffect(() => {
    if (isWanted) fetchCode()
  }, [isWanted])
  return isWanted ? Loaded : undefined
}

/** A component that few customers need: fetched with its texts once it is wanted, and nothing until then. */
export const useLazy = <Props>(
  load: () => Promise<ComponentType<Props>>,
  isWanted: boolean,
  onFailure?: (error: unknown) => void,
) => useLater(withAllTexts(load), isWanted, onFailure)
