/*
 * Checks the steps slice through the real store, then the row that the indicator draws for given
 * counts and positions. The first test walks one flow in order, so each expectation depends on the
 * calls before it.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { StepsIndicator } from './StepsIndicator'
import { stepsActions } from './stepsSlice'

test('a flow goes forward through its steps, and back out of them by the header’s arrow', () => {
  const now = () => [getState().steps.activeStep, getState().steps.useInheader]
  // An empty list starts no flow and leaves the state as it was.
  stepsActions.initSteps([])
  expect(now()).toEqual([null, false])
  stepsActions.initSteps(['selectType', 'selectSource'])
  expect(now()).toEqual(['selectType', false])
  stepsActions.setNextStep()
  expect(now()).toEqual(['selectSource', true])
  // On the last step there is nowhere further to go.
  stepsActions.setNextStep()
  expect(now()).toEqual(['selectSource', true])
  stepsActions.setPrevStep()
  expect(now()).toEqual(['selectType', false])
  // Going back from the first step ends the flow.
  stepsActions.setPrevStep()
  expect(getState().steps).toEqual({ steps: null, activeStep: null, useInheader: false })
})

// The columns are the count, the current step from 0, the window and the expected row; a single
// step draws no buttons.
test.each([
  [5, 0, 3, '1 2 … 5'],
  [5, 2, 3, '1 … 3 … 5'],
  [5, 4, 3, '1 … 4 5'],
  [3, 1, 3, '1 2 3'],
  [4, 1, 3, '1 2 … 4'],
  [7, 3, 5, '1 2 3 4 5 6 7'],
  [1, 0, 3, ''],
])('of %i steps at step %i with a window of %i it shows "%s"', (countSteps, step, maxCountSteps, row) => {
  const onClickStep = vi.fn()
  render(
    <Provider store={appStore}>
      <StepsIndicator countSteps={countSteps} step={step} maxCountSteps={maxCountSteps} onClickStep={onClickStep} />
    </Provider>,
  )
  const items = screen.queryAllByRole('button')
  expect(items.map(item => item.textContent?.match(/\d+|…/)?.[0]).join(' ')).toBe(row)
  for (const item of items) fireEvent.click(item)
  // Clicks on disabled buttons don't reach the handler, so only earlier steps may be reported.
  expect(onClickStep.mock.calls.every(([clicked]) => clicked < step)).toBe(true)
})
