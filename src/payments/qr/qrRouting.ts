import { type Address, addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { qrDocTypes } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { unwrapped } from '@/documents/charges/chargeRecords'
import { typesThatAre } from '@/ui/data/dataReadiness'
import { getPaymentUrl } from '../housing/housingChargePaymentRoute'
import type { QrRecognitionResult } from './qrPaymentSlice'

const { CHARGE, UCHARGE, SERVICE, BUDGET, LEGAL, INDIVIDUAL } = qrDocTypes
const { FPS_QR, FPS_AGREEMENT, FPS_ME2ME_PULL, FPS_SUBSCRIPTION } = qrDocTypes
const fromQR = true

/** What the customer may have to choose from after scanning a code: a provider's services, or bills for housing. */
export function choicesOf({ docType, doc, external }: QrRecognitionResult) {
  const list: unknown = docType === SERVICE ? doc?.paymentServices : docType === UCHARGE && external
  return Array.isArray(list) ? list.filter(isRecord) : []
}

/** Reads the budget's accounts first. Without them a bill of the budget would open as a payment to a company. */
async function billAddress({ external }: QrRecognitionResult, chosenId: string | undefined) {
  const needed = [dataIds.BUDGET_INDICATORS]
  await fetchData(needed)
  const state = getState()
  if (typesThatAre('missing', needed, state).length > 0) return undefined
  const bill = chosenId === undefined ? external?.[0] : external?.find(({ id }) => String(id) === chosenId)
  return getPaymentUrl(bill, selectData(dataIds.BUDGET_INDICATORS)(state), { fromQR, qrDocId: chosenId })
}

interface Way {
  readonly byLink?: boolean
  /** The id of what the customer has chosen, if the code named several things. */
  readonly chosenId?: string
}

/** The address of the page that pays the code, or undefined if there is none. */
export async function paymentAddressOf(
  code: QrRecognitionResult,
  { byLink, chosenId }: Way,
): Promise<Address | undefined> {
  const { docType, doc, external } = code
  switch (docType) {
    case SERVICE: {
      const id = chosenId ?? choicesOf(code)[0]?.id
      return id === undefined ? undefined : addressOf(`/service/${encodeURIComponent(String(id))}`, { fromQR })
    }
    case UCHARGE:
      return billAddress(code, chosenId)
    case CHARGE: {
      const [charge] = external?.map(unwrapped) ?? []
      return addressOf('/paymentBudget', { fromQR, qrDocId: charge?.id })
    }
    case BUDGET:
      return addressOf('/paymentBudget', { fromQR })
    case LEGAL:
      return addressOf('/paymentLegal', { fromQR })
    case INDIVIDUAL:
      return addressOf('/paymentIndividual', { fromQR })
    case FPS_QR:
      return addressOf('/paymentFPS', byLink ? { isCustomUrl: true } : { fromQR })
    case FPS_AGREEMENT:
    case FPS_ME2ME_PULL:
      return addressOf('/user/fpsRequest', {
        isCustomUrl: true,
        applicationType: doc?.applicationType,
        bankId: doc?.bankId,
      })
    case FPS_SUBSCRIPTION:
      return addressOf('/fpsSubscribe', { fromQR })
    default:
      return undefined
  }
}
