/**
 * Turns the user agent string into a browser name, a system name, their versions and a few flags.
 * `readUserAgent` runs the string through two ordered pattern lists, and the result is computed
 * once on import and held in `browserInfo`. Importers see the current value of that variable, so
 * after `emulateBrowser` replaces it, later reads get the new description.
 */
export interface BrowserInfo {
  readonly name: string
  readonly version: string
  readonly osname: string
  readonly osversion: string
  readonly ios: boolean
  readonly android: boolean
  readonly msie: boolean
  readonly safari: boolean
}

/** The first match is taken, since most browsers also name those that they are built on. */
const browsers: readonly (readonly [name: string, pattern: RegExp])[] = [
  ['Yandex Browser', /YaBrowser\/([\d.]+)/],
  ['Opera', /(?:OPR|Opera)\/([\d.]+)/],
  ['Microsoft Edge', /Edg(?:e|A|iOS)?\/([\d.]+)/],
  ['Samsung Internet', /SamsungBrowser\/([\d.]+)/],
  ['Miui Browser', /MiuiBrowser\/([\d.]+)/i],
  ['Firefox', /(?:Firefox|FxiOS)\/([\d.]+)/],
  ['Chrome', /(?:Chrome|CriOS)\/([\d.]+)/],
  ['Internet Explorer', /(?:MSIE |Trident\/.*rv:)([\d.]+)/],
  ['Safari', /Version\/([\d.]+).*Safari/],
]

/**
 * Order matters here too: Android agents also contain "Linux", and iPhone agents contain "like Mac
 * OS X". Linux has an empty group, so its version is empty.
 */
const systems: readonly (readonly [name: string, pattern: RegExp])[] = [
  ['Android', /Android ?([\d.]*)/],
  ['iOS', /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/],
  ['Windows', /Windows(?: NT)? ?([\d.]*)/],
  ['Chrome OS', /CrOS \w+ ([\d.]+)/],
  ['macOS', /Mac OS X ([\d._]+)/],
  ['Linux', /Linux()/],
]

function recognise(list: typeof browsers, agent: string): readonly [name: string, version: string] {
  for (const [name, pattern] of list) {
    const match = pattern.exec(agent)
    // iOS writes its version with underscores: "17_2" becomes "17.2".
    if (match) return [name, (match[1] ?? '').replaceAll('_', '.')]
  }
  return ['', '']
}

export function readUserAgent(agent: string, touchPoints = 0): BrowserInfo {
  const [name, version] = recognise(browsers, agent)
  const [system, osversion] = recognise(systems, agent)
  // An iPad calls itself a Mac, but no Mac has a touch screen.
  const osname = system === 'macOS' && touchPoints > 1 ? 'iOS' : system
  return {
    name,
    version,
    osname,
    osversion,
    ios: osname === 'iOS',
    android: osname === 'Android',
    msie: name === 'Internet Explorer',
    safari: name === 'Safari',
  }
}

export let browserInfo = readUserAgent(navigator.userAgent, navigator.maxTouchPoints)

/** Makes a desktop browser look like a phone. */
export function emulateBrowser(info: Partial<BrowserInfo>) {
  // The flags are not derived again from `osname`, so a caller must pass `ios` and `android` along
  // with it.
  browserInfo = { ...browserInfo, ...info }
}
