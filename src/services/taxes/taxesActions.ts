import { addressOf } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { allowsFps } from '@/documents/charges/chargeRecords'
import { outcomeOf } from '@/documents/charges/chargeSearch'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { replyTo } from '../charges/reply'
import { findTax, type TaxRecord, taxesSlice } from './taxesSlice'

const takeTurn = takeTurns()
const leavingKey = 'leftForTaxService'
const longestVisit = 60 * 60_000

function hasJustLeft(): boolean {
  const left = localStore.get(leavingKey)
  if (!isRecord(left) || left.userId !== tabCustomer.get()) return false
  return Date.now() - Number(left.time) < longestVisit
}

const isOnPage = () => getState().routing.location.pathname === '/taxes'

const askForTaxes = () => outcomeOf<TaxRecord>(apiClient.get('v1/taxes?_sort=importDate-'))

async function loadTaxes() {
  const isNewest = takeTurn('list')
  taxesSlice.loading()
  const { charges } = await askForTaxes()
  if (!isNewest()) return
  if (charges) taxesSlice.setLoadedTaxes(charges)
  else taxesSlice.loadFailed()
}

/** Renews the list under the customer's eyes. After a failure it stays. */
async function readAnew() {
  if (getState().taxes.status !== fetchStatuses.FETCHED) return
  const isNewest = takeTurn('list')
  const { charges } = await askForTaxes()
  if (isNewest() && charges) taxesSlice.setLoadedTaxes(charges)
}

/** Opens the accrual's window. Returns false if the list has no such accrual. */
function showDetail(id: string, fpsAvailable = false): boolean {
  if (!findTax(getState().taxes, id)) {
    const title = localize('taxes/showDetailPopup/title')
    const text = localize('taxes/showDetailPopup/error')
    void popupService.showAlert({ title, text })
    return false
  }
  taxesSlice.setTaxIdDetail({ taxIdDetail: id, fpsAvailable })
  modalActions.setData({ product: 'TAX' })
  modalActions.setPage('detail')
  return true
}

async function isTakenByFps({ uip, docId }: TaxRecord): Promise<boolean> {
  if (docId || !uip || !selectData(dataIds.USER_SERVICES)(getState()).transferC2G) return false
  const { charges } = await whileLoading(outcomeOf<TaxRecord>(apiClient.get(path`v1/taxes?supplierBillId=${uip}`)))
  return allowsFps(charges?.[0]?.fpsCheckCode)
}

export const taxesActions = {
  loadTaxes,
  readAnew,
  showDetail,

  /** Called at a tap on the accrual's row. The address then names the accrual. */
  async openTax(tax: TaxRecord) {
    const isNewest = takeTurn('detail')
    const fpsAvailable = await isTakenByFps(tax)
    if (isNewest() && isOnPage() && showDetail(String(tax.id), fpsAvailable))
      navigation.move(addressOf('/taxes', { item: tax.id, fpsAvailable }))
  },

  async removeTax({ id }: TaxRecord) {
    const isSameCustomer = sameCustomer()
    const question = { text: localize('taxes/removePopup/quest'), confirm: localize('common/delete') }
    if (!(await popupService.askYesOrNo(question))) return
    const { result, messages } = await whileLoading(replyTo(apiClient.delete(path`v1/taxes/${id}`)))
    if (!isSameCustomer()) return
    const fault = messages?.length ? messages : localize('taxes/removePopup/error')
    if (result !== false) void loadTaxes()
    const text = result === false ? fault : localize('taxes/removePopup/success')
    void popupService.showAlert({ title: localize('taxes/removePopup/title'), text })
  },

  /** Called when the customer follows the link to the tax service. It may bring them back in another tab. */
  noteLeaving: () => void localStore.set(leavingKey, { userId: tabCustomer.get(), time: Date.now() }),

  /**
   * Called when the customer returns from the tax service, which has named what they want to pay. Anybody can send such
   * a link, so who hasn't just left for the service is asked.
   */
  async saveNewItem(requestId: string) {
    const isSameCustomer = sameCustomer()
    // Without the id in the address, a reload or the back button doesn't ask for it again.
    navigation.pushQuery('/taxes', '')
    const hasLeft = hasJustLeft()
    localStore.remove(leavingKey)
    const question = {
      text: localize('taxes/saveNewPopup/question'),
      confirm: localize('common/yes'),
      cancel: localize('common/no'),
    }
    if (!hasLeft && !((await popupService.askYesOrNo(question)) && isSameCustomer())) return
    const { result, messages } = await whileLoading(replyTo(apiClient.put(path`v1/taxes/${requestId}`)))
    if (!isSameCustomer()) return
    const text = messages?.length ? messages.join(';') : localize('taxes/saveNewPopup/error')
    if (!result) void popupService.showAlert({ title: localize('taxes/saveNewPopup/title'), text })
    await loadTaxes()
  },

  /** The page reads the tax itself: an address that held its requisites could be written by anybody. */
  goToPaymentForm({ id }: TaxRecord, fpsPay?: true) {
    takeTurn('detail')
    modalActions.closeModal()
    navigation.move(addressOf('/paymentBudget', { fnsId: id, fpsPay }))
  },
}
