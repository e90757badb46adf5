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
  /** Under this name the schedules keep that of a service payment. */
  periodPaymentId: 'ServicePayment',
} as const
