/** A file that the bank keeps with a document. */
export interface AttachedFile {
  readonly id: string
  readonly fileName: string
  /** The content type. */
  readonly fileType?: string
  /** In bytes. */
  readonly fileSize?: number
}
