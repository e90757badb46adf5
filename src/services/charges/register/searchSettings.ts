/*
 * Reads the settings of the search for charges and saves the customer's choice of parameters, both
 * through one path of the API. The slice GISGMPConfigurations holds the settings together with
 * their fetch status. A refused or failed read puts the usual settings in place, so pages still
 * get a page size and a list of lengths. Saving replaces just the saved parameters, and only after
 * the server has accepted them.
 */
import { apiClient } from '@/core/api/apiClient'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { sameCustomer } from '@/core/store/reset'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { replyTo } from '../reply'
import { usualSearchSettings } from '../startingRecords'

export interface SearchSettings {
  /** The kinds of documents that may name a payer, and those that the customer has saved. */
  readonly clientDocValues: readonly unknown[]
  readonly savedParameters: readonly unknown[]
  /** The number of charges on a page. */
  readonly recordsCount: number
  /** The allowed lengths of a charge's number. If empty, only the mask limits it. */
  readonly uinLength: readonly number[]
}

interface Reply {
  readonly result?: boolean
  readonly personDocTypeModelList?: readonly unknown[]
  readonly widgetDulModelList?: readonly unknown[]
  readonly configSettingsModel?: { readonly countRecords?: number; readonly uinLength?: readonly number[] }
}

const { fetching, fetched, fetchError, needsFetch } = fetchStatusWrappers
const settingsPath = 'v1/eggCharges/settings'

const { load, saveSuccess } = declareSlice('GISGMPConfigurations', 'GISGMP.CONFIGURATIONS_', {
  load: {
    // The old data stays in place during a repeated read.
    request: ({ data }) => fetching(data),
    success: (_, { result, personDocTypeModelList = [], widgetDulModelList = [], configSettingsModel = {} }: Reply) => {
      // The request can succeed while its reply refuses. Only an explicit false is a refusal; a
      // reply without result is accepted.
      if (result === false) return fetchError(usualSearchSettings, undefined)
      // The defaults replace undefined alone: an absent countRecords gives the usual page size,
      // while 0 is kept, and the list of charges then shows its empty notice.
      const { countRecords: recordsCount = usualSearchSettings.recordsCount, uinLength = [] } = configSettingsModel
      return fetched({
        clientDocValues: personDocTypeModelList,
        savedParameters: widgetDulModelList,
        recordsCount,
        uinLength,
      })
    },
    failure: (_, error) => fetchError(usualSearchSettings, error),
  },
  saveSuccess: (settings, savedParameters: readonly unknown[]) => ({
    ...settings,
    data: { ...settings.data, savedParameters },
  }),
})

export const gisGmpSettingsActions = {
  /** Reads the settings once in a session, or again after a failure. */
  load: () => load({ url: settingsPath, shouldCall: () => needsFetch(getState().GISGMPConfigurations) }),

  async save(widgetList: readonly unknown[]) {
    // Taken before the request and asked again after it. If the customer has changed in between,
    // the reply is neither stored nor announced to the new one.
    const isSameCustomer = sameCustomer()
    // replyTo turns a failed request into a refusal, so no catch is needed here.
    const reply = await replyTo(apiClient.put(settingsPath, { data: { widgetList } }))
    if (!isSameCustomer()) return
    const isSaved = reply.result !== false
    if (isSaved) saveSuccess(widgetList)
    const usual = localize(`charges/requestForm/message/action/save/${isSaved ? 'success' : 'fail'}/text`)
    // The server's own messages are shown only for a refusal. An empty list of them falls back to
    // the usual text.
    const text = !isSaved && reply.messages?.length ? reply.messages : usual
    void popupService.showAlert({ title: localize('charges/requestForm/message/action/save/header'), text })
  },
}
