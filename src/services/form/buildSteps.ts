/*
 * Turns a server's answer about a service payment into the step that the form shows. Fields are
 * first marked as phone numbers and given the provider's limits, and `prepareFields` then makes
 * the final fields and defaults from them. The first step goes through the same path, after which
 * the fields common to every form are put around the server's own. The configuration and the
 * customer's rights are read from the store at the time of building, so a later change doesn't
 * alter a finished step.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { Amount } from '@/core/money'
import { getState } from '@/core/store/store'
import { serverPattern } from '@/forms/validation/validators'
import { maskTemplates } from '@/i18n/masks/templates'
import { inlineAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { type OpenService, phoneMask, prepareFields } from './prepareFields'
import type { ServiceField, ServiceStepResponse } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import type { ServiceStep } from './servicePaymentSlice'

const { additionalFields: own } = servicePaymentFieldNames

const limitText = (limit: Amount) =>
  inlineAmount(limit, { currencyIso: currencyCodes.currISOCodeLegacy, softScale: true })

function getMinMaxHint(min: Amount | undefined, max: Amount | undefined): string {
  // With both limits one text names the range, with one limit the text names just that one, and
  // with neither the hint is an empty string.
  if (min && max) return localizeText('hint/minMaxValue', limitText(min), limitText(max))
  if (min) return localizeText('hint/minValue', limitText(min))
  return max ? localizeText('hint/maxValue', limitText(max)) : ''
}

/** Adds the provider's limits after those of the field, which they replace. */
function withLimits(field: ServiceField, { service, pageData }: OpenService): ServiceField {
  if (!field.isAmount) return field
  // Automatic payments have limits of their own. The ordinary ones are not used as a substitute
  // when those are missing, so such a field gets no extra validator.
  const min = pageData.autoPayment ? service.autoMinAmount : service.minSum
  const max = pageData.autoPayment ? service.autoMaxAmount : service.maxSum
  const validatorList = [
    ...(field.validatorList ?? []),
    ...(min ? [{ type: 'MIN_VALUE', value: min, message: localizeText('validation/minValue', limitText(min)) }] : []),
    ...(max ? [{ type: 'MAX_VALUE', value: max, message: localizeText('validation/maxValue', limitText(max)) }] : []),
  ]
  // Replaces any hint the field came with, also by undefined: outside automatic payments, or when
  // the amount is fixed, no range is shown.
  const hints = pageData.autoPayment && !service.fixedAmount ? getMinMaxHint(min, max) : undefined
  return { ...field, validatorList, hints }
}

function withPhoneMarks({ fields = [], tags }: ServiceStepResponse): readonly ServiceField[] {
  const pattern = serverPattern(tags?.phoneField)
  // Only the first field whose id matches is taken, and it is marked whatever its mask or
  // visibility. The phone book setting can mark several more, but only visible, editable, regular
  // fields with one of the two phone masks.
  const named = pattern && fields.find(({ id }) => pattern.test(id))
  const hasPhoneBook = selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.paymentPhoneBook
  const takesPhone = ({ reqType, visible, readOnly, mask }: ServiceField) =>
    reqType === 'regular' && visible && !readOnly && (mask === phoneMask || mask === maskTemplates.phoneValue8)
  return fields.map(field =>
    field === named || (hasPhoneBook && takesPhone(field)) ? { ...field, isPhoneNumber: true } : field,
  )
}

export function buildStep(answer: ServiceStepResponse, open: OpenService): ServiceStep {
  // Has to happen before `prepareFields`, which receives the marks and limits as part of the
  // fields.
  const fields = withPhoneMarks(answer).map(field => withLimits(field, open))
  return {
    ...prepareFields(fields, open),
    tags: answer.tags,
    buttonNext: answer.nextActionAvailable === true,
    buttonBack: answer.backActionAvailable === true,
    confirmToken: answer.confirm?.confirmToken,
  }
}

/** "Квартплата (ООО «Наш дом», ИНН 5029000000)" */
function recipientLine({ name, recipient, recipientINN }: ServiceRecord): string {
  const details = [recipient, recipientINN && localizeText('service/form/serviceName/inn', recipientINN)]
  // Empty details are left out together with their comma: "Gas" with recipient "City" and no INN
  // gives "Gas (City)", and with neither it stays "Gas" without brackets.
  return details.some(Boolean) ? `${name} (${details.filter(Boolean).join(', ')})` : name
}

/**
 * `sourceId` changes two fields: it hides the template's name, which otherwise shows when there is
 * a `templateId`, and it locks the choice of product.
 */
function fieldsBefore({ service, pageData: { templateId, sourceId } }: OpenService): readonly ServiceField[] {
  const canTrust = selectData(dataIds.USER)(getState()).actions?.canAddTrustedRecipients
  return [
    {
      id: own.templateName,
      label: localizeText('serviceStore/field/templateName/label'),
      visible: Boolean(templateId && !sourceId),
    },
    {
      id: own.from,
      label: localizeText('serviceStore/field/product/label'),
      reqType: 'selectProduct',
      mandatory: true,
      readOnly: Boolean(sourceId),
      keepsValue: true,
    },
    {
      id: own.serviceName,
      label: localizeText('serviceStore/field/serviceName/labels'),
      type: 'text',
      classModifiers: 'favorites',
      value: recipientLine(service),
    },
    ...(canTrust ? [{ id: own.trustedLabel, type: 'tip' }] : []),
  ]
}

/**
 * An offer that needs approval becomes a mandatory switch labelled with its text, any other is
 * shown as plain text. Both use the same id, for which `buildFirstStep` sets the default.
 */
function offerField({ offer }: ServiceRecord): readonly ServiceField[] {
  if (!offer) return []
  const field = { id: own.offerSwitcher, isMarkup: true }
  const text = offer.text ?? ''
  return [
    offer.needApprove
      ? { ...field, label: text, reqType: 'boolean', mandatory: true }
      : { ...field, type: 'text', value: text },
  ]
}

/** The server's first fields, between those that every form has. Undefined if the service can't be paid now. */
export function buildFirstStep(answer: ServiceStepResponse, open: OpenService): ServiceStep | undefined {
  // A negative result alone doesn't stop the form: with the confirm type `nextServiceParams` the
  // answer still carries a step to show.
  if (!answer.result && answer.confirm?.confirmType !== 'nextServiceParams') return undefined
  const { fields, defaults, ...step } = buildStep(answer, open)
  return {
    ...step,
    // The first step shows the recipient in a field of its own.
    tags: undefined,
    fields: [...fieldsBefore(open), ...fields, ...offerField(open.service)],
    defaults: { ...defaults, [own.offerSwitcher]: open.service.offerSwitcher },
  }
}
