/** The fields that the client adds to every service form and leaves out of every request. */
const additionalFields = {
  serviceName: '__service_name',
  from: '__from',
  currency: '__currency',
  templateName: '__template_name',
  trustedLabel: '__trusted_label',
  commission: '__commission',
  offerSwitcher: '__offer_switcher',
} as const

export const servicePaymentFieldNames = {
  additionalFields,
  additionalFieldsIds: new Set<string>(Object.values(additionalFields)),
  /** The id of a service payment's schedule. */
  periodPaymentId: 'ServicePayment',
} as const
