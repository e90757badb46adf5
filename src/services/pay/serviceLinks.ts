/*
 * Builds the props of two links of a service: one switches its favourite mark, the other adds it
 * to the trusted recipients or removes it. A favourite goes out as a plain request, and a positive
 * answer is written into the data already held. Changes of trusted recipients have the data
 * fetched again instead, and a removal runs through `sendDocument` after the customer has agreed.
 */
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import type { AdditionalAction } from '@/forms/builder/description'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { openTrustedAddition } from '@/payments/trusted/trustedAddition'
import type { TrustedRecipient } from '@/payments/trustedRecipients'
import { popupService } from '@/platform/dialogs/popupService'
import { servicePaymentActions } from '../form/servicePaymentSlice'
import type { PlainReply } from '../outcomeOf'

/**
 * Each pair holds the success text first and the failure text second, the order in which
 * `setFavourite` unpacks it.
 */
const favouriteTexts = {
  add: ['serviceStore/action/favorites/message/added', 'serviceStore/action/favorites/message/addError'],
  remove: ['serviceStore/action/favorites/message/removed', 'serviceStore/action/favorites/message/removeError'],
} as const

function markFavourite(id: string, isFavorite: boolean) {
  const { data, status } = selectData(dataIds.SERVICES, true)(getState())
  // Updating a list that was never read would mark it as read and empty.
  if (status === dataIds.FETCHED)
    updateData(dataIds.SERVICES, { list: data.map(one => (one.id === id ? { ...one, isFavorite } : one)) })
  // The open form's record is marked separately, so its link changes even when the list has not
  // been read. The form of another service is left alone.
  if (getState().servicePayment.service?.id === id) servicePaymentActions.favoriteSet(isFavorite)
}

export async function setFavourite(id: string, value: boolean) {
  // A failed request becomes undefined instead of throwing, so the customer still gets an alert
  // with the failure text.
  const reply = await apiClient
    .put<PlainReply>(path`v1/services/${id}/favorite`, { data: { value } })
    .catch(() => undefined)
  // The mark changes only after a truthy `result`; a reply without one is reported as a failure.
  if (reply?.result) markFavourite(id, value)
  const [done, failed] = favouriteTexts[value ? 'add' : 'remove']
  // The messages "Limit reached" and "Try later" give ": Limit reached. Try later", while a reply
  // without messages gives a full stop. With no reply at all, the alert adds no ending.
  const ending = reply?.messages?.length ? `: ${reply.messages.join('. ')}` : '.'
  await popupService.showAlert({
    title: localize('serviceStore/action/favorites/header'),
    text: localizeText(reply?.result ? done : failed, reply ? ending : ''),
  })
}

export const favoritesLinkProps = ({ id, isFavorite }: ServiceRecord): AdditionalAction => ({
  children: localize(isFavorite ? 'service/form/favorite/remove' : 'service/form/favorite/add'),
  // The new value is the opposite of the mark in the record from which the link was built.
  onClick: () => void setFavourite(id, !isFavorite),
})

const trusted = { id: dataIds.TRUSTED_RECIPIENTS, forced: true }

/**
 * A successful addition fetches the services again along with the trusted recipients, while a
 * removal fetches only the latter.
 */
function addTrustedService({ id: serviceId, name }: ServiceRecord) {
  openTrustedAddition({
    fieldsInfo: [{ id: 'name', label: localizeText('trustedRecipientAdd/form/field/nameService') }],
    requestData: { docTypeOperation: 'paymentService', serviceId, name },
    params: { onSuccess: () => void fetchData([{ id: dataIds.SERVICES, forced: true }, trusted]) },
  })
}

const title = localize('trustedRecipients/action/header')
const readAnew = () => void fetchData([trusted])

/**
 * A doubtful outcome is handled like a success: the recipients are read again, because the removal
 * may have gone through and only the list can tell.
 */
export const removeTrustedService = (id: string) =>
  sendDocument({
    operationId: DocType.trustedRecipient,
    operationType: 'service',
    title,
    smsExplanationText: localize('trustedRecipients/action/service/delete/explanation'),
    successText: localize('trustedRecipients/action/service/delete/success'),
    successTextDone: localize('trustedRecipients/action/service/delete/success'),
    errorText: localizeText('trustedRecipients/action/service/delete/error'),
    staysOnPage: true,
    form: null,
    build: () => ({}),
    send: data => apiClient.delete(path`v1/transfers/trustedRecipients/${id}`, { data }),
    onSuccess: readAnew,
    onDoubt: readAnew,
  })

/**
 * Any answer but yes ends here, before a document is started.
 */
async function askToRemove({ id }: TrustedRecipient) {
  const text = localize('trustedRecipients/action/service/delete/confirm')
  if (await popupService.askYesOrNo({ title, text, confirm: localize('common/delete') })) await removeTrustedService(id)
}

/** `entry` is the service's record among the trusted recipients. */
export const trustedLinkProps = (service: ServiceRecord, entry: TrustedRecipient | undefined): AdditionalAction =>
  entry
    ? {
        children: localize('service/form/trustedRecipient/rejectText'),
        title: localizeText(entry.confirmed ? 'service/trustedService' : 'service/trustedService/unconfirmed'),
        onClick: () => void askToRemove(entry),
      }
    : {
        children: localize('service/form/trustedRecipient/text'),
        title: localizeText('service/form/trustedRecipient/title'),
        onClick: () => addTrustedService(service),
      }
