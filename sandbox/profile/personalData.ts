/*
 * Shows, prints and changes the customer's personal data. What leaves through these routes has
 * passed `asShown`, so some customers get values partly hidden by asterisks, and their form sends
 * the same hidden values back. `changeRecord` therefore compares each sent field with what was
 * shown, not with what is stored. A change goes through `serveRequest` as a document: the new
 * record is worked out and checked first, and stored when the document is executed.
 */
import * as v from 'valibot'
import type { UserInfo } from '@/core/data/customer'
import { DocType } from '@/documents/documentTypes'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { formatDateFromServer, formatInsuranceFromServer } from '@/i18n/person/personalData'
import type { Bank } from '../bank'
import { mailRequest, readBody } from '../body'
import type { Customer } from '../customer'
import { type Printed, print } from '../documents/pdf'
import { type BankRequest, serveRequest } from '../documents/serveRequest'
import { countries } from '../forms/places'
import { sendMail } from '../mail'
import { merge } from '../merge'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { lists } from '../transfers/budgetLists'
import { asShown, keepRecord, mapFields, maskingFieldsOf, recordOf, shownValue } from './personalRecords'

/**
 * The names of groups and fields aren't checked here. `changeRecord` looks up just those that
 * `mapFields` goes through, so a further name in the request has no effect.
 */
const change = v.record(v.string(), v.record(v.string(), v.nullish(v.string())))

/** The customer can't change this group here: the tax number and the names are changed in an office. */
const fixedGroup = 'personalData'

const countryName = (id: string | undefined) => countries.find(country => country.id === id)?.nameShort
const documentName = (id: string | undefined) => lists.personDocTypes.find(type => type.id === id)?.name

/**
 * Adds the readable names for the codes of countries and documents. They are meant for the
 * document's model and don't get into the stored record. An unknown or missing code gives an
 * undefined name.
 */
const withNames = (record: UserInfo) =>
  merge(record, {
    birthPlaceDate: { citizenshipName: countryName(record.birthPlaceDate?.citizenship) },
    passport: { personalIdDocTypeName: documentName(record.passport?.personalIdDocType) },
    arrivalDoc: { residenceIdDocTypeName: documentName(record.arrivalDoc?.residenceIdDocType) },
    address: { countryName: countryName(record.address?.country) },
  })

/**
 * Each check refuses by throwing, and nothing is stored before `execute`, so a refused request
 * leaves the record as it was.
 */
function changeRecord(bank: Bank, customer: Customer, sent: v.InferOutput<typeof change>): BankRequest {
  const before = recordOf(bank, customer)
  const after = mapFields(before, (stored, field, group) => {
    // A missing group is refused, but a field that is missing or null within a group counts as
    // emptied.
    const value = (sent[group] ?? refuse('В заявлении заполнены не все разделы'))[field.name] ?? undefined
    // An untouched field comes back as it was shown. A phone stored as 9005550177 may be shown as
    // 900*****77; when that text returns, the stored number is kept. This test must come before
    // the next two, or untouched names and hidden values would be refused.
    if (value === shownValue(customer, field, stored)) return stored
    if (group === fixedGroup) refuse('ФИО и ИНН меняются только в отделении банка')
    // An asterisk here means that a hidden value was edited in part. Storing it would replace the
    // real characters with asterisks.
    return value?.includes('*') ? refuse('Введите новое значение целиком, без звездочек') : value
  })
  // The address may be left empty; a filled one must pass the same check as for sending the data
  // by mail.
  const email = after.contacts?.email
  if (email && !v.is(mailRequest, { email })) refuse('Адрес электронной почты указан неверно')

  // Taken from `before`, so that the document can carry the old passport beside the new one.
  const current = withNames(asShown(customer, before))
  // The document names what it empties. What was empty before is left out.
  const emptied = mapFields(after, (value, { name }, group) => value || (Reflect.get(before[group] ?? {}, name) && ''))
  // The model holds the values as shown, with asterisks where they apply, while `execute` stores
  // `after`, which has the full ones.
  return {
    model: {
      ...withNames(asShown(customer, emptied)),
      currentPersonalData: asShown(customer, before).personalData,
      currentPassport: current.passport,
    },
    // The record is stored before the change is announced, so that whoever reads it again on the
    // announcement gets the new data.
    execute() {
      keepRecord(bank, customer, after)
      bank.storeOf(customer.id).announce('server:clientInfo', 'changed')
    },
  }
}

export function personalDataRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/masking/fields', context => context.json({ list: maskingFieldsOf(context.get('customer')) }))

  routes.get('/v1/users/info', context => {
    const customer = context.get('customer')
    return context.json(asShown(customer, recordOf(bank, customer)))
  })

  serveRequest(routes, bank, {
    method: 'PUT',
    path: '/v1/users/info',
    docType: DocType.userInfoType,
    title: 'Изменение персональных данных',
    body: change,
    request: (sent, customer) => changeRecord(bank, customer, sent),
  })

  routes.post('/v1/users/mail', async context => {
    const { email } = await readBody(context, mailRequest)
    sendMail(context.get('customer'), `Личные данные отправлены на ${email}`)
    return context.json({ result: true })
  })
}

const printedRecord = ({ personalData, birthPlaceDate, passport = {}, contacts, ...record }: UserInfo): Printed => ({
  title: 'Личные данные',
  blocks: [
    {
      rows: [
        ['ФИО', personalData?.nameFull],
        ['ИНН', personalData?.inn],
        ['СНИЛС', formatInsuranceFromServer(record.addInfo?.insuranceNumber)],
        ['Дата рождения', formatDateFromServer(birthPlaceDate?.birthDate)],
        ['Место рождения', birthPlaceDate?.birthPlace],
        ['Паспорт', `${passport.passportSeries} ${passport.passportNumber}`],
        ['Выдан', `${formatDateFromServer(passport.passportDate)}, ${passport.passportPlace}`],
        ['Адрес регистрации', record.address?.fullAddress],
        ['Адрес проживания', record.livingAddress?.fullAddress],
        ['Мобильный телефон', formatPhoneFromServer(contacts?.mobilePhone)],
        ['Электронная почта', contacts?.email],
      ],
    },
  ],
})

export function personalDataFiles(files: Routes, bank: Bank) {
  files.get('/v1/users', context => {
    const customer = context.get('customer')
    // Printed from the shown record, so the file hides the same characters as the page does.
    return print(context, printedRecord(asShown(customer, recordOf(bank, customer))))
  })
}

const titles = {
  PersonalData: 'Персональные данные',
  BirthPlaceDate: 'Дата и место рождения',
  Passport: 'Документ, удостоверяющий личность',
  ArrivalDoc: 'Документ на право пребывания',
  MigrationCard: 'Миграционная карта',
  Address: 'Адрес регистрации',
  Contacts: 'Контакты',
  AddInfo: 'Дополнительные сведения',
}

/**
 * These ids begin with a capital letter, unlike the groups of the record: `PersonalData` stands
 * for `personalData`. That block is disabled to agree with `changeRecord`, which refuses changes
 * in the same group.
 */
export const blockConfigs = Object.entries(titles).map(([id, label]) => ({
  header: { id, labels: [{ language: 'ru', label }] },
  isDisabled: id === 'PersonalData',
}))
