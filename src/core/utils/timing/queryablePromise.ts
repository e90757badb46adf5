export interface QueryablePromise<Result> extends Promise<Result> {
  isResolved(): boolean
}

/** A promise that can be asked whether it has settled. */
export function queryablePromise<Result>(promise: Promise<Result>): QueryablePromise<Result> {
  let settled = false
  const settle = () => {
    settled = true
  }
  promise.then(settle, settle)
  return Object.assign(promise, { isResolved: () => settled })
}
