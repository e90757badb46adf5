import { apiClient } from '@/core/api/apiClient'
import { ports } from '@/core/ports'
import { type ListReply, needList } from '@/core/store/fetchedStages'
import { onReset } from '@/core/store/reset'
import { device } from '@/platform/device/device'
import { nativePlugins } from '@/platform/device/nativeBridge'

export interface PushRegistration {
  readonly id: string
  readonly deviceId: string
  /** The device gets the confirmation codes. */
  readonly isMaster?: boolean
}

let registrationId: string | undefined
// The next customer on this phone has a registration of their own.
onReset(() => {
  registrationId = undefined
})

const list = () => apiClient.get<ListReply<PushRegistration>>('v1/pushNotifications').then(needList)

/** The registration of this phone for the customer's pushes. */
export const pushRegistration = {
  list,

  /** Whether the app is allowed to show notifications on this phone. */
  async isPermitted(): Promise<boolean> {
    const permission = await nativePlugins()
      .push?.hasPermission?.()
      .catch(() => undefined)
    return permission?.isEnabled === true
  },

  /** Registers this phone. Returns whether the bank has accepted that. */
  async register(): Promise<boolean> {
    const { response } = await apiClient.post<{ readonly id?: string; readonly result?: boolean } | null>(
      'v1/pushNotifications',
      { data: device.getDevicePushInfo(), alwaysResolve: true },
    )
    if (!response?.id || !response.result) return false
    registrationId = response.id
    return true
  },

  /** The id of this phone's registration. Rejects if the bank doesn't know this phone. */
  async needId(): Promise<string> {
    registrationId ??= (await list()).find(({ deviceId }) => deviceId === ports.getDeviceId())?.id
    if (!registrationId) throw new Error('This device is not registered for pushes')
    return registrationId
  },
}
