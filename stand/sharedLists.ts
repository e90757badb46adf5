import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import type { Routes } from './subject'

/** Shared data that no subject of the stand fills yet: empty, but there. */
export function sharedListRoutes(routes: Routes) {
  const paths = new Set(Object.values(dataTypeRegistry).map(({ url }) => `/${url.replace(/^\/|\?.*$/g, '')}`))
  for (const path of paths) routes.get(path, context => context.json({ result: true, list: [] }))
}
