import { expect, test } from 'vitest'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { command, declareSlice, handle } from './slice'
import { dispatch, getState } from './store'

const steps = declareSlice(
  'credits.creditRequest',
  'TEST.',
  {
    goToStep: (_, step: number) => ({ step }),
    restart: () => ({ step: 0 }),
    fetchStep: { success: (_, step: number) => ({ step }) },
  },
  { restart: 'BEGIN_AGAIN' },
)

test('a slice names its actions, and changes nothing but its branch', () => {
  expect([steps.goToStep.type, steps.restart.type, steps.fetchStep.types[1]]).toEqual([
    'TEST.GO_TO_STEP',
    'BEGIN_AGAIN',
    'TEST.FETCH_STEP_SUCCESS',
  ])
  const before = getState()
  steps.goToStep(2)
  expect(getState().credits.creditRequest).toEqual({ step: 2 })
  expect(getState().credits.contractData).toBe(before.credits.contractData)
  expect(getState().cards).toBe(before.cards)
})

/** Never called: it only has to have these compile errors. */
function compileErrors() {
  // @ts-expect-error a wrong payload
  steps.goToStep('2')
  // @ts-expect-error an action that nobody has declared
  handle('credits.creditRequest', steps.goToStpe, state => state)
  // @ts-expect-error a handler that wants another payload
  handle('credits.creditRequest', command<number>('ANY'), (state, _text: string) => state)
  // @ts-expect-error a branch that isn't there
  declareSlice('credits.creditReqest', 'TEST.', { restart: () => ({ step: 0 }) })
  // @ts-expect-error an action sent by hand
  dispatch({ type: 'TEST.GO_TO_STEP', data: '2' })
  // @ts-expect-error a misspelt prefix
  void dispatch({ ryxApiUrl: 'v1/any', stagesConstants: { FETCH_REQUEST: 'ANY' }, stagePrefix: 'FECTH_' })

  const form = declareForm<{ amount: string }>('AnyForm')
  return (
    // @ts-expect-error a misspelt value
    <BoundForm form={form} onSubmit={values => values.amuont}>
      {/* @ts-expect-error a field named by hand */}
      <InputField name="amuont" />
      {/* @ts-expect-error a misspelt field */}
      <InputField name={form.fields.amuont} />
    </BoundForm>
  )
}
void compileErrors

test('a file that was saved and loaded again handles its actions once', () => {
  const load = () => {
    globalThis.loadingFile = { name: 'counter.ts' }
    const counter = declareSlice('credits.creditRequest', 'COUNTER.', { count: ({ step }) => ({ step: step + 1 }) })
    globalThis.loadingFile = undefined
    return counter
  }
  load()
  const counter = load()
  steps.restart()
  counter.count()
  expect(getState().credits.creditRequest).toEqual({ step: 1 })
})
