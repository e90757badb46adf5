import { documentSteps } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'

/** The result page says that a setting is changed only when the bank has changed it. */
export const resultTexts = (done: TextKey) => ({
  successText: localize(done),
  successTextDone: localize(done),
  successTextTimeout: localize('common/requestAccepted'),
})

/** For `onSuccess`, which is called even if the bank has declined the signed document. */
export const wasDeclined = () => getState().confirmation.params?.status === documentSteps.DECLINED
