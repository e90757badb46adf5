import { LoginPage } from '@/auth/login/LoginPage'
import { type PageLoader, pageLayoutKinds, type RouteDefinition, routeTypes } from '@/navigation/types'

const { LOGIN_PAGE, NO_HEADER, PAYMENTS } = pageLayoutKinds

export const loginPage: PageLoader = async () => LoginPage

/** The only row of the table that is loaded at the start, together with its page: most customers see it first. */
export const signInRoute = {
  path: '',
  title: 'login/enter',
  component: loginPage,
  noAuth: true,
  isLogin: true,
  type: routeTypes.LOGIN,
  icon: 'login-custom',
  pageClass: `${NO_HEADER} ${LOGIN_PAGE} ${PAYMENTS}`,
  // The addresses to which a remote identification returns: with its result, from the state's service, and from the
  // biometric check.
  aliases: ['trustgate', 'trustgate/esia-auth', 'trustgate/ebs-verify'],
} as const satisfies RouteDefinition
