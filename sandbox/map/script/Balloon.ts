/*
 * Shows one balloon at a time, as a marker of no size whose icon holds the rendered layout.
 * Opening replaces the former balloon, moves the focus inside and pans the map until the balloon
 * is in view; closing hands the focus back. The owner is public so that the clusterer can close
 * the balloon of an object it removes.
 */
import { DomEvent, divIcon, type Map as Leaflet, type Marker, marker } from 'leaflet'
import { type MapObject, render } from './objects'

const margin = 16

/** The only balloon of a map. It is shown at its owner's place, with a layout of the client. */
export class Balloon {
  owner: MapObject | undefined
  #anchor: Marker | undefined
  #opener: Element | null = null

  constructor(private readonly map: Leaflet) {}

  open(owner: MapObject, layout: unknown) {
    // Must come before activeElement is read: it returns the focus from the old balloon, which
    // would otherwise be remembered as the opener.
    this.close()
    this.owner = owner
    this.#opener = document.activeElement
    const icon = divIcon({ className: '', iconSize: [0, 0], html: render(layout, owner.properties) })
    this.#anchor = marker([...owner.coordinates], { icon, pane: 'popupPane', keyboard: false }).addTo(this.map)
    const element = this.#anchor.getElement()
    if (!element) return
    // Without these two, clicks and scrolling inside the balloon would also act on the map.
    DomEvent.disableClickPropagation(element)
    DomEvent.disableScrollPropagation(element)
    DomEvent.on(element, 'keydown', event => (event as KeyboardEvent).key === 'Escape' && this.close())
    element.tabIndex = -1
    element.style.outline = 'none'
    element.focus({ preventScroll: true })
    this.#bringIntoView(element.firstElementChild ?? element)
  }

  #bringIntoView(element: Element) {
    const view = this.map.getContainer().getBoundingClientRect()
    const box = element.getBoundingClientRect()
    // Negative past the near edge, positive past the far one, else 0: a start of 10 gives -6. If
    // both ends overhang, the near edge wins.
    const overhang = (start: number, end: number) => Math.min(start - margin, Math.max(0, end + margin))
    this.map.panBy([
      overhang(box.left - view.left, box.right - view.right),
      overhang(box.top - view.top, box.bottom - view.bottom),
    ])
  }

  close() {
    // Has to be read before the removal, which takes the focus away.
    const hadFocus = this.#anchor?.getElement()?.contains(document.activeElement)
    this.#anchor?.remove()
    this.#anchor = undefined
    this.owner = undefined
    if (hadFocus && this.#opener instanceof HTMLElement) this.#opener.focus({ preventScroll: true })
  }
}
