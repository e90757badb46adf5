import { AppLoader } from './appLoader'

/** Shows the page loader until the work has succeeded or failed. */
export function whileLoading<Result>(work: Promise<Result>): Promise<Result> {
  AppLoader.showPageLoader()
  return work.finally(() => void AppLoader.hidePageLoader())
}
