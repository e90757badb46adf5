/*
 * Holds the reasons that a customer can give for a card operation and turns a chosen id into the
 * texts for the request. Every reason belongs to one docType, and needReason matches both, so an
 * operation accepts only its own reasons.
 */
import type { CardServiceType } from '@/cards/operation/ReasonFields'
import { refuse } from '../refusal'

/**
 * Spread into one entry per docType. The groundOther flag is what makes needReason look at the
 * customer's own words.
 */
const other = { groundShort: 'Другая причина', groundOther: true }
const ofPlastic = { docType: 'RERELEASE', withPlasticCarrier: true } as const

export const reasons: readonly CardServiceType[] = [
  { id: 'lost', docType: 'BLOCKING', groundShort: 'Карта потеряна', groundFull: 'Не могу ее найти' },
  { id: 'stolen', docType: 'BLOCKING', groundShort: 'Карта украдена', groundFull: 'Или ее данные узнали посторонние' },
  { id: 'blockOther', docType: 'BLOCKING', ...other },
  { id: 'found', docType: 'UNBLOCKING', groundShort: 'Карта нашлась', groundFull: 'Посторонние ею не пользовались' },
  { id: 'unblockOther', docType: 'UNBLOCKING', ...other },
  { id: 'forgotten', docType: 'CHANGEPIN', groundShort: 'Не помню PIN-код' },
  { id: 'pinOther', docType: 'CHANGEPIN', ...other },
  { id: 'unused', docType: 'REFUSALEXTENSION', groundShort: 'Не пользуюсь картой' },
  { id: 'refusalOther', docType: 'REFUSALEXTENSION', ...other },
  { ...ofPlastic, id: 'damaged', groundShort: 'Карта повреждена', groundFull: 'Не читается чип или полоса' },
  { ...ofPlastic, id: 'missing', groundShort: 'Карта утрачена', groundFull: 'Перевыпуск стоит 300 ₽' },
  { ...ofPlastic, id: 'newName', groundShort: 'Изменилось имя или фамилия', holderName: true },
  { ...ofPlastic, id: 'pinForgotten', groundShort: 'Не помню ПИН-код', canChangePin: true },
  { id: 'exposed', docType: 'RERELEASE', groundShort: 'Реквизиты узнали посторонние', digital: true },
  {
    id: 'toPlastic',
    docType: 'RERELEASE',
    groundShort: 'Нужна пластиковая карта',
    digital: true,
    reissuePlastic: true,
  },
  { ...ofPlastic, id: 'reissueOther', ...other, digital: true },
]

/** Finds the reason that the customer has chosen, with their own words if it needs some. A missing one is refused. */
export function needReason(
  docType: CardServiceType['docType'],
  id: string | undefined,
  own: string | null | undefined,
  needsOwn = true,
) {
  // The id 'lost' sent for UNBLOCKING is refused although it exists, because its docType is
  // BLOCKING.
  const reason = reasons.find(one => one.id === id && one.docType === docType) ?? refuse('Укажите причину')
  // Blank text trims to an empty string, which || turns into undefined; with ?? it would pass as a
  // typed reason. Words sent with a listed reason are dropped.
  const typed = (reason.groundOther && own?.trim()) || undefined
  if (reason.groundOther && needsOwn && !typed) refuse('Укажите причину')
  // requestReason stays the listed text even when the customer typed something; only the row
  // prefers the typed words. With needsOwn false and nothing typed, the row shows 'Другая
  // причина'.
  return { reason, requestReason: reason.groundShort, typed, row: ['Причина', typed ?? reason.groundShort] as const }
}
