/*
 * Supplies ready descriptors of a questionnaire, as single fields and as groups of fields. The
 * choices get their codes from choicesOf, and fields that depend on an answer refer to those
 * codes: plate through showOptions, the employer group and the address through valueForShow. The
 * order of the labels therefore decides which answer brings up which field, and a label put in
 * anywhere but at the end shifts the codes after it.
 */
import type { DynamicFieldDescriptor, RequisiteGroup } from '@/forms/requisites/descriptors'

/**
 * Codes are strings counted from 1, not from 0. For the property field the second label gets the
 * code "2", which is the value that plate waits for in its showOptions. Without labels the list is
 * empty.
 */
export const choicesOf = (...labels: readonly string[]) =>
  labels.map((label, index) => ({ code: `${index + 1}`, label }))

/** One field of every kind, as the bank describes them. */
export const questionnaire: readonly DynamicFieldDescriptor[] = [
  { id: 'surname', name: 'Фамилия', mandatory: true, maxLen: 40, comment: 'Как в паспорте' },
  { id: 'embossed', name: 'Имя латиницей', type: 'latinstring' },
  { id: 'passport', name: 'Серия и номер паспорта', mask: '9999 999999' },
  { id: 'postcode', name: 'Индекс', type: 'regexpr', regExpr: '^\\d{6}$' },
  { id: 'children', name: 'Детей', type: 'number', maxLen: 2 },
  { id: 'born', name: 'Дата рождения', type: 'DATE' },
  { id: 'income', name: 'Доход в месяц', type: 'money', extId: 'monthlyIncome', useCreditCurrency: true },
  { id: 'country', name: 'Гражданство', type: 'combo', dictionary: 'COUNTRY' },
  { id: 'region', name: 'Регион', type: 'numcombo', dictionary: 'REGION' },
  { id: 'town', name: 'Город', dictionary: 'CITY' },
  {
    id: 'property',
    name: 'Имущество',
    type: 'multiselect',
    valueList: choicesOf('Квартира', 'Автомобиль', 'Дача'),
    childs: [{ id: 'plate', name: 'Номер автомобиля', mask: 'c999cc', showOptions: [{ value: '2' }] }],
  },
  {
    id: 'work',
    name: 'Занятость',
    type: 'radio',
    mandatory: true,
    valueList: choicesOf('Работаю', 'Не работаю'),
    dependencyReqGroups: [
      {
        valueForShow: '1',
        reqGroup: {
          id: 'employer',
          name: 'Работодатель',
          requisites: [
            { id: 'title', name: 'Организация', mandatory: true },
            { id: 'salary', name: 'Оклад', type: 'money', useCreditCurrency: true },
          ],
        },
      },
    ],
  },
  {
    id: 'debts',
    name: 'Кредит',
    type: 'combo',
    allowSetCount: 3,
    valueList: choicesOf('Ипотека', 'Потребительский'),
    dependencyReqs: [{ valueForShow: '1', requisite: { id: 'address', name: 'Адрес залога', mandatory: true } }],
  },
  { id: 'note', name: 'Что ещё нам стоит знать', type: 'textarea', maxLen: 200 },
  { id: 'papers', name: 'Справка о доходах', type: 'attachment', attachSettings: { count: 3, maxOneFileSize: 1 } },
  { id: 'bureau', name: 'Разрешаю запрос в бюро', type: 'boolean', extId: 'consentBki', comment: 'Текст согласия' },
]

/**
 * Here allowSetCount belongs to a whole group, whereas the debts field above carries its own. The
 * ids in these groups repeat none of those in the questionnaire, so both lists can be used side by
 * side without two fields sharing an id.
 */
export const questionnaireGroups: readonly RequisiteGroup[] = [
  {
    id: 'contacts',
    name: 'Контактное лицо',
    allowSetCount: 2,
    requisites: [
      { id: 'name', name: 'Имя', mandatory: true },
      { id: 'phone', name: 'Телефон', mask: '+7 (999) 999-99-99' },
    ],
  },
  {
    id: 'delivery',
    name: 'Где получить',
    requisites: [
      {
        id: 'city',
        name: 'Регион офиса',
        type: 'combo',
        dictionary: 'REGIONDELIVERYDIVISIONCREDIT',
        extId: 'officeCityFront',
      },
      { id: 'office', name: 'Офис', type: 'combo', dictionary: 'DELIVERYDIVISIONCREDIT', extId: 'office' },
    ],
  },
]
