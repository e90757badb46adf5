/*
 * Builds the rows of a request for a new card of one-time keys: the request itself, the way of
 * delivery, then the id and creation time of the new card. The password and the keys are added
 * only for delivery to the screen.
 */
import { date } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import { historyFields } from '../fields/historyFields'
import { NewSessionKeys } from '../fields/NewSessionKeys'
import type { SessionKeysRequest } from '../requestRecords'
import { sessionKeyDeliveryNames } from '../sessionKeyDelivery'
import { documentRenderer } from './documentRenderer'

const { custom, docDate, docNumber, noteFromBank, operationType } = historyFields

/**
 * In the last builder `newCard` defaults to an empty object, so a request whose card hasn't been
 * issued can still be destructured.
 */
export const sessionKeysRequestRenderer = documentRenderer<SessionKeysRequest>({
  rows: [
    request => operationType(request, { value: localize('user/sessionKeys/createSessionKeyType') }),
    docDate,
    docNumber,
    ({ deliveryType }) =>
      custom(deliveryType && sessionKeyDeliveryNames[deliveryType], 'user/sessionKeys/deliveryType'),
    ({ newCard }) => custom(newCard?.id, 'user/sessionKeys/newCardId'),
    ({ newCard }) => custom(date(newCard?.dateCreate, 'DD.MM.YYYY, HH:mm'), 'user/sessionKeys/newCardDate'),
    ({ deliveryType, newCard: { id, password, keys } = {} }) =>
      deliveryType === 'screen' && [
        custom(password, 'user/sessionKeys/newCardPassword'),
        custom(keys && <NewSessionKeys cardId={id} password={password} keys={keys} />, 'user/sessionKeys/newCardKeys'),
      ],
    noteFromBank,
  ],
})
