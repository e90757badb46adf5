import { AppLoader } from './appLoader'

/** Holds the page under the loader until the work has ended, one way or the other. */
export function whileLoading<Result>(work: Promise<Result>): Promise<Result> {
  AppLoader.showPageLoader()
  return work.finally(() => void AppLoader.hidePageLoader())
}
