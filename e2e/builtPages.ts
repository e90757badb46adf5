import { builtinEnvironments } from 'vitest/runtime'

export interface BuiltPage {
  readonly address: string
  readonly isPublic: boolean
}

/** The client's code can't be read without a window, and the sandbox can't run with one. */
async function withWindow<Result>(read: () => Promise<Result>): Promise<Result> {
  const { teardown } = await builtinEnvironments['happy-dom'].setup(globalThis, {})
  try {
    return await read()
  } finally {
    await teardown(globalThis)
  }
}

/** Every page of the route table whose address names no record. */
export const builtPages = (): Promise<readonly BuiltPage[]> =>
  withWindow(async () => {
    const { routeTable } = await import('@/app/routes/table')
    const { developerRoutes } = await import('@/app/routes/start')
    const pages = routeTable
      .flatMap(entry => ('root' in entry ? [entry.root, ...(entry.children ?? [])] : [entry]))
      .filter(route => route.component && !developerRoutes.some(other => other === route))
      .map(({ path, link, noAuth }) => ({ address: link ?? `/${path}`, isPublic: noAuth === true }))
      .filter(({ address }) => !address.includes(':'))
    return [...new Map(pages.map(page => [page.address, page])).values()]
  })
