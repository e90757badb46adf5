// What the sign-in page shows around and over its form. It arrives while the loader is still there.

export { CaptchaBlock } from '../captcha/CaptchaBlock'
export { BankLinks } from './BankLinks'

export const loadEntryWindow = () => import('../enrolment/EntryWindow').then(module => module.EntryWindow)

export const loadPinScreen = () => import('../pin/PinScreen').then(module => module.PinScreen)

export const loadPhoneDialog = () =>
  import('../identification/NotClientPhoneDialog').then(module => module.NotClientPhoneDialog)
