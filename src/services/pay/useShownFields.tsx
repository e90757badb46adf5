import { type MouseEvent, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { isRecord } from '@/core/utils/paths'
import type { TransferCommission } from '@/documents/documentRecords'
import type { AdditionalAction } from '@/forms/builder/description'
import { commission } from '@/i18n/details'
import { localizeText } from '@/i18n/translate'
import { AddFavouriteIcon } from '@/icons/controls/AddFavouriteIcon'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import type { Drawing } from '@/icons/drawing'
import { AddTrustedIcon } from '@/icons/settings/AddTrustedIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import type { ServiceField } from '../form/serviceFields'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { selectCurrentFields } from '../form/servicePaymentSlice'
import { paysServices } from '../form/serviceSources'
import { favoritesLinkProps, trustedLinkProps } from './serviceLinks'
import { buttonAction } from './steps'

const { additionalFields: own } = servicePaymentFieldNames

const isAnswered = (stored: unknown): stored is TransferCommission => isRecord(stored) && stored.result === true

/** Undefined until the bank has answered, which is not the same as no fee. */
function selectFee({ servicePayment }: RootState) {
  const stored = servicePayment.ownValues[own.commission]
  return isAnswered(stored) ? (commission(stored)?.amount ?? stored.amount ?? 0) : undefined
}

/** The fields of the current step. Beside the sum stands what it is paid from, also when that was chosen before. */
const selectFields = createSelector(
  [selectCurrentFields, ({ servicePayment }: RootState) => servicePayment.fields],
  (current, all) => {
    const isLater = !current.some(({ id }) => id === own.from)
    const source = isLater && current.some(({ isAmount }) => isAmount) && all.find(({ id }) => id === own.from)
    return source ? [source, ...current] : current
  },
)

/** A phone shows only the icon, beside the recipient's name. */
const withIcon = (Picture: Drawing, link: AdditionalAction): AdditionalAction => ({
  ...link,
  children: (
    <>
      <Picture />
      <span>{link.children}</span>
    </>
  ),
})

/** The fields of the current step, with their handlers and the other data that they show. */
export function useShownFields(service: ServiceRecord): readonly ServiceField[] {
  const fields = useSelector(selectFields)
  const isAutomatic = useSelector(({ servicePayment }) => servicePayment.pageData.autoPayment)
  const hasFavourites = useSelector(selectData(dataIds.USER_SERVICES)).paymentFavoritesService
  const canTrust = useSelector(selectData(dataIds.USER)).actions?.canAddTrustedRecipients
  const trusted = useSelector(selectData(dataIds.TRUSTED_RECIPIENTS)).find(one => one.serviceId === service.id)
  const fee = useSelector(selectFee)
  const [hasAskedToTrust, setAskedToTrust] = useState(false)

  return useMemo(() => {
    function additionsTo({ id, isAmount, reqType, action }: ServiceField): Partial<ServiceField> | undefined {
      if (id === own.from) return { productFilter: paysServices }
      if (id === own.serviceName) {
        const toTrust = trustedLinkProps(service, trusted)
        const askToTrust = (event: MouseEvent) => {
          setAskedToTrust(true)
          toTrust.onClick?.(event)
        }
        const star = service.isFavorite ? FavouriteIcon : AddFavouriteIcon
        const shield = trusted ? SecurityIcon : AddTrustedIcon
        return {
          additionalActions: [
            ...(hasFavourites ? [withIcon(star, favoritesLinkProps(service))] : []),
            ...(canTrust ? [withIcon(shield, { ...toTrust, onClick: askToTrust })] : []),
          ],
        }
      }
      if (id === own.trustedLabel) {
        return {
          text: localizeText(`serviceStore/field/trustedLabel/text/${trusted ? 'trusted' : 'notTrusted'}`),
          visible: trusted !== undefined || hasAskedToTrust,
        }
      }
      if (isAmount) {
        return {
          ...(isAutomatic && { label: localizeText('services/replenishmentAmount') }),
          ...(fee !== undefined && { commission: { id: own.commission, value: fee } }),
        }
      }
      return reqType === 'actionbutton' ? { onClick: () => void buttonAction(action) } : undefined
    }
    return fields.map(field => ({ ...field, ...additionsTo(field) }))
  }, [fields, service, isAutomatic, hasFavourites, canTrust, trusted, fee, hasAskedToTrust])
}
