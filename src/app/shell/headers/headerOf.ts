import type { HeaderConfig, ShownRoute } from '@/navigation/types'

export const searchBlock = 'mainPageSearchBlock'

/** The header from the route table, or the standard one with the page's title. */
export const headerOf = ({ headerConfig, title }: ShownRoute): HeaderConfig =>
  headerConfig ?? (title ? { middleComponent: { baseComponent: 'mobilePageHeader', props: { title } } } : {})
