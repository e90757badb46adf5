/*
 * Connects, changes or switches off the messages about a card through a single request, told apart
 * by smsInfoType. The new card fields are worked out once, and both the printed rows and the
 * execute step use them, so the customer confirms what will be stored.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { serveCardRequest } from './serveCardRequest'

const tariffNames = { FULL: 'Полный', BASE: 'Базовый' } as const
const typeNames = { ADD: 'Подключение', UPDATE: 'Изменение телефона', REMOVE: 'Отключение' } as const
/**
 * An undefined tariff is also how the request function recognises a card without the service.
 */
const off = { smsInfoTariff: undefined, smsInfoNumber: undefined, phoneSmsInfo: [] }

export function smsInformationRoutes(routes: Routes, bank: Bank) {
  serveCardRequest(routes, bank, {
    segment: 'sms',
    body: v.object({
      smsInfoType: v.picklist(['ADD', 'UPDATE', 'REMOVE']),
      smsInfoTariff: v.nullish(v.picklist(['FULL', 'BASE'])),
      phoneNumberSet: v.nullish(v.array(v.pipe(v.string(), v.regex(/^\d{10}$/, 'Номер телефона указан неверно')))),
      emailAddressSet: v.nullish(v.array(v.pipe(v.string(), v.email('Адрес эл. почты указан неверно')))),
    }),
    request({ smsInfoType, smsInfoTariff, phoneNumberSet, emailAddressSet }, { card, change }) {
      // UPDATE and REMOVE need a tariff on the card; ADD is let through either way.
      if (smsInfoType !== 'ADD' && !card.smsInfoTariff) refuse('Информирование по карте не подключено')
      // A function, so that a missing number is refused only when it is needed: REMOVE never calls
      // it. The number 9000000001 becomes 79000000001 in smsInfoNumber but keeps ten digits in
      // phoneSmsInfo.
      const phones = () => ({
        smsInfoNumber: `7${phoneNumberSet?.[0] ?? refuse('Укажите номер телефона')}`,
        phoneSmsInfo: phoneNumberSet ?? [],
      })
      // The card stores the tariff's name, not its code: FULL becomes 'Полный'. UPDATE keeps the
      // card's tariff and ignores a sent one.
      const tariff = smsInfoType === 'ADD' ? tariffNames[smsInfoTariff ?? refuse('Выберите тариф')] : card.smsInfoTariff
      const fields = smsInfoType === 'REMOVE' ? off : { ...phones(), smsInfoTariff: tariff }
      return {
        docType: DocType.cardChangeInformingType,
        title: 'Информирование по карте',
        needs: 'canCardInformation',
        model: { smsInfoType, smsInfoTariff, phoneNumberSet, emailAddressSet },
        rows: [
          ['Заявление', typeNames[smsInfoType]],
          ['Тариф', fields.smsInfoTariff],
          ['Телефон', fields.smsInfoNumber],
          ['Адрес эл. почты', emailAddressSet?.join(', ')],
        ],
        // The addresses are replaced as a whole, so a request without any leaves an empty list.
        execute: () => change({ ...fields, emailAddressInfo: emailAddressSet ?? [] }),
      }
    },
  })
}
