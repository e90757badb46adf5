/** The bank's settings for this client. Each subject adds the sections that it reads. */
export interface Configs {
  readonly userConfig?: UserConfig
  readonly notification?: NotificationConfig
  readonly mainPage?: MainPageConfig
  readonly tarvikbankConfig?: TarvikbankConfig
}

// Sections that several subjects read. Each subject adds the fields that it reads.

// biome-ignore lint/suspicious/noEmptyInterface: extended beside the readers
export interface UserConfig {}
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the readers
export interface NotificationConfig {}
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the readers
export interface TarvikbankConfig {}
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the readers
export interface MainPageConfig {}
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the readers
export interface CardInfoConfig {}

declare module './dataSlice' {
  interface DataRecords {
    readonly CONFIGS: Configs
  }
}
