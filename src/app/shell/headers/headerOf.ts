import type { HeaderConfig, ShownRoute } from '@/navigation/types'
import { headerBlockOf } from './headerBlocks'

export const searchBlock = 'mainPageSearchBlock'

/** The header that the route table gives, or the usual one with the page's title. */
export const headerOf = ({ headerConfig, title }: ShownRoute): HeaderConfig =>
  headerConfig ?? (title ? { middleComponent: { baseComponent: 'mobilePageHeader', props: { title } } } : {})

/** Whether the frame shows the page's title, so that the page needn't. */
export function isTitled(route: ShownRoute): boolean {
  const { middleComponent, lowComponent } = headerOf(route)
  return [middleComponent, lowComponent].some(slot => slot?.props?.title && headerBlockOf(slot))
}
