import type { PageLoader } from '@/navigation/types'

type Name =
  | 'changePassword'
  | 'changeLogin'
  | 'twoPhases'
  | 'accessControl'
  | 'screenshots'
  | 'pushCodes'
  | 'pin'
  | 'newPin'
  | 'biometry'

/** The pages on which the customer changes how they sign in. */
export const signInSettings: Readonly<Record<Name, PageLoader>> = {
  changePassword: () => import('@/auth/credentials/ChangePasswordPage').then(module => module.ChangePasswordPage),
  changeLogin: () => import('@/auth/credentials/ChangeLoginPage').then(module => module.ChangeLoginPage),
  twoPhases: () => import('@/auth/access/TwoPhaseAuthorizationPage').then(module => module.TwoPhaseAuthorizationPage),
  accessControl: () => import('@/auth/access/AccessControlPage').then(module => module.AccessControlPage),
  screenshots: () => import('@/auth/access/ScreenshotControlPage').then(module => module.ScreenshotControlPage),
  pushCodes: () => import('@/auth/access/PushCodesPage').then(module => module.PushCodesPage),
  pin: () => import('@/auth/pin/PinManagePage').then(module => module.PinManagePage),
  newPin: () => import('@/auth/pin/PinSetupPage').then(module => module.PinSetupPage),
  biometry: () => import('@/auth/biometric/BiometricPage').then(module => module.BiometricPage),
}
