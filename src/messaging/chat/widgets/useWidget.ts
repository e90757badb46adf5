import { useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { ChatConfig } from '../ChatConfig'

/** In a browser, loads a service's widget as soon as the current visitor may use that service. */
export function useWidget(test: 'isAvaliableWebIM' | 'isAvaliableLiveTex', load: () => void) {
  const isWanted = useSelector(state => !state.app.native && new ChatConfig(state)[test])
  useEffect(() => void (isWanted && load()), [isWanted, load])
}

export const addScript = (src: string) =>
  document.head.append(Object.assign(document.createElement('script'), { src, async: true }))
