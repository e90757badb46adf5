/** The photo that the customer has chosen for their profile. */
export interface UserPhoto {
  readonly mimeType?: string
  /** In Base64. */
  readonly photo?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly USER_PHOTO: UserPhoto
  }
}
