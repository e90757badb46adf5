import { type HeaderConfig, routeTypes, type ShownRoute } from '@/navigation/types'

export const searchBlock = 'mainPageSearchBlock'

/** The header that the route table gives, or the usual one with the page's title. */
export const headerOf = ({ headerConfig, title }: ShownRoute): HeaderConfig =>
  headerConfig ?? (title ? { middleComponent: { baseComponent: 'mobilePageHeader', props: { title } } } : {})

/** Whether the frame shows the page's title, so that the page needn't. */
export const isTitled = (route: ShownRoute): boolean =>
  (route.type === undefined || route.type === routeTypes.LEFT_MENU) &&
  headerOf(route).middleComponent?.props?.title !== undefined
