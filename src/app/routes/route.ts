import type { TextKey } from '@/i18n/dictionary'
import type { Gate, HeaderConfig, HeaderSlot, PageLoader, RouteDefinition } from '@/navigation/types'

/**
 * One row of the table: the path, the title, who may open the page, and its code. The type `Address` is made from these
 * rows, so a gate has to be declared as `const …: Gate` and the code as `const …: PageLoader`; otherwise the types
 * refer to themselves.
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

/** The list of templates. Both the services and the transfers have it. */
export const templates: PageLoader = () =>
  import('@/payments/templatesList/TemplatesPage').then(module => module.TemplatesPage)

/** A phone's standard header: an arrow back and the title. */
export const pageHeader = (
  title: TextKey,
  backRoute?: string | null,
  more: Omit<NonNullable<HeaderSlot['props']>, 'title' | 'backRoute'> = {},
): HeaderConfig => ({
  middleComponent: { baseComponent: 'mobilePageHeader', props: { title, backRoute, ...more } },
  headerBottomRadius: true,
  stickedOnInitial: true,
})

/** A header with the search, and a block of the page below it. */
export const searchHeader = (lowComponent: HeaderSlot): HeaderConfig => ({
  middleComponent: { baseComponent: 'mainPageSearchBlock' },
  lowComponent,
  boundry: 'mid',
})

/** For an entry without a page: calls the function that the menu passes. */
export const runCallback = (callback?: () => void) => callback?.()
