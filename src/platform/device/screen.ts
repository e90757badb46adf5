import { nativePlugins } from './nativeBridge'
import { isIOS, isMobile } from './platform'

export function showSplashScreen() {
  const { splashScreen, statusBar } = nativePlugins()
  splashScreen?.show?.()
  statusBar?.hide?.()
}

export function hideSplashScreen() {
  const { splashScreen, statusBar } = nativePlugins()
  splashScreen?.hide?.()
  statusBar?.show?.()
}

/** Some web views change the page's height with the keyboard and do not change it back. */
export function fixBodyHeight() {
  const { style } = document.body
  if (isMobile()) {
    style.height = `${isIOS() ? document.documentElement.clientHeight : window.innerHeight}px`
  } else {
    style.removeProperty('position')
    style.removeProperty('height')
  }
}

/**
 * Keeps in the CSS variable `--text-zoom` how much the web view enlarges all letters. It does so after the style sheets
 * have fitted them, so what has no room to grow divides its size by it.
 */
export function measureTextZoom() {
  const probe = document.createElement('span')
  probe.textContent = '0'
  Object.assign(probe.style, { position: 'absolute', visibility: 'hidden', fontSize: '100px', lineHeight: '1' })
  document.body.append(probe)
  // Reading the height at once would have the browser lay out the whole page one time more.
  new ResizeObserver((_, observer) => {
    const zoom = probe.offsetHeight / 100
    observer.disconnect()
    probe.remove()
    if (zoom > 0) document.documentElement.style.setProperty('--text-zoom', String(zoom))
  }).observe(probe)
}

export function closeKeyboard() {
  const { keyboard } = nativePlugins()
  keyboard?.hide?.()
  keyboard?.close?.()
}

export const isKeyboardVisible = (): boolean => nativePlugins().keyboard?.isVisible ?? false

/** Web views without a keyboard plug-in close the keyboard when the focused field is removed. */
export function closeKeyboardDuctTape() {
  if (!isMobile()) return
  const field = document.createElement('input')
  field.type = 'text'
  document.body.append(field)
  field.focus()
  field.blur()
  field.remove()
}

export function scrollToFocus() {
  document.activeElement?.scrollIntoView?.({ block: 'center' })
}

/** `allowed` false forbids screen captures. */
export function setScreenshotPermission(allowed: boolean): Promise<void> | null {
  const { screenshots } = nativePlugins()
  if (!screenshots) return null
  const change = allowed ? screenshots.enable() : screenshots.disable()
  return change.then(
    () => undefined,
    (reason: unknown) => console.error(`preventscreenshot error: ${reason}`),
  )
}
