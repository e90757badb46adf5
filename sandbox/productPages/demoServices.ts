/*
 * Holds the demo catalogue of bank services and turns it into the records that the routes and the
 * products' flags read. An entry's for-flags tell which kinds of product it suits, and its
 * optional fields tell what ordering it involves: a form, a delivery, a fee or a document. Ids and
 * priorities come from the position in the list, so the order of the entries matters as much as
 * their content.
 */
import type { BankService } from '@/navigation/bankServices'
import type { BankServiceDetails, ServiceField } from '@/productPages/bankServices/bankServiceSlice'

/**
 * Fields that both types declare are taken from BankService. Omit removes them from the details,
 * so that the two declarations cannot clash.
 */
export interface SandboxService extends BankService, Omit<BankServiceDetails, keyof BankService> {
  readonly fee?: number
  /** What becomes of the document that the bank draws up for it. */
  readonly document?: 'ready' | 'failed' | 'lost'
}

/**
 * Codes count from 1 and are strings, as filledField compares them strictly with what was sent. A
 * label put in the middle shifts the codes after it, and a defVal such as '1' must then follow.
 */
const choices = (...labels: readonly string[]) => labels.map((label, index) => ({ code: String(index + 1), label }))

/**
 * The field 'land' has no list of its own: filledField takes its labels from the countries. The
 * first field is a label, which applyService skips.
 */
const disputeFields: readonly ServiceField[] = [
  { id: 'note', reqType: 'label', name: 'Срок рассмотрения', defVal: 'До 30 дней', visible: true },
  { id: 'day', reqType: 'date', name: 'Дата операции', mandatory: true },
  { id: 'sum', reqType: 'money', name: 'Сумма операции', mandatory: true },
  {
    id: 'reason',
    reqType: 'combo',
    name: 'Причина',
    mandatory: true,
    valueList: choices('Операцию совершал не я', 'Деньги списаны дважды', 'Товар не получен'),
  },
  { id: 'papers', reqType: 'multiselect', name: 'Что у вас есть', valueList: choices('Чек', 'Договор', 'Переписка') },
  { id: 'answer', reqType: 'radio', name: 'Как ответить', defVal: '1', valueList: choices('Письмом', 'Звонком') },
  { id: 'land', reqType: 'combo', name: 'Страна продавца', dictionaryName: 'countries', dictionaryField: 'code' },
  { id: 'shop', reqType: 'latinstring', name: 'Продавец, как в выписке', maxLen: 25 },
  { id: 'terminal', reqType: 'number', name: 'Номер терминала', minLen: 8, maxLen: 8, comment: 'Восемь цифр из чека' },
  { id: 'approval', reqType: 'regexpr', name: 'Код авторизации', regExpr: '^[0-9A-Z]{6}$' },
  { id: 'asked', reqType: 'boolean', name: 'Продавец уже знает' },
  { id: 'story', reqType: 'textarea', name: 'Что произошло', maxLen: 500 },
]

/**
 * Both the catalogue entry and serviceTypeList in subject.ts use this constant, which keeps the
 * two names equal.
 */
export const fpsServiceName = 'Смена счета для переводов СБП'

/**
 * The page's path travels as the defVal of a label. The entry has no for-flags, so no product
 * lists it among its allowed services.
 */
const link = (name: string, defVal: string) => ({
  name,
  clientView: false,
  fields: [{ id: 'page', reqType: 'label', defVal }],
})

/**
 * Add new entries at the end. One put in earlier shifts the ids after it, and delivery.ts names
 * 502, now the certified copy of a contract, for one of its branches.
 */
const services: readonly Omit<SandboxService, 'id'>[] = [
  {
    name: 'Оспаривание операции',
    keyWords: 'оспорить чужое списание вернуть деньги',
    forCard: true,
    fields: disputeFields,
    isFavorite: true,
  },
  {
    name: 'Заверенная копия договора',
    forAccount: true,
    forDeposit: true,
    forCredit: true,
    deliveryTypes: ['INTERNET_BANK', 'EMAIL', 'SUBDIVISION', 'COURIER', 'MAIL'],
    fee: 150,
  },
  { name: 'Письмо о реквизитах с печатью', forAccount: true, forCard: true, document: 'ready' },
  { name: 'Архивная выписка', forAccount: true, document: 'failed' },
  { name: 'Расчет налога с процентов', forDeposit: true, document: 'lost' },
  link('Частичное досрочное погашение кредита', '/creditEarlyRepaymentPartly'),
  link('Полное досрочное погашение кредита', '/creditEarlyRepaymentFull'),
  { name: 'Ежемесячный отчет на E-mail', forCard: true, deliveryTypes: ['EMAIL'], uiAnchor: 'report' },
  { name: fpsServiceName, forAccount: true, forCard: true, keyWords: 'СБП fpsChangeAccountCard' },
  { name: 'SMS о предстоящем платеже', forCredit: true, isTrusted: true, isTrustedConfirmed: true },
  {
    name: 'Уточнение реквизитов платежа',
    forAccount: true,
    fields: [{ id: 'text', reqType: 'textarea', name: 'Что нужно исправить', mandatory: true, maxLen: 210 }],
  },
  {
    name: 'Перенос даты платежа по кредиту',
    forCredit: true,
    fields: [{ id: 'day', reqType: 'number', name: 'Новое число месяца', mandatory: true, maxLen: 2 }],
  },
]

/**
 * The third entry, for example, gets id '503' and priority 3, and documentGeneration is true
 * because its document is 'ready'; 'failed' and 'lost' count as well. The entry is spread last so
 * that it can override the defaults, as link does with clientView.
 */
export const demoServices: readonly SandboxService[] = services.map((service, index) => ({
  id: String(501 + index),
  priority: index + 1,
  clientView: true,
  documentGeneration: service.document !== undefined,
  ...service,
}))
