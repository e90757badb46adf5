/*
 * Works out from the configuration, the user's services and the sign-in whether a chat is offered,
 * and by which service. Both service getters go through `offers`, which compares their name with
 * the single `switchChatPlatform`, so at most one of them is true. The answers belong to the state
 * given to the constructor; a later state needs a new `ChatConfig`.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'

declare module '@/core/data/configs' {
  interface Configs {
    readonly chat?: {
      /** "WebIM" or "LiveTex". */
      readonly switchChatPlatform?: string
      readonly availableWithoutAuthorization?: boolean
      /** Passed to the widget unchanged. */
      readonly webIM?: { readonly accountName?: string; readonly location?: string; readonly domain?: string }
      readonly liveTex?: { readonly id?: string | number; readonly widgetUrl?: string }
      /** For the LiveTex SDK, like the next two. */
      readonly serviceUrl?: string
      readonly sdkKey?: string
      readonly applicationId?: string
    }
  }
}

/** Which outside service runs the chat, and whether the current visitor may use it. */
export class ChatConfig {
  constructor(private readonly state: RootState = getState()) {}

  get chatConfig() {
    return selectData(dataIds.CONFIGS)(this.state).chat ?? {}
  }

  get isAvaliableWebIM() {
    return this.offers('WebIM', this.chatConfig.webIM, 'chatWebIM')
  }

  get isAvaliableLiveTex() {
    return this.offers('LiveTex', this.chatConfig.liveTex, 'chat')
  }

  get isAvaliableChat() {
    return this.isAvaliableWebIM || this.isAvaliableLiveTex
  }

  private offers(name: string, settings: object | undefined, userService: string): boolean {
    const { switchChatPlatform, availableWithoutAuthorization } = this.chatConfig
    // The chosen service needs its settings as well, though an empty object is enough.
    if (switchChatPlatform !== name || !settings) return false
    const services = selectData(dataIds.USER_SERVICES)(this.state)
    // A signed-in user needs the flag of this service, a visitor the general one. Only a real
    // `true` counts, so an absent flag gives false.
    return (this.state.app.userIsAuthorized ? services[userService] : availableWithoutAuthorization) === true
  }
}

export const isChatAvailable = (state: RootState) => new ChatConfig(state).isAvaliableChat
