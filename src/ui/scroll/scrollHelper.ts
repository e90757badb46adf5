interface ScrollOptions {
  /** What scrolls on narrow pages. */
  readonly mobScrollSelector?: string
  /** What covers its upper edge there. */
  readonly mobHeaderSelector?: string
  readonly mobileDelay?: number
  readonly desktopDelay?: number
}

const topOf = (element: Element) => element.getBoundingClientRect().top

function scroll(element: Element, mobile: boolean, { mobScrollSelector, mobHeaderSelector }: ScrollOptions) {
  const window = element.closest('.ryx-modal__inner')
  if (window) {
    window.scrollTop += topOf(element) - topOf(window)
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
  /** Brings an element to the top of what is seen. On phones it waits until the new content has its place. */
  scrollToElement(element: Element | null | undefined, mobile: boolean, options: ScrollOptions = {}) {
    if (!element) return
    const delay = mobile ? (options.mobileDelay ?? 300) : (options.desktopDelay ?? 0)
    if (delay === 0) scroll(element, mobile, options)
    else setTimeout(() => scroll(element, mobile, options), delay)
  },
}
