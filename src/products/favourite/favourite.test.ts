/*
 * Checks the favourite product's menu, the hiding of products and the choice of a default product.
 * The first two tests sign in at the sandbox, fetch products into the store, act on them, and
 * compare the result with the menu, the messages or the sandbox's own records. The last one is a
 * plain table that needs neither sign-in nor store.
 */
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import type { AccountRecord, CardRecord, ProductRecord } from '../productRecords'
import { productVisibilityApi } from '../visibility/productVisibilityApi'
import { favouriteProductHelpers } from './favouriteProductHelpers'

const { favouriteSubmenuItems, pickDefaultProduct } = favouriteProductHelpers
const { USER, ACCOUNTS, CARDS, CREDITS, DEPOSITS } = dataIds

beforeAll(loadAllTexts)

/**
 * The menu also returns items that don't apply, marked as hidden; the tests look at the others.
 */
const offered = (product: ProductRecord) => favouriteSubmenuItems(product).filter(({ hidden }) => !hidden)
const namesOf = (product: ProductRecord) => offered(product).map(({ name }) => name)

test('the menu of a product makes it the favourite or no longer the favourite, once the customer agrees', async () => {
  const sandbox = await signInAtSandbox()
  await fetchData([USER, ACCOUNTS, CARDS, CREDITS, DEPOSITS])
  // A function, so that each use reads the deposit from the store again and sees what the last
  // click has changed.
  const deposit = () => selectData(DEPOSITS)(getState())[0] ?? expect.fail('no deposit')
  const confirm = vi.spyOn(popupService, 'showConfirm')

  // A refusal rejects the promise of the dialog. The click must still end without an error and
  // leave the menu as it was.
  confirm.mockRejectedValueOnce(new Error('Cancelled'))
  await offered(deposit())[0]?.onClick()
  expect(namesOf(deposit())).toEqual(['Сделать избранным'])

  // Holds for all further clicks, so the removal below is agreed to as well.
  confirm.mockResolvedValue(true)
  // One request gets an empty body with status 200; the favourite must be set all the same, as the
  // checks below show.
  sandbox.faults.add({ path: 'mainproduct', times: 1, afterwards: true, status: 200, body: '' })
  await offered(deposit())[0]?.onClick()
  expect(confirm).toHaveBeenLastCalledWith(
    expect.objectContaining({ title: 'Вы хотите сделать этот вклад избранным?' }),
  )
  // The bank keeps a deposit as a favourite under the type "account".
  expect(sandbox.bank.productsOf('1001').main).toEqual({ productId: deposit().id, entityType: 'account' })
  expect(namesOf(deposit())).toEqual(['Убрать из избранного'])
  await offered(deposit())[0]?.onClick()
  expect(namesOf(deposit())).toEqual(['Сделать избранным'])

  // Each of the three cases alone is enough to leave the menu empty: another bank's product, a
  // hidden one, and one without permitted actions.
  expect(namesOf({ ...deposit(), isForeignBank: true })).toEqual([])
  expect(namesOf({ ...deposit(), isHidden: true })).toEqual([])
  expect(namesOf({ ...deposit(), actions: {} })).toEqual([])
})

test('a product is hidden from its list, and shown again with a message', async () => {
  const sandbox = await signInAtSandbox()
  await fetchData([ACCOUNTS, CREDITS])
  const [account] = selectData(ACCOUNTS)(getState())
  const [credit] = selectData(CREDITS)(getState())
  if (!account || !credit) return expect.fail('no products')
  // Asks the sandbox and not the store, which proves that the change has reached the server.
  const isHidden = () => sandbox.bank.productsOf('1001').accounts[0]?.isHidden

  expect(await productVisibilityApi.hideProduct('accounts', account.id)).toBe(true)
  expect(isHidden()).toBe(true)
  expect((await productVisibilityApi.showProduct('accounts', account.id, account)).text).toBe(
    'Видимость счета «Текущий счет» *6605 в разделе «Счета» восстановлена',
  )
  expect(isHidden()).toBe(false)
  // For a credit the message carries a number with letters and a slash, where the account above
  // has four digits.
  expect((await productVisibilityApi.showProduct('credits', credit.id, credit)).text).toContain('*КП-5120/24')

  const failure = 'Произошла техническая ошибка. Попробуйте позже'
  // A failed showing doesn't throw but returns the text for the caller to display, whereas a
  // failed hiding raises the alert itself and returns false.
  expect(await productVisibilityApi.showProduct('accounts', 'gone', account)).toEqual({ isShown: false, text: failure })
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  expect(await productVisibilityApi.hideProduct('accounts', 'gone')).toBe(false)
  expect(alert).toHaveBeenCalledWith({ title: 'Восстановление видимости', text: failure })
})

/**
 * A rouble debit card unless told otherwise: what is passed in more comes last and wins.
 */
const card = (id: string, more: Partial<CardRecord> = {}): CardRecord => ({
  id,
  entityType: 'CARD',
  currencyIsoCode: 'RUR',
  isDebet: true,
  ...more,
})
/**
 * The typeId decides between accounts in the table below, where one beginning with CAR is
 * preferred to DDR.
 */
const account = (id: string, typeId: string, more: Partial<AccountRecord> = {}): AccountRecord => ({
  id,
  entityType: 'ACCOUNT',
  currencyIsoCode: 'RUR',
  accountType: { id: '1', typeId },
  ...more,
})

/**
 * Has money and a phone, so that it would be chosen if its type were not looked at.
 */
const creditCard = card('credit', { cardType: { cardTypeId: 'CREDIT' }, phone: '7900', balance: 9, isDebet: false })

// Each row gives the kind asked for, the products and the expected id. The type outweighs the
// balance: CAR-X with 1 wins over DDR with 9. Among equals the balance decides, compared as a
// number even if it comes as text: "500.5" beats "100". A debit card with "0.00" gives way to an
// account with 5, but an account with 0 isn't offered instead of a card.
test.each<[string, 'account' | 'card', readonly ProductRecord[], string | undefined]>([
  ['the account for fast payments', 'account', [account('1', 'CAR'), account('2', '', { linkFpsTarvik: true })], '2'],
  ['the fullest', 'account', [account('1', 'CAR', { rest: '100' }), account('2', 'CAR', { rest: '500.5' })], '2'],
  ['a current one first', 'account', [account('1', 'DDR', { rest: 9 }), account('2', 'CAR-X', { rest: 1 })], '2'],
  ['roubles only', 'account', [account('1', 'CAR', { currencyIsoCode: 'USD' })], undefined],
  ['a debit card, never a credit card', 'card', [creditCard, card('2', { cardType: { cardTypeId: 'X-DEBET' } })], '2'],
  [
    'an account, if the debit card is empty',
    'card',
    [creditCard, card('2', { cardType: { cardTypeId: 'DEBET' }, balance: '0.00' }), account('3', 'CAR', { rest: 5 })],
    '3',
  ],
  ['nothing, if only a credit card has money', 'card', [creditCard, account('3', 'CAR', { rest: 0 })], undefined],
  ['the linked card', 'card', [card('1'), card('2', { cardType: { cardTypeId: 'X' }, phone: '7900' })], '2'],
])('by default: %s', (_, kind, products, id) => {
  expect(pickDefaultProduct({}, products, kind)?.id).toBe(id)
})
