export const buildTypes = {
  BUILD_TYPES: { DEVELOPMENT: 'development', PRODUCTION: 'production' },
  STAND_TYPES: { PRODUCTION: 'production' },
  DESIGN_MODE: { BRAND: 'brand' },
} as const

/** The settings of one build, given by the script build-settings.js that every page loads first. */
export interface BuildSettings {
  readonly buildType: string
  readonly standType: string
  readonly version: string
  readonly productVersion: string
  readonly productName: string
  readonly packageName: string
  readonly deploy: boolean
  readonly emulatePlugins: boolean
  readonly design: string
  readonly defaultServerUrl: string
  readonly applicationScheme: string
  readonly appLinkHost: string
  readonly logger: boolean
  /** The bank's page in a social network, where it has one. */
  readonly socialPageUrl?: string | undefined
  /** The city named beside the number of the bank's cash machines. */
  readonly homeCity?: string | undefined
  /** The maps service, such as "https://maps.example". Without it the script comes from the bank's own server. */
  readonly mapsHost?: string | undefined
  /** The card-to-card provider's page, for a bank whose configuration names none. */
  readonly p2pFrameUrl?: string | undefined
  /** Hosts of the Faster Payments System whose links open the client: payments by a code, transfers and others. */
  readonly qrNspkHost?: string | undefined
  readonly me2meNspkHost?: string | undefined
  readonly fpsNspkHost?: string | undefined
  readonly subNspkHost?: string | undefined
  readonly fpsPayHost?: string | undefined
}

declare global {
  var buildSettings: Partial<BuildSettings> | undefined
}

export function readBuildSettings(given: Partial<BuildSettings> = {}): BuildSettings {
  const setting = <Key extends keyof BuildSettings>(name: Key): BuildSettings[Key] => {
    const value = given[name]
    if (value === undefined || value === null) throw new Error(`Important global variable not defined: ${name}`)
    return value
  }
  return {
    buildType: setting('buildType'),
    standType: setting('standType'),
    version: setting('version'),
    productVersion: setting('productVersion'),
    productName: setting('productName'),
    packageName: setting('packageName'),
    deploy: setting('deploy'),
    emulatePlugins: setting('emulatePlugins'),
    design: setting('design'),
    defaultServerUrl: setting('defaultServerUrl'),
    applicationScheme: setting('applicationScheme'),
    appLinkHost: setting('appLinkHost'),
    logger: setting('logger'),
    socialPageUrl: given.socialPageUrl,
    homeCity: given.homeCity,
    mapsHost: given.mapsHost,
    p2pFrameUrl: given.p2pFrameUrl,
    qrNspkHost: given.qrNspkHost,
    me2meNspkHost: given.me2meNspkHost,
    fpsNspkHost: given.fpsNspkHost,
    subNspkHost: given.subNspkHost,
    fpsPayHost: given.fpsPayHost,
  }
}

export const globals = readBuildSettings(globalThis.buildSettings)
