import type { ComponentType } from 'react'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'

/** What stands around a page; without a type the usual frame of headers and menus. */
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

/** The blocks of which a phone's header is made. */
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
    /** Its text may break the line. */
    readonly title?: TextKey
    /** The table can't name its own addresses by type; its test looks them up. */
    readonly backRoute?: string | null
    readonly template?: 'sbp'
    readonly hasBackParams?: boolean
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

/** What the router and the menus need of a route at every moment; it lives in the state tree. */
export interface MenuRoute {
  /** Without a leading slash; parts that begin with ":" stand for any text. */
  readonly path: string
  /** Where menus lead to, and the key of the route's `RouteConfig`. */
  readonly link: string
  readonly type?: RouteType
  /** The top page of the section that the page belongs to. */
  readonly parent?: MenuRoute
  /** The link of the main menu's entry that the page lights, where that is not the top of its section. */
  readonly menuLink?: string
  /** The route has no page of its own and leads on to this path. */
  readonly pathRedirect?: string
  readonly pageClass?: string
  /** Another one, where the query of the address asks for it. */
  readonly getPageClass?: (search: string) => string | undefined
  readonly headerConfig?: HeaderConfig
  /** Open to everybody, also before the sign-in. */
  readonly noAuth?: boolean
  readonly isLogin?: boolean
  readonly isMain?: boolean
  /** Has a page, but stands in no menu. */
  readonly hidden?: boolean
  /** Its name in menus, where that depends on the device. */
  readonly label?: TextKey
  /** The name under which the search finds the route. */
  readonly search?: TextKey
  /** Menus run it instead of following the link. They may hand over what is to happen in the menu itself. */
  readonly onClick?: (callback?: () => void) => void
  readonly cmpProps?: Readonly<Record<string, unknown>>
}

/** What is told once of every link. */
export interface RouteConfig {
  readonly title?: TextKey
  /** Stands in left menus instead of the title. */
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
  /** Where the root leads when the customer may go there. */
  readonly childrenDefault?: RouteDefinition
}
