/*
 * Holds the requests behind the two session key pages. Binding a card is a plain PUT whose answer
 * goes back to the caller, whereas ordering a new set goes through sendDocument, which takes the
 * texts, the form and the callbacks. Both pages use refreshKeySet to bring the customer's record
 * up to date.
 */
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { request } from '@/core/store/slice'
import { DocType } from '@/documents/documentTypes'
import type { SessionKeyDelivery } from '@/documents/sessionKeyDelivery'
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'

declare module '@/core/data/configs' {
  interface Configs {
    readonly sessionKeys?: {
      /** After this many failed bindings the current card is locked. */
      readonly attemptEnterCount?: number
      readonly cardCreateHint?: string
    }
  }
}

export type NewCard = Readonly<Record<'oldScratchCardPassword' | 'newScratchCardNumber', string>>

export const newSetForm = declareForm<{ readonly deliveryType: SessionKeyDelivery }>('CreateSessionKeysForm')

interface NewSet extends Pick<ConfirmationRequest, 'onSuccess'> {
  readonly data: {
    readonly deliveryType: SessionKeyDelivery | undefined
    readonly oldKeyNumber?: string | undefined
    readonly email?: string | undefined
  }
}

const linking = request<Pick<ConfirmationResponse, 'result' | 'messages'>>('LINK_SESSION_KEYS')

/**
 * Forced, so that the record is fetched even if it is already in the store. The promise is
 * dropped: callers go on without waiting for the reload.
 */
export const refreshKeySet = () => void fetchData([{ id: dataIds.USER, forced: true }])

export const sessionKeysActions = {
  /** Gives nothing when the bank does not answer. */
  linkNewSessionKeys: (data: Partial<NewCard>) => linking({ url: 'v1/users/sessionKeys', method: 'PUT', data }),

  createNewSessionKeys({ data: { deliveryType, oldKeyNumber, email }, onSuccess }: NewSet): Promise<void> {
    // Without an old number this is the first set. Otherwise the text gets the old number, and for
    // e-mail the address as well: with email and 7001 it is given both.
    const doneText = () => {
      if (!oldKeyNumber) return localize('user/sessionKeys/firstCreated')
      return deliveryType === 'email'
        ? localize('user/sessionKeys/createSuccessEmail', email, oldKeyNumber)
        : localize('user/sessionKeys/createSuccess', oldKeyNumber)
    }
    const successText = doneText()
    return sendDocument({
      title: localize('user/sessionKeys/createPageHeader'),
      operationId: DocType.createSessionKeysType,
      successText,
      successTextDone: successText,
      errorText: localizeText('cards/functionNotAvailable'),
      form: newSetForm,
      // Only the delivery goes into the document; the old number and the address serve the success
      // text alone.
      build: () => ({ deliveryType }),
      send: data => apiClient.post<ConfirmationResponse>('v1/sessionKeys', { data }),
      onSuccess,
    })
  },
}
