import type { StartingState } from '@/core/store/state'

export const formsState: StartingState<'slider' | 'form' | 'fields' | 'attachments'> = {
  slider: { sliders: [] },
  form: {},
  fields: {},
  attachments: { errorsMap: {}, attachmentsMap: {} },
}
