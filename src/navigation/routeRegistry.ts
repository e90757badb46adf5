import type { RootState } from '@/core/store/state'
import { type MenuRoute, type RouteConfig, type RouteDefinition, type RouteSection, routeTypes } from './types'

/** The place of a route in the table. */
interface Place {
  readonly parent?: RouteDefinition
  /** The section that has this route as its root. */
  readonly section?: RouteSection
}

const linkOf = ({ path, link }: RouteDefinition): string => link ?? `/${path}`

/** A gate that throws, such as on unexpected data of the bank, only closes its own page. */
function isOpen(gate: (state: RootState) => unknown, state: RootState): boolean {
  try {
    return gate(state) === true
  } catch (error) {
    console.error(error)
    return false
  }
}

const isEnabled = ({ noAuth, isEnabled: gate }: RouteDefinition, state: RootState): boolean =>
  (state.app.userIsAuthorized === true || noAuth === true) && (!gate || isOpen(gate, state))

/** Turns a table of routes into those that the customer can use now. */
export function createRouteRegistry() {
  /** In the order in which the routes were first registered. */
  const places = new Map<RouteDefinition, Place>()
  const routeConfigs: Record<string, RouteConfig> = {}

  function add(route: RouteDefinition, section?: RouteSection) {
    const place = places.get(route)
    const isRoot = section?.root === route
    places.set(route, {
      parent: isRoot ? place?.parent : (section?.root ?? place?.parent),
      section: isRoot ? section : place?.section,
    })
    const link = linkOf(route)
    if (link in routeConfigs) return
    const { title, subMenuTitle, icon, component } = route
    routeConfigs[link] = { title, subMenuTitle, subMenuHeader: section?.subMenuHeader, icon, component }
    for (const path of route.aliases ?? []) add({ ...route, path, aliases: [] }, section)
  }

  const hasPage = (route: RouteDefinition) =>
    !route.path.includes(':') && routeConfigs[linkOf(route)]?.component !== undefined

  /** The top of a section leads to its first page, unless it is that page. */
  function redirectOf(route: RouteDefinition, state: RootState): string | undefined {
    const { parent, section } = places.get(route) ?? {}
    if (parent || !section?.children) return route.pathRedirect
    const usable = section.children.filter(child => isEnabled(child, state))
    const first = usable.find(child => child === section.childrenDefault) ?? usable[0]
    const target = first && hasPage(first) ? first : usable.find(child => !child.hidden && hasPage(child))
    return target && target !== route ? target.path : route.pathRedirect
  }

  function build(routes: readonly RouteDefinition[], state: RootState): readonly MenuRoute[] {
    const built = new Map<RouteDefinition, MenuRoute>()
    const buildOne = (route: RouteDefinition): MenuRoute => {
      const known = built.get(route)
      if (known) return known
      const { title, subMenuTitle, icon, component, isEnabled, getLabel, aliases, ...shown } = route
      const { parent, section } = places.get(route) ?? {}
      const menuRoute: MenuRoute = {
        ...shown,
        ...(getLabel && { label: getLabel(state) }),
        link: linkOf(route),
        type: parent || section ? routeTypes.LEFT_MENU : route.type,
        parent: parent && buildOne(parent),
        pathRedirect: redirectOf(route, state),
      }
      built.set(route, menuRoute)
      return menuRoute
    }
    return routes.map(buildOne)
  }

  return {
    /** Titles, icons and pages by link. Menus and the router merge them into their `MenuRoute`. */
    routeConfigs: routeConfigs as Readonly<Record<string, RouteConfig>>,

    register(entries: readonly (RouteDefinition | RouteSection)[]) {
      for (const entry of entries) {
        if (!('root' in entry)) {
          add(entry)
          continue
        }
        add(entry.root, entry)
        for (const child of entry.children ?? []) if (child !== entry.root) add(child, entry)
      }
    },

    /** The routes that the customer can use now. */
    getRoutes(state: RootState): readonly MenuRoute[] {
      const usable = [...places].filter(
        ([route, { parent, section }]) =>
          isEnabled(route, state) &&
          (!parent || isEnabled(parent, state)) &&
          (!section?.children || section.children.some(child => isEnabled(child, state))),
      )
      return build(
        usable.map(([route]) => route),
        state,
      )
    },

    getAllRoutes: (state: RootState): readonly MenuRoute[] => build([...places.keys()], state),
  }
}

/** The client's pages. `app` fills it at the start. */
export const routeRegistry = createRouteRegistry()
