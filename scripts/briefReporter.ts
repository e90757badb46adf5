import { MinimalReporter, type TestCase } from 'vitest/node'

/** Prints what has failed with what it logged, what passed only when it was tried again, and the closing summary. */
export default class BriefReporter extends MinimalReporter {
  override onTestCaseResult(test: TestCase) {
    super.onTestCaseResult(test)
    if (!test.diagnostic()?.flaky) return
    const reasons = test.result().errors?.map(({ message }) => message.split('\n')[0])
    this.log(
      `Passed only at the second try: ${test.module.relativeModuleId} > ${test.fullName}\n  ${reasons?.join('\n  ')}`,
    )
  }
}
