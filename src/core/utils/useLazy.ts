import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { loadAllTexts } from '@/i18n/dictionary'

/** A component that few customers need: fetched with its texts once it is wanted, and nothing until then. */
export function useLazy<Props>(
  load: () => Promise<ComponentType<Props>>,
  isWanted: boolean,
  onFailure: (error: unknown) => void = console.error,
): ComponentType<Props> | undefined {
  const [Loaded, setLoaded] = useState<ComponentType<Props>>()
  const fetchCode = useEffectEvent(() => {
    Promise.all([load(), loadAllTexts()]).then(([loaded]) => setLoaded(() => loaded), onFailure)
  })
  useEffect(() => {
    if (isWanted) fetchCode()
  }, [isWanted])
  return isWanted ? Loaded : undefined
}
