import { useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { useReconnect } from '@/core/utils/useReconnect'
import { ChatConfig } from '../ChatConfig'

/** In a browser, loads a service's widget as soon as the current visitor may use that service. */
export function useWidget(test: 'isAvaliableWebIM' | 'isAvaliableLiveTex', load: () => void) {
  const isWanted = useSelector(state => !state.app.native && new ChatConfig(state)[test])
  useEffect(() => void (isWanted && load()), [isWanted, load])
  useReconnect(() => {
    if (isWanted) load()
  })
}

/** `forget` is called if the script doesn't arrive, so that it can be loaded again. */
export const addScript = (src: string, forget: () => void) =>
  document.head.append(Object.assign(document.createElement('script'), { src, async: true, onerror: forget }))
