/*
 * Describes sign-in to the sandbox's bank: its routes, the paths open without a customer, three
 * demo customers and the settings shown to the client. createBank copies the customers and gives
 * them their shared password, while the user function is evaluated against the live bank. The
 * customers differ in what follows the password: nothing more, a code, or a forced change of
 * credentials.
 */
import type { Subject } from '../subject'
import { accessOf, accessRoutes } from './access'
import { captchaRoutes } from './captcha'
import { credentialRoutes } from './changeCredentials'
import { deviceRoutes } from './deviceRoutes'
import { credentialPolicy } from './policy'
import { sessionRoutes } from './sessions'
import { signInRoutes } from './signIn'

export const auth: Subject = {
  routes: [sessionRoutes, signInRoutes, captchaRoutes, deviceRoutes, credentialRoutes, accessRoutes],
  publicPaths: ['ALL /v1/auth/*', 'DELETE /v1/users/touchId'],
  customers: [
    { id: '1001', login: 'anna', firstName: 'Анна', middleName: 'Сергеевна', lastName: 'Смирнова', signInSteps: [] },
    {
      id: '1002',
      login: 'pavel',
      firstName: 'Павел',
      middleName: 'Ильич',
      lastName: 'Орлов',
      signInSteps: ['code'],
      signReqAtChangeAuthData: true,
    },
    {
      id: '1028',
      login: 'igor',
      firstName: 'Игорь',
      middleName: 'Андреевич',
      lastName: 'Лебедев',
      signInSteps: [],
      mustChangeAuthData: true,
    },
  ],
  // Optional flags of a customer become plain false when missing. The shared policy is spread
  // first, so the fields after it win. The session times are read from the bank at each call: 15
  // minutes give a warning value of 12.
  user: (customer, bank) => ({
    mustChangeAuthData: customer.mustChangeAuthData === true,
    twoPhaseAuth: customer.signInSteps.includes('code'),
    mobileAccessBlocked: accessOf(bank, customer).mobileAccessBlocked,
    actions: { canGetOneTimePasswordByPush: true },
    userProfileInfo: {
      ...credentialPolicy,
      signReqAtChangeAuthData: customer.signReqAtChangeAuthData === true,
      sessionExpirationTime: bank.sessionMinutes,
      sessionExpirationTimeBeforeTimer: bank.sessionMinutes * 0.8,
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
