/*
 * Draws one row for an automatic payment and ties it to its actions. The tile reads the payment
 * from the list's record, while Logo finds the provider in the store by its id. A tap on the row
 * opens the details, and a terminated payment also gets a button that hides it after a question.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { getAutoPaymentStatusModifier, getAutoPaymentStatusName } from '@/documents/autoPaymentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { operationActions } from '@/history/operationActions'
import { autoPaymentActions } from '@/history/schedule/autoPaymentActions'
import { localize, useTranslator } from '@/i18n/localize'
import { HideIcon } from '@/icons/actions/HideIcon'
import { ServiceLogo } from '@/payments/providers/ServiceLogo'
import { popupService } from '@/platform/dialogs/popupService'
import type { ListEntry } from '@/ui/list/List'
import { ListRow } from '@/ui/list/ListRow'
import './autoPayments.css'

/**
 * Nothing is sent unless the customer agrees. The click handler doesn't wait for the returned
 * promise.
 */
async function confirmHideAutoPayment(id: string) {
  const question = { text: localize('autoPayment/hide/confirm/title'), confirm: localize('common/hide') }
  if (await popupService.askYesOrNo(question)) await autoPaymentActions.hideProduct(id)
}

/**
 * This is a component of its own so that its store lookups run only for rows with a picture, not
 * for search results.
 */
function Logo({ serviceId }: { readonly serviceId: string | undefined }) {
  // If no loaded service has this id, ServiceLogo gets undefined and has only the groups and the
  // default icon to go by.
  const service = useSelector(selectData(dataIds.SERVICES)).find(({ id }) => id === serviceId)
  const groups = useSelector(selectData(dataIds.SERVICE_GROUPS))
  const defaultIcon = useSelector(selectData(dataIds.CONFIGS)).paymentInfo?.defaultImg
  return (
    <ServiceLogo service={service} groups={groups} defaultIcon={defaultIcon} anyHost className="ryx-row__picture" />
  )
}

/** An automatic payment in the list, with its provider's logo, or with its number in the result of a search. */
export function AutoPaymentTile({ item, realIndex, isFound }: ListEntry<OperationDocument> & { isFound: boolean }) {
  const translate = useTranslator()
  // The empty default lets a record without autoPayment be drawn. In a search the number counts
  // from one, so realIndex 2 starts the title with "3. ".
  const { id, autoPayment: { paymentName, serviceId, autoPaymentState: state } = {} } = item
  return (
    <ListRow
      className="ryx-auto-payment"
      picture={isFound ? undefined : <Logo serviceId={serviceId} />}
      title={isFound ? `${realIndex + 1}. ${paymentName ?? ''}` : paymentName}
      text={
        <span className={mergeModifiers('ryx-auto-payment__state', getAutoPaymentStatusModifier(state))}>
          {getAutoPaymentStatusName(state)}
        </span>
      }
      onClick={() => operationActions.openOperationModalDetails({ id, pageParams: { fromAutoPayments: true } })}
    >
      {state === 'TERMINATED' && (
        <button type="button" className="ryx-auto-payment__hide" onClick={() => void confirmHideAutoPayment(id)}>
          <HideIcon title={translate('common/hide')} />
        </button>
      )}
    </ListRow>
  )
}
