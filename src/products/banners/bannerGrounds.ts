/** The places for banners, by the server's codes. */
export const bannerAreaCodes = {
  IC_AUTH_TOP: 'icAuthTop',
  IC_AUTH_MIDDLE: 'icAuthMiddle',
  IC_AUTH_BOTTOM: 'icAuthBottom',
  IC_ALL_MIDDLE: 'icAllMiddle',
  IC_MAIN_LEFT: 'icMainLeft',
  IC_MENU_LEFT: 'icMenuLeft',
  IC_PAYMENTS_RIGHT: 'icPaymentsRight',
  IC_NEWS_RIGHT: 'icNewsRight',
  IC_REGISTRATION_BOTTOM: 'icRegistrationBottom',
  MOB_AUTH: 'mobAuth',
  MOB_MAIN: 'mobMain',
  MOB_MENU: 'mobMenu',
  MOB_REGISTRATION_BOTTOM: 'mobRegistrationBottom',
} as const

/**
 * Goes by the lower-case prefix, not by the table: "mobMain" is true, "icMainLeft" false.
 * publishedBanners compares the answer with the width, so a phone ground's code must begin with
 * "mob".
 */
export const isPhoneGround = (code: string): boolean => code.startsWith('mob')
