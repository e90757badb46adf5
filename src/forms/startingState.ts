import type { StartingState } from '@/core/store/state'
import type { PageAttachment } from '@/documents/lookups'

const noAttachments: Readonly<Record<string, readonly PageAttachment[]>> = {}

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  fields: {},
  attachments: { errorsMap: {}, attachmentsMap: noAttachments },
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {}
}

export const formsState: StartingState<'slider' | 'form' | keyof typeof pending> = {
  ...pending,
  slider: { sliders: [] },
  form: {},
}
