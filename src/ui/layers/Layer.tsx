import { type ReactNode, useEffectEvent, useInsertionEffect, useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { createLayer, focusLayer, hideLayer, openLayer } from '@/platform/layers'
import { showLeaving } from './leaving'
import './Layer.css'

interface LayerProps {
  /** The customer wants it gone: Escape or the phone's back key. The owner closes it by no longer drawing it. */
  readonly onDismiss: (event: object) => void
  readonly hidden?: boolean
  /** A question to the customer, which stays above every window. */
  readonly isDialog?: boolean
  /** What it shows now; the next subject takes the focus anew. */
  readonly subject?: string | undefined
  /** Must hold an element with `data-focus-first`, which takes the focus when nothing in it has asked for it. */
  readonly children: ReactNode
}

/** What lies over the page and is used alone until it is closed. */
export function Layer({ onDismiss, hidden = false, isDialog = false, subject, children }: LayerProps) {
  const [layer] = useState(() => createLayer(isDialog))
  const dismiss = useEffectEvent(onDismiss)

  // Before the layout effects: an element outside the page can't take the focus there.
  useInsertionEffect(() => {
    const close = openLayer(layer, event => dismiss(event))
    return () => {
      showLeaving(layer.host)
      close()
    }
  }, [layer])

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subject takes the focus
  useLayoutEffect(() => {
    hideLayer(layer, hidden)
    if (!hidden && !layer.host.contains(document.activeElement)) focusLayer(layer)
  }, [layer, hidden, subject])

  return createPortal(children, layer.host)
}
