interface ScrollOptions {
  /** Finds the element that scrolls on narrow pages. */
  readonly mobScrollSelector?: string
  /** Finds the header that covers its upper edge. */
  readonly mobHeaderSelector?: string
  readonly mobileDelay?: number
  readonly desktopDelay?: number
}

const topOf = (element: Element) => element.getBoundingClientRect().top

function scroll(element: Element, mobile: boolean, { mobScrollSelector, mobHeaderSelector }: ScrollOptions) {
  const openWindow = element.closest('.ryx-modal__inner')
  if (openWindow) {
    openWindow.scrollTop += topOf(element) - topOf(openWindow)
  } else if (mobile) {
    const page = document.querySelector(mobScrollSelector ?? '.ryx-content-wrapper')
    const header = document.querySelector(mobHeaderSelector ?? '.ryx-header-mobile--fixed')
    if (page) page.scrollTop += topOf(element) - topOf(document.body) - (header?.clientHeight ?? 0)
  } else {
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    element.scrollIntoView({ behavior: isCalm ? 'auto' : 'smooth' })
  }
}

export const scrollHelper = {
  /** Scrolls an element to the top of the visible area. On phones it first waits for new content to be laid out. */
  scrollToElement(element: Element | null | undefined, mobile: boolean, options: ScrollOptions = {}) {
    if (!element) return
    const delay = mobile ? (options.mobileDelay ?? 300) : (options.desktopDelay ?? 0)
    if (delay === 0) scroll(element, mobile, options)
    else setTimeout(() => scroll(element, mobile, options), delay)
  },
}
