/** A provider whose bills can be paid. */
export interface ServiceRecord {
  readonly id: string
  readonly name: string
  /** What customers look for it by. */
  readonly keyWords?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly SERVICES: readonly ServiceRecord[]
  }
}
