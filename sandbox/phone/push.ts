import type { PushPlugin } from '@/platform/device/nativeBridge'
import { collectPushes } from './pushes'
import { isOn } from './switches'

export const pushOf = (deviceId: string): PushPlugin => ({
  init: () => ({
    on(event, listener) {
      if (event === 'registration') setTimeout(listener, 30, { registrationId: `push-${deviceId}` })
      if (event === 'notification') collectPushes(`push-${deviceId}`, listener)
    },
  }),
  hasPermission: async () => ({ isEnabled: !isOn('pushRefused') }),
})
