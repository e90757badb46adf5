/*
 * Describes sign-in for the stand: its routes, public paths, settings and two demo customers. Anna
 * has no further steps after the password, while Pavel must also confirm with a code, so both
 * courses can be tried.
 */
import type { Subject } from '../subject'
import { captchaRoutes } from './captcha'
import { sessionRoutes } from './sessions'
import { signInRoutes } from './signIn'

export const auth: Subject = {
  routes: [sessionRoutes, signInRoutes, captchaRoutes],
  publicPaths: ['ALL /v1/auth/*'],
  customers: [
    { id: '1001', login: 'anna', firstName: 'Анна', middleName: 'Сергеевна', lastName: 'Смирнова', signInSteps: [] },
    { id: '1002', login: 'pavel', firstName: 'Павел', middleName: 'Ильич', lastName: 'Орлов', signInSteps: ['code'] },
  ],
  // The warning time follows from the session length at four fifths of it: 15 minutes give 12.
  // Changing sessionMinutes moves both values together.
  user: (_, { sessionMinutes }) => ({
    actions: { canGetOneTimePasswordByPush: true },
    userProfileInfo: {
      sessionExpirationTime: sessionMinutes,
      sessionExpirationTimeBeforeTimer: sessionMinutes * 0.8,
      pinAuthOn: true,
      touchIdAuthOn: true,
      canChangeTwoPhaseAuth: true,
    },
  }),
  configs: {
    userConfig: { captchaEnable: true, captchaEnableMobile: true, canBlockMobileClient: true },
    pinInfo: { pinAuthOn: true },
    touchIdInfo: { touchIdAuthOn: true },
  },
  userServices: ['UserPasswordChangeDesc', 'UserLoginChangeDesc', 'MobileChannelAPIDesc'],
}
