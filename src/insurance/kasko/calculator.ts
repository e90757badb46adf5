import { embeddableAddress } from '@/core/safeUrl'
import { isRecord } from '@/core/utils/paths'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** The partner's page that calculates and sells car insurance. */
    readonly kaskoUrl?: string
    readonly kaskoApiKey?: string
    /** The partner's script that fits the frame's height to that page. */
    readonly kaskoSizejsgUrl?: string
  }
}

declare global {
  interface Window {
    iFrameResize?: (options: { readonly minWidth: number; readonly minHeight: number }, selector: string) => void
  }
}

export const frameId = 'appIframe'

/** The address of the calculator, with the bank's colours. Undefined if it may not be embedded. */
export function calculatorAddress(kaskoUrl: string | undefined, apikey = ''): string | undefined {
  const address = embeddableAddress(kaskoUrl)
  if (!address) return undefined
  const url = new URL(address)
  const parameters = {
    apikey,
    editor_console: '',
    dataStylePrimaryColor: '0F23E1',
    dataStylePrimaryDarkColor: '1414A5',
    dataStyleBackgroundColor: 'ffffff',
  }
  for (const [name, value] of Object.entries(parameters)) url.searchParams.set(name, value)
  return url.href
}

/** Calls back when the resizer is loaded or has failed to load. Returns a function that removes it. */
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

/** The height that the calculator asks for. Any window can post a message, so the sender is checked. */
export function askedHeight({ source, origin, data }: MessageEvent<unknown>, frame: HTMLIFrameElement) {
  if (source !== frame.contentWindow || origin !== new URL(frame.src).origin || !isRecord(data)) return undefined
  const { frameHeight } = data
  return typeof frameHeight === 'number' && Number.isFinite(frameHeight) && frameHeight > 0 ? frameHeight : undefined
}
