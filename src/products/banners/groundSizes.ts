/**
 * Holds, by ground code, the modifier and the fixed size of each banner ground. The phone grounds
 * and icRegistrationBottom have no size.
 */
interface BannerGround {
  /**
   * Can't be derived from the code: icPaymentsRight has "ic-payments-right-img".
   */
  readonly modifier: string
  /** In pixels; a ground without a size takes the available width. */
  readonly width?: number
  /**
   * Given together with the width or not at all, in each entry below.
   */
  readonly height?: number
}

/** By the codes of `bannerAreaCodes`. */
export const groundSizes: Readonly<Record<string, BannerGround>> = {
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
