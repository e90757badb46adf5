import type { ScreenshotsPlugin } from '@/platform/device/nativeBridge'
import { element } from './dialogs'

let areAllowed = true

const allow = (isAllowed: boolean) => async () => {
  areAllowed = isAllowed
}

export const screenshots: ScreenshotsPlugin = { enable: allow(true), disable: allow(false) }

export const screenshotsNote = () => element('p', {}, `Снимки экрана ${areAllowed ? 'разрешены' : 'запрещены'}`)
