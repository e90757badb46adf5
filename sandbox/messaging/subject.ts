/*
 * Joins the messaging modules into one Subject: their routes, the demo customer Boris, the data
 * that Anna and Boris start with, and the settings. The CHAT environment variable chooses between
 * the two chat platforms regardless of letter case, and WebIM is used when it is unset or unknown.
 */
import type { Subject } from '../subject'
import { chatPictureRoutes, chatRoutes } from './chatRoutes'
import { addDemoLog, deliveryRoutes, pushServiceRoutes } from './deliveries'
import { addAnnasLetters, addBorissLetters } from './demoLetters'
import { letterRoutes, printedLetters } from './letters'
import { addMandatoryNews, newsRoutes, printedNews } from './news'
import { addDemoNotifications, notificationRoutes } from './notifications'
import { pushRegistrationRoutes } from './pushRegistrations'

const boris = {
  id: '1030',
  login: 'boris',
  firstName: 'Борис',
  middleName: 'Ильич',
  lastName: 'Громов',
  signInSteps: [],
}

const invalidIDNotification = 'Срок действия вашего паспорта истек. Напишите нам, чтобы обновить данные'

/**
 * The public paths cover routes that work without a customer: newsFor accepts undefined, and a
 * code is found by its token alone.
 */
export const messaging: Subject = {
  routes: [notificationRoutes, pushRegistrationRoutes, deliveryRoutes, letterRoutes, newsRoutes, chatRoutes],
  files: [printedLetters, printedNews],
  partners: [pushServiceRoutes, chatPictureRoutes],
  publicPaths: ['ALL /v1/news/*', 'GET /v1/pushNotifications/oneTimePassword/*'],
  customers: [boris],
  // Spreading false adds nothing, so only Boris gets addInfo. Its notice tells the same story as
  // his letter 723.
  user: ({ id }) => ({ isClient: true, ...(id === boris.id && { addInfo: { invalidIDNotification } }) }),
  demo: {
    anna(bank, customer) {
      // The order is free, as each function fills stores of its own. But addDemoLog appends, so a
      // second run would double the log.
      for (const add of [addDemoNotifications, addAnnasLetters, addDemoLog]) add(bank, customer)
    },
    boris(bank, customer) {
      for (const add of [addBorissLetters, addMandatoryNews]) add(bank, customer)
    },
  },
  configs: {
    mailInfo: { countList: 4, countListMustRead: 3, attachSettings: { count: 3 } },
    newsInfo: { countOnPage: 5, countAtLogin: 3 },
    notification: { pushCount: 3 },
    chat: {
      switchChatPlatform: process.env.CHAT?.toLowerCase() === 'livetex' ? 'LiveTex' : 'WebIM',
      availableWithoutAuthorization: true,
      webIM: { accountName: 'tarvikbank', location: 'default', domain: '/webim' },
      liveTex: { id: 1, widgetUrl: '/livetex/widget.js' },
      serviceUrl: 'https://livetex.example/',
      sdkKey: 'demo',
      applicationId: '1',
    },
  },
  userServices: [
    'notificationLogService',
    'pushNotifications',
    'msgFromBnkService',
    'msgInBnkService',
    'NS01Desc',
    'chat',
    'chatWebIM',
  ],
}
