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

interface BannerGround {
  readonly modifier: string
  /** In pixels; a ground without a size takes the available width. */
  readonly width?: number
  readonly height?: number
}

export const bannerGrounds: Readonly<Record<string, BannerGround>> = {
  icAuthTop: { modifier: 'ic-auth-top', width: 728, height: 90 },
  icAuthMiddle: { modifier: 'ic-auth-middle', width: 728, height: 90 },
  icAuthBottom: { modifier: 'ic-auth-bottom', width: 186, height: 141 },
  icAllMiddle: { modifier: 'ic-all-middle', width: 728, height: 90 },
  icMainLeft: { modifier: 'ic-main-left', width: 336, height: 280 },
  icMenuLeft: { modifier: 'ic-menu-left', width: 190, height: 180 },
  icPaymentsRight: { modifier: 'ic-payments-right-img', width: 539, height: 127 },
  icNewsRight: { modifier: 'ic-news-right', width: 539, height: 127 },
  icRegistrationBottom: { modifier: 'ic-registration-bottom' },
  mobAuth: { modifier: 'mob-auth' },
  mobMain: { modifier: 'mob-main' },
  mobMenu: { modifier: 'mob-menu' },
  mobRegistrationBottom: { modifier: 'mob-registration-bottom' },
}

export const isPhoneGround = (code: string): boolean => code.startsWith('mob')
