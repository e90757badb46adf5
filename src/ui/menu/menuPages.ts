/*
 * Drops hidden routes, spreads each one's settings from the route registry over it, and picks an
 * entry's text.
 */
import { routeRegistry } from '@/navigation/routeRegistry'
import type { MarkedRoute } from '@/navigation/routeSelectors'
import type { MenuRoute, RouteConfig } from '@/navigation/types'

export type MenuPage = MenuRoute & RouteConfig & Partial<Pick<MarkedRoute, 'active'>>

/** The routes that a menu lists, each with its title. */
export const menuPagesOf = (routes: readonly MenuRoute[]): readonly MenuPage[] =>
  routes.filter(({ hidden }) => !hidden).map(route => ({ ...route, ...routeRegistry.routeConfigs[route.link] }))

/**
 * `??` passes over null and undefined only, so an empty `label` is still taken.
 */
export const labelOf = ({ label, subMenuTitle, title }: Pick<MenuPage, 'label' | 'subMenuTitle' | 'title'>) =>
  label ?? subMenuTitle ?? title ?? 'app/header'
