import type { ComponentType } from 'react'
import type { DataId } from '@/core/data/dataIds'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'

/** The frame around a page. Without a type it is the usual one with headers and menus. */
export const routeTypes = {
  LOGIN: 'LOGIN',
  EMPTY: 'EMPTY',
  APP_COMPONENTS: 'APP_COMPONENTS',
  LEFT_MENU: 'LEFT_MENU',
} as const

export type RouteType = (typeof routeTypes)[keyof typeof routeTypes]

/** Style classes of the outermost element, for kinds of pages. */
export const pageLayoutKinds = {
  PAYMENTS: 'ryx-page-payments',
  PAYMENTS_MOBILE: 'ryx-page-payments-mobile',
  NO_HEADER: 'no-header',
  LOGIN_PAGE: 'login-page',
  SCROLLABLE_CONTENT: 'scrollable-content',
} as const

export type Gate = (state: RootState) => boolean

export interface PageProps {
  readonly route: ShownRoute
}

/** Fetches a page's code. */
export type PageLoader = () => Promise<ComponentType<PageProps>>

/** The blocks of a phone's header. */
export type HeaderBlockName =
  | 'mobilePageHeader'
  | 'mainPageSearchBlock'
  | 'headerPaymentsBlock'
  | 'bankServicesListMobileHeader'
  | 'operationsMainHeader'
  | 'mobileCardsHeader'
  | 'accountsMobileSlider'
  | 'depositsMobileSlider'
  | 'creditsMobileSlider'
  | 'analyticsHeader'

export interface HeaderSlot {
  readonly baseComponent?: HeaderBlockName
  readonly props?: {
    /** The text may have line breaks. */
    readonly title?: TextKey
    /** Where "back" leads if there is no page before. Not an `Address`, since that type is made of the route table. The table's test checks it. */
    readonly backRoute?: string | null
    readonly template?: 'sbp'
  }
  /** The style class of the lower block. */
  readonly className?: string
}

/** A phone's header over one page. */
export interface HeaderConfig {
  readonly middleComponent?: HeaderSlot
  readonly lowComponent?: HeaderSlot
  /** How far the header folds when the content is pulled up: its lower block, all but its edge, or all of it. */
  readonly boundry?: 'mid' | 'top' | 'full'
  readonly headerBottomRadius?: boolean
  /** The header stays, and the content scrolls under it from the start. */
  readonly stickedOnInitial?: boolean
}

/** The part of a route that is kept in the state tree, for the router and the menus. */
export interface MenuRoute {
  /** Without a leading slash. Parts that begin with ":" match any text. */
  readonly path: string
  /** The address that menus open, and the key of the route's `RouteConfig`. */
  readonly link: string
  readonly type?: RouteType
  /** The top page of the section that the page belongs to. */
  readonly parent?: MenuRoute
  /** The link of the main menu's entry that is active on this page, if that is not the top of its section. */
  readonly menuLink?: string
  /** The route has no page of its own and redirects to this path. */
  readonly pathRedirect?: string
  readonly pageClass?: string
  /** Another page class that depends on the query of the address. */
  readonly getPageClass?: (search: string) => string | undefined
  readonly headerConfig?: HeaderConfig
  /** Open to everybody, also before the sign-in. */
  readonly noAuth?: boolean
  readonly isLogin?: boolean
  /** Its gate asks for this data, which arrives after the customer's first page. */
  readonly awaits?: DataId
  readonly isMain?: boolean
  /** Has a page, but is shown in no menu. */
  readonly hidden?: boolean
  /** Its name in menus, if that depends on the device. */
  readonly label?: TextKey
  /** The name under which the search finds the route. */
  readonly search?: TextKey
  /** Menus call it instead of following the link. `callback` changes the menu itself, such as to close it. */
  readonly onClick?: (callback?: () => void) => void
  readonly cmpProps?: Readonly<Record<string, unknown>>
}

/** The part of a route that is the same for all customers, by link. */
export interface RouteConfig {
  readonly title?: TextKey
  /** Shown in left menus instead of the title. */
  readonly subMenuTitle?: TextKey
  readonly subMenuHeader?: TextKey
  readonly icon?: string
  readonly component?: PageLoader
}

export type ShownRoute = MenuRoute & RouteConfig

/** One row of the route table. */
export interface RouteDefinition
  extends Omit<MenuRoute, 'link' | 'parent' | 'label'>,
    Omit<RouteConfig, 'subMenuHeader'>,
    Partial<Pick<MenuRoute, 'link'>> {
  readonly isEnabled?: Gate
  readonly getLabel?: (state: RootState) => TextKey
  /** Further paths that open the same page. */
  readonly aliases?: readonly string[]
}

export interface RouteSection {
  readonly subMenuHeader?: TextKey
  readonly root: RouteDefinition
  /** In the order of the menus; the root may be one of them. */
  readonly children?: readonly RouteDefinition[]
  /** The page that the root redirects to, if the customer may open it. */
  readonly childrenDefault?: RouteDefinition
}
