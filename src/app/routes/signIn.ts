import { LoginPage } from '@/auth/login/LoginPage'
import { type PageLoader, pageLayoutKinds, type RouteDefinition, routeTypes } from '@/navigation/types'

const { LOGIN_PAGE, NO_HEADER, PAYMENTS } = pageLayoutKinds

export const loginPage: PageLoader = async () => LoginPage

/** The one row of the table that comes with the start, and its page with it: most customers see it first. */
export const signInRoute = {
  path: '',
  title: 'login/enter',
  component: loginPage,
  noAuth: true,
  isLogin: true,
  type: routeTypes.LOGIN,
  icon: 'login-custom',
  pageClass: `${NO_HEADER} ${LOGIN_PAGE} ${PAYMENTS}`,
  // Where a remote identification returns to: with its result, from the state's service, from the biometric check.
  aliases: ['trustgate', 'trustgate/esia-auth', 'trustgate/ebs-verify'],
} as const satisfies RouteDefinition
