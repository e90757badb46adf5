import { embeddableAddress } from '@/core/safeUrl'
import { isRecord } from '@/core/utils/paths'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** The page on which a partner works out and sells a car's insurance. */
    readonly kaskoUrl?: string
    readonly kaskoApiKey?: string
    /** The partner's script that fits the frame to that page. */
    readonly kaskoSizejsgUrl?: string
  }
}

declare global {
  interface Window {
    iFrameResize?: (options: { readonly minWidth: number; readonly minHeight: number }, selector: string) => void
  }
}

export const frameId = 'appIframe'

/** "0F23E1" */
const colourOf = (token: string) =>
  getComputedStyle(document.documentElement).getPropertyValue(token).trim().replace('#', '').toUpperCase()

/** The calculator in the bank's colours; nothing where it may not be shown. */
export function calculatorAddress(kaskoUrl: string | undefined, apikey = ''): string | undefined {
  const address = embeddableAddress(kaskoUrl)
  if (!address) return undefined
  const url = new URL(address)
  const parameters = {
    apikey,
    editor_console: '',
    dataStylePrimaryColor: colourOf('--brand'),
    dataStylePrimaryDarkColor: colourOf('--brand-deep'),
    dataStyleBackgroundColor: 'ffffff',
  }
  for (const [name, value] of Object.entries(parameters)) url.searchParams.set(name, value)
  return url.href
}

/** Calls back once the resizer has come, or has failed to. Returns what takes it away again. */
export function loadResizer(source: string, onSettled: () => void): () => void {
  const script = Object.assign(document.createElement('script'), { id: 'resizeJs', src: source, async: true })
  script.onerror = onSettled
  script.onload = () => {
    onSettled()
    window.iFrameResize?.({ minWidth: 320, minHeight: 100 }, `#${frameId}`)
  }
  document.head.append(script)
  return () => {
    script.onload = script.onerror = null
    script.remove()
  }
}

/** The height that the calculator asks for. Any window can post a message, so its sender counts too. */
export function askedHeight({ source, origin, data }: MessageEvent<unknown>, frame: HTMLIFrameElement) {
  if (source !== frame.contentWindow || origin !== new URL(frame.src).origin || !isRecord(data)) return undefined
  const { frameHeight } = data
  return typeof frameHeight === 'number' && Number.isFinite(frameHeight) && frameHeight > 0 ? frameHeight : undefined
}
