/*
 * Describes the questions of a form and checks what a customer has answered. The schemas settle
 * the shape of the answers, then readAnswers compares them with the questions asked and replaces
 * attached ids with details of the uploaded files.
 */
import * as v from 'valibot'
import type { DynamicFieldDescriptor, RequisiteGroup } from '@/forms/requisites/descriptors'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { refuse } from '../refusal'
import { uploadedFiles } from './files'

/** A question that has to be answered, unless `more` says otherwise. */
export const field = (
  id: string,
  name: string,
  type: string,
  more: Partial<DynamicFieldDescriptor> = {},
): DynamicFieldDescriptor => ({ id, name, type, mandatory: true, allowSetCount: 1, version: 1, ...more })

export const attachedIds = v.optional(v.array(v.object({ id: v.string() })), [])

const requisite = v.looseObject({ id: v.string(), value: v.optional(v.unknown()), attachInfo: attachedIds })

/**
 * Loose objects keep the keys that aren't named here, so they reach the request's details.
 */
export const answeredGroups = v.array(v.looseObject({ id: v.string(), requisites: v.array(requisite) }))

export const describedFiles = (bank: Bank, customer: Customer, ids: v.InferOutput<typeof attachedIds>) =>
  ids.map(({ id }) => {
    // Looks only among this customer's uploads, so another customer's id is refused too.
    const file = uploadedFiles(bank, customer).get(id) ?? refuse('Файл не найден. Прикрепите его еще раз')
    return { id, fileName: file.name, fileType: file.type, fileSize: file.size }
  })

/** The answers, in the form in which a request's details show them. A missing answer is refused. */
export function readAnswers(
  bank: Bank,
  customer: Customer,
  asked: readonly RequisiteGroup[] | undefined,
  answered: v.InferOutput<typeof answeredGroups>,
) {
  for (const { id, requisites } of asked ?? []) {
    const answers = answered.find(group => group.id === id)?.requisites
    // An empty string counts as missing, and so do false and 0. If the whole group is absent, its
    // first mandatory question is refused.
    const missing = requisites?.find(one => one.mandatory && !answers?.find(answer => answer.id === one.id)?.value)
    if (missing) refuse(`Заполните поле «${missing.name}»`)
  }
  return answered.map(group => ({
    ...group,
    requisites: group.requisites.map(one => ({ ...one, attachInfo: describedFiles(bank, customer, one.attachInfo) })),
  }))
}
