/** The bank's settings for this client. Each subject adds the sections that it reads. */
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the readers
export interface Configs {}

declare module './dataSlice' {
  interface DataRecords {
    readonly CONFIGS: Configs
  }
}
