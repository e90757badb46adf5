import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { uploadFiles } from './uploadFiles'

/** A file that the bank has stored. Documents send only its id. */
export interface Attachment {
  readonly fileId: string
  readonly name?: string
  /** In bytes. */
  readonly size?: number
  readonly contentType?: string
  /** False if the bank has refused the file; `message` then says why. */
  readonly result?: boolean
  readonly message?: string
}

/** Files and errors by the name of the page that has uploaded them. */
export interface AttachmentsState {
  readonly attachmentsMap: Readonly<Record<string, readonly Attachment[]>>
  readonly errorsMap: Readonly<Record<string, readonly unknown[]>>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly attachments: AttachmentsState
  }
}

const none: readonly Attachment[] = []
const filesOf = (state: AttachmentsState, pageName: string) => state.attachmentsMap[pageName] ?? none

export const selectAttachments = (state: RootState, pageName: string) => filesOf(state.attachments, pageName)

const withFiles = (state: AttachmentsState, pageName: string, files: readonly Attachment[]) => ({
  ...state,
  attachmentsMap: { ...state.attachmentsMap, [pageName]: files },
})
const withErrors = (state: AttachmentsState, pageName: string, errors: readonly unknown[]) => ({
  ...state,
  errorsMap: { ...state.errorsMap, [pageName]: errors },
})

const { uploadAttachment, cancelAttachment, ...clearing } = declareSlice('attachments', 'ATTACHMENTS.', {
  uploadAttachment: {
    success: (state, files: readonly Attachment[], pageName: string) =>
      withErrors(withFiles(state, pageName, [...filesOf(state, pageName), ...files]), pageName, []),
    failure: (state, error, pageName: string) => withErrors(state, pageName, [error]),
  },
  cancelAttachment: (state, { fileId, pageName }: Readonly<Record<'fileId' | 'pageName', string>>) =>
    withFiles(
      state,
      pageName,
      filesOf(state, pageName).filter(file => file.fileId !== fileId),
    ),
  /** Brings back the files that a page had before it was loaded anew. */
  bringBackAttachments: (
    state,
    { files, pageName }: { readonly files: readonly Attachment[]; readonly pageName: string },
  ) => withFiles(state, pageName, files),
  clearAttachmentErrors: (state, pageName: string) => withErrors(state, pageName, []),
  clearAttachments: (state, pageName: string) => withErrors(withFiles(state, pageName, []), pageName, []),
})

export const attachmentActions = {
  ...clearing,
  /** Removes the file from the page; it stays on the server. */
  cancelAttachment: (fileId: string, pageName: string) => cancelAttachment({ fileId, pageName }),

  uploadAttachment(body: FormData, pageName: string): Promise<void> {
    uploadAttachment.request(pageName)
    return uploadFiles(
      body,
      files => uploadAttachment.success(files, pageName),
      error => uploadAttachment.failure(error, pageName),
    )
  },
}
