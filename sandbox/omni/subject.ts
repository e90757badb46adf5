/*
 * Describes the omni subject as plain data: the routes it serves and the settings under its name.
 */
import type { Subject } from '../subject'
import { crossChannelRoutes } from './crossChannel'

export const omni: Subject = {
  routes: [crossChannelRoutes],
  configs: {
    omni: {
      useServerSentEvents: true,
      dataSynchronizationInterval: 2,
      dataSynchronizationType: ['STORECHANGE'],
      syncSessionType: 'ABORT',
    },
  },
}
