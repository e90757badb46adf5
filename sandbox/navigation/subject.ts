/*
 * Registers the short-link route as the navigation part of the sandbox.
 */
import type { Subject } from '../subject'
import { deepLinkRoutes } from './deepLinks'

export const navigation: Subject = {
  routes: [deepLinkRoutes],
}
