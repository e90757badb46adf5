import { Hono } from 'hono'
import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import type { StandEnv } from './signIn/sessions'

/** Shared data that no subject of the stand fills yet: empty, but there. */
export function sharedListRoutes() {
  const routes = new Hono<StandEnv>()
  const paths = new Set(Object.values(dataTypeRegistry).map(({ url }) => `/${url.replace(/^\/|\?.*$/g, '')}`))
  for (const path of paths) routes.get(path, context => context.json({ result: true, list: [] }))
  return routes
}
