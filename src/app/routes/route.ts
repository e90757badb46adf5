import type { TextKey } from '@/i18n/dictionary'
import type { Gate, HeaderConfig, HeaderSlot, PageLoader, RouteDefinition } from '@/navigation/types'

/**
 * One row of the table: the path, the title, who may open the page, and its code. `Address` is made of
 * these rows: declare a gate as `const …: Gate` and the code as `const …: PageLoader`, or the types go round in a circle.
 */
export const route = <const Path extends string>(
  path: Path,
  title: TextKey | '',
  isEnabled: Gate,
  component?: PageLoader,
  more: Omit<RouteDefinition, 'path' | 'title' | 'isEnabled' | 'component'> = {},
): RouteDefinition & { readonly path: Path } => ({
  path,
  title: title || undefined,
  isEnabled,
  component,
  ...more,
})

/** The kept payments; services and transfers both list them. */
export const templates: PageLoader = () =>
  import('@/payments/templatesList/TemplatesPage').then(module => module.TemplatesPage)

/** A phone's usual header: an arrow back and the title. */
export const pageHeader = (
  title: TextKey,
  backRoute?: string | null,
  more: Omit<NonNullable<HeaderSlot['props']>, 'title' | 'backRoute'> = {},
): HeaderConfig => ({
  middleComponent: { baseComponent: 'mobilePageHeader', props: { title, backRoute, ...more } },
  headerBottomRadius: true,
  stickedOnInitial: true,
})

/** A header with the search, and below it what the page is about. */
export const searchHeader = (lowComponent: HeaderSlot): HeaderConfig => ({
  middleComponent: { baseComponent: 'mainPageSearchBlock' },
  lowComponent,
  boundry: 'mid',
})

/** An entry that menus show and answer themselves. */
export const runCallback = (callback?: () => void) => callback?.()
