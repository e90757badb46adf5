import { type ReactNode, useEffectEvent, useInsertionEffect, useLayoutEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { createLayer, focusLayer, hideLayer, openLayer } from '@/platform/layers'
import { showLeaving } from './leaving'
import './Layer.css'

interface LayerProps {
  /**
   * Called on Escape and the phone's back key. The owner closes the layer by no longer drawing it, or answers
   * `staysOpen`.
   */
  readonly onDismiss: (event: object) => unknown
  readonly hidden?: boolean
  /** A question to the customer, which stays above every window. */
  readonly isDialog?: boolean
  /** Names what is shown; when it changes, the layer takes the focus again. */
  readonly subject?: string | undefined
  /** Must contain an element with `data-focus-first`, which takes the focus if no other element in it has the focus. */
  readonly children: ReactNode
}

/** Covers the page: until it is closed, only its content can be used. */
export function Layer({ onDismiss, hidden = false, isDialog = false, subject, children }: LayerProps) {
  const [layer] = useState(() => createLayer(isDialog))
  const dismiss = useEffectEvent(onDismiss)

  // Runs before the layout effects, which can only focus an element that is already in the page.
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
