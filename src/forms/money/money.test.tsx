/*
 * Checks money fields and sliders from the outside: fields are rendered, worked with keys, clicks
 * or touches, and then both the text on screen and the value in the store are compared. Tests with
 * a form bind it as "Page" in the one `appStore`, so `value` can read back what the form holds.
 * `LooseMoney` and the touch test do without a form, and the step, limit and slice functions are
 * called directly. The texts are loaded before the tests, as fields are found by their Russian
 * labels.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { appStore, getState } from '@/core/store/store'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { BoundForm } from '../state/BoundForm'
import { selectForm } from '../state/formSlice'
import { CurrencyAmountInput } from './CurrencyAmountInput'
import { MoneyInput } from './MoneyInput'
import { SliderField } from './SliderField'
import { sliderActions } from './sliderSlice'
import { nextRound, withinLimits } from './sliderSteps'
import { ThrottledSliderField } from './ThrottledSliderField'

beforeAll(loadAllTexts)

const currencies = [
  { isoCode: 'RUB', numCode: '643', name: 'Российский рубль', fractDigits: 2 },
  { isoCode: 'USD', numCode: '840', name: 'Доллар США', fractDigits: 2 },
]
/**
 * Reads the form's own value and not the text of the input, since the two differ: "1 234,5" on
 * screen is "1234.5" here.
 */
const value = (name: string) => selectForm(getState(), 'Page')?.values?.[name]

test('an amount is kept with a point, and gets its last kopecks when the field is left', async () => {
  const onChangeAmount = vi.fn()
  render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')}>
        <CurrencyAmountInput name={anyField('amount')} labelText="common/amount" onChangeAmount={onChangeAmount} />
      </BoundForm>
    </Provider>,
  )
  const amount = screen.getByLabelText<HTMLInputElement>('Сумма')
  await userEvent.type(amount, '1234,5')
  // The typed comma becomes a point in the held value, the thousands are parted only on screen,
  // and no zero is added while typing goes on.
  expect([amount.value, value('amount')]).toEqual(['1 234,5', '1234.5'])
  expect(onChangeAmount).toHaveBeenLastCalledWith('1234.5')
  await userEvent.tab()
  expect([amount.value, value('amount')]).toEqual(['1 234,50', '1234.50'])
})

// The rate is for 10 dollars. Giving dollars away uses `rateBuy`: 100 * 92.5 / 10 = 925. Giving
// roubles away uses `rateSell`: 100 * 10 / 951 = 1.0515, shown as 1,05. In the last row the wanted
// sum is given, 100 * 10 / 92.5 = 10.8108, and the sum to pay is rounded up to 10,82, because
// 10,81 would bring only 99.99 roubles.
test.each([
  ['USD', 'RUB', 'USD', '925,00 ₽', '10 $ = 92,50 ₽'],
  ['RUB', 'USD', 'RUB', '1,05 $', '10 $ = 951,00 ₽'],
  ['USD', 'RUB', 'RUB', '10,82 $', '10 $ = 92,50 ₽'],
])('from %s to %s, 100 %s are converted as in the document', (source, target, given, converted, line) => {
  const rate = { baseIso: 'USD', iso: 'RUB', scale: 10, rateBuy: 92.5, rateSell: 951 }
  const { container } = render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')} initialValues={{ amount: '100' }}>
        <CurrencyAmountInput
          name={anyField('amount')}
          currencies={currencies}
          rate={rate}
          amountCurrency={given}
          amountSourceCurrency={source}
          amountTargetCurrency={target}
        />
      </BoundForm>
    </Provider>,
  )
  expect(screen.getByRole('status').textContent).toBe(converted)
  expect(container.querySelector('.ryx-money-inp__info-course')?.textContent).toBe(line)
})

test('the next digit continues the roubles of a filled sum, and replaces a sum with kopecks', async () => {
  render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')} initialValues={{ amount: '15.00' }}>
        <CurrencyAmountInput name={anyField('amount')} labelText="common/amount" />
      </BoundForm>
    </Provider>,
  )
  const amount = screen.getByLabelText<HTMLInputElement>('Сумма')
  await userEvent.click(amount)
  // The empty kopecks go after the click and not within it, so the test waits before it types.
  // Then "0,5" continues "15" to "150,5", and leaving the field pads it to 150.50.
  await waitFor(() => expect(amount.value).toBe('15'))
  await userEvent.keyboard('0,5')
  await userEvent.tab()
  expect(value('amount')).toBe('150.50')
  await userEvent.click(amount)
  // With kopecks that aren't zero the text stays and is selected from its start, so the next key
  // replaces 150.50 and doesn't extend it.
  await waitFor(() => expect(amount.selectionStart).toBe(0))
  await userEvent.keyboard('7,5')
  expect(value('amount')).toBe('7.5')

  await userEvent.tab()
  // The keys are faster than the next frame.
  vi.stubGlobal('requestAnimationFrame', () => 0)
  // The stubbed frame never runs its callback. The field holds 7.50 by now, and typing must still
  // replace it at the first key.
  await userEvent.click(amount)
  await userEvent.keyboard('12,34')
  expect(value('amount')).toBe('12.34')
})

/**
 * Holds the amount and the currency in plain state, to show that `MoneyInput` needs neither a form
 * nor a store around it. The yen has no fraction digits, which is what the test below relies on.
 */
function LooseMoney() {
  const [amount, setAmount] = useState('12.50')
  const [code, setCode] = useState<string | number>(643)
  const items = [
    { code: 643, label: 'Рубль', fractDigits: 2 },
    { code: 392, label: 'Иена', fractDigits: 0 },
  ]
  return (
    <MoneyInput
      labelText="common/amount"
      value={amount}
      onChange={setAmount}
      currency={{ value: code, items, onChange: setCode }}
      commission={{ value: 0 }}
      conversion={{ amountFrom: 0, currencyFrom: 'RUB', amountTo: 0, currencyTo: 'USD' }}
      rate={{ amountFrom: 75, currencyFrom: 'RUB', amountTo: 1, currencyTo: 'USD' }}
    />
  )
}

test('an amount outside of a form loses its kopecks when a currency without them is picked', async () => {
  const { container } = render(<LooseMoney />)
  // `textContent` joins the commission and the rate without a space between them.
  expect(container.querySelector('.ryx-money-inp__info')?.textContent).toBe('Комиссия не взимается1 $ = 75 ₽')
  await userEvent.click(screen.getByRole('button', { name: 'Иена' }))
  // 12.50 becomes 12: the kopecks are cut off and not rounded up to 13.
  expect(screen.getByLabelText<HTMLInputElement>('Сумма').value).toBe('12')
})

test('a slider stops only at allowed values, and a typed number becomes the nearest of them', async () => {
  const onSliderChange = vi.fn()
  render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('Page')} initialValues={{ term: 91 }}>
        <ThrottledSliderField
          name={anyField('term')}
          labelText={<>Срок</>}
          values={[91, 181, 367]}
          onSliderChange={onSliderChange}
        />
      </BoundForm>
    </Provider>,
  )
  // The text field and the slider share one label, so the role is needed to tell them apart.
  const typed = screen.getByRole('textbox', { name: 'Срок' })
  await userEvent.clear(typed)
  expect(value('term')).toBeUndefined()
  // While it is typed, 200 is held as it is, though it isn't an allowed value. Leaving the field
  // picks the nearest: 181 is 19 away and 367 is 167 away.
  await userEvent.type(typed, '200')
  await userEvent.tab()
  expect(value('term')).toBe(181)
  expect(onSliderChange).toHaveBeenLastCalledWith(181)

  screen.getByRole('slider').focus()
  // The first key goes from 181 to 367. The second finds no greater stop and changes nothing, so
  // one step back gives 181.
  await userEvent.keyboard('{ArrowRight}{ArrowRight}')
  expect(value('term')).toBe(367)
  await userEvent.keyboard('{ArrowLeft}')
  expect(value('term')).toBe(181)
})

test('a finger moves a slider by a tap or a sideways pull, and not by scrolling past it', () => {
  const onChange = vi.fn()
  render(<SliderField min={30_000} max={15_000_000} value={4_287_398} onChange={onChange} />)
  const slider = screen.getByRole('slider')
  // `usePull` reads the finger with `touches.item(0)`, which a plain array doesn't have, so it is
  // added here.
  const at = (clientX: number, clientY: number) => ({
    touches: Object.assign([{ clientX, clientY }], { item: () => ({ clientX, clientY }) }),
  })
  /** The browser reports a value at the first touch, whatever follows. */
  const touch = (x: number, y: number) => {
    // Each gesture is judged by its own calls, so those of the one before are dropped.
    onChange.mockClear()
    fireEvent.touchStart(slider, at(100, 100))
    fireEvent.change(slider, { target: { value: '9100000' } })
    if (x || y) {
      fireEvent.touchMove(slider, at(100 + x, 100 + y))
      fireEvent.change(slider, { target: { value: '9200000' } })
    }
    fireEvent.touchEnd(slider)
    return onChange.mock.calls.flat()
  }
  // The finger goes 90 along and 2 aside, which is scrolling: the value held since the first touch
  // is dropped and the later one is ignored.
  expect(touch(2, 90)).toEqual([])
  // Without a move the held value is reported when the finger is lifted.
  expect(touch(0, 0)).toEqual([9_100_000])
  // 40 aside against 5 along is a pull: the held value is let through at the move, and the next
  // one goes straight on.
  expect(touch(40, 5)).toEqual([9_100_000, 9_200_000])
})

// The step for these bounds is 100 000. From 4 287 398 the next multiple up is the 43rd. From 100
// 000 down it would be 0, and from 15 000 000 up 15 100 000, so both are held at the bounds.
test.each([
  [4_287_398, 1, 4_300_000],
  [4_300_000, -1, 4_200_000],
  [30_000, 1, 100_000],
  [100_000, -1, 30_000],
  [15_000_000, 1, 15_000_000],
] as const)('an arrow key moves %d in the direction %d to %d', (from, direction, to) => {
  expect(nextRound(from, direction, 30_000, 15_000_000)).toBe(to)
})

test('a typed number may be any between the limits, which are said otherwise', () => {
  const limits = withinLimits(30_000, 15_000_000, '₽')
  // `undefined` means that the number passes: 4 287 398 is no multiple of the slider's step and is
  // still right. A failed check gives the key of a text and the limit to put in it.
  expect([4_287_398, 10, 99_999_999].map(typed => limits(typed, {}))).toEqual([
    undefined,
    ['components/slider/atLeast', '30 000 ₽'],
    ['components/slider/atMost', '15 000 000 ₽'],
  ])
})

test('sliders are kept by their ids', () => {
  const sliders = () => getState().slider.sliders
  // Without `forceSet` an unknown id is ignored, so the list stays empty.
  sliderActions.updateValue({ id: 'amount', value: 1 })
  expect(sliders()).toEqual([])
  sliderActions.updateValue({ id: 'amount', value: 1, forceSet: true })
  // `setValue` appends without looking for the id, while `updateAll` only changes sliders that are
  // already listed.
  sliderActions.setValue({ id: 'term', value: 5 })
  sliderActions.updateAll([{ id: 'term', value: 6 }])
  expect(sliders()).toEqual([
    { id: 'amount', value: 1 },
    { id: 'term', value: 6 },
  ])
  sliderActions.cleanValues()
  expect(sliders()).toEqual([])
})
