/*
 * Ties the identifiers of a housing payment to the form's `description`. Once the requisites in
 * the form are complete they become a question, and the answer is read from the page's entry as
 * `isZkuPayment`, which decides whether the fields are drawn. An effect compares that flag and the
 * identifiers with those recorded in a ref; on a relevant difference it clears hidden values and
 * rewrites the purpose through `housingPurpose`. As this also changes the form that the effect
 * watches, the ref has to be updated before the form is.
 */
import { useEffect, useEffectEvent, useMemo, useRef } from 'react'
import { shallowEqual } from 'react-redux'
import { quietRequest } from '@/core/api/quietRequest'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { InputField } from '@/forms/fields/InputField'
import { FormSection } from '@/forms/state/BoundForm'
import { anyField, type Form } from '@/forms/state/declareForm'
import { selectForm } from '@/forms/state/formSlice'
import { check } from '@/forms/validation/check'
import { type Rule, validateOneField } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { unmaskGUID } from '@/i18n/masks/documents'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { maskTemplates } from '@/i18n/masks/templates'
import { Tips } from '@/ui/blocks/Tips'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPageId } from '../paymentPages'
import { transferCommonActions } from '../transferCommonActions'
import { getMaxDescriptionLength, type VatId, type VatValues } from '../vat/vat'
import { housingPurpose, type ZkuValues } from './housingBill'
import type { HousingCharge } from './housingCharge'

declare module '@/core/data/configs' {
  interface CommonTransferConfig {
    /** The requisites by which the bank tells whether a recipient is paid for housing. */
    readonly searchZkuOptions?: readonly string[]
    readonly checkZkuPaymentsText?: string
  }
}

type FieldMap = Readonly<Partial<Record<string, string>>>

interface ZkuFieldsProps {
  readonly pageId: PaymentPageId
  readonly form: Form<VatValues & { readonly zku: ZkuValues }>
  readonly vatId: VatId | undefined
  /** The form's fields by the bank's search keys, if their names differ. */
  readonly fieldMap?: FieldMap
  /** The bill that is being paid. */
  readonly bill: HousingCharge | undefined
}

const { inn, bic, kpp, accountNumber, required, pattern } = validators
const keyRules: Readonly<Partial<Record<string, Rule>>> = { toInn: inn, inn, bic, kpp, account: accountNumber }
const codeRules = { ipd: validators.ipd, jku: validators.jku, els: validators.els }
const nothing: ZkuValues = {}

/** Returns undefined while one of the requisites is incomplete. */
function questionOf(state: RootState, form: string, fieldMap: FieldMap | undefined) {
  // Without this permission the result is undefined too, however complete the requisites are.
  if (!selectData(dataIds.USER)(state).actions?.canCheckZkuPayment) return undefined
  const values = selectForm(state, form)?.values ?? {}
  const entries = (selectData(dataIds.CONFIGS)(state).commonTransfer?.searchZkuOptions ?? []).map(key => {
    const value = values[fieldMap ? (fieldMap[key] ?? '') : key]
    const text = key === 'account' ? unmaskAccountNumber(getStringValue(value)) : getStringValue(value)
    // A field that the form has no value for is sent as null and doesn't hold up the question,
    // while an empty string does: for `toInn` undefined gives null and passes, but `''` fails the
    // check below.
    return [key, value === undefined ? null : text] as const
  })
  const isReady = entries.every(
    ([key, value]) => value === null || (value && validateOneField({ handler: keyRules[key] }, value) === undefined),
  )
  return isReady ? Object.fromEntries(entries) : undefined
}

const hasAccount = ({ jku, els }: ZkuValues) => Boolean(jku || els)
const hasHouse = ({ guid }: ZkuValues) => Boolean(unmaskGUID(guid))

/** Drops the values of hidden fields, which would still go into the purpose. */
function withoutHidden(zku: ZkuValues): ZkuValues {
  // These conditions mirror `visible` in `ZkuFieldsBlock`, so change both together. With a house
  // all the fields are shown, and those filled from a bill stay shown as well.
  if (zku.showFilledFields || hasHouse(zku)) return zku
  const { 'guid-ngp': _flat, 'guid-nkgp': _room, 'guid-fio': _name, payPeriod, ...shown } = zku
  // The period is shown for an account even without a house. So `jku` with a period keeps both and
  // loses only the flat, room and name, whereas `ipd` with a period loses the period.
  return hasAccount(zku) && payPeriod ? { ...shown, payPeriod } : shown
}

function ZkuFieldsBlock({ zku }: { readonly zku: ZkuValues }) {
  const text = useSelector(selectData(dataIds.CONFIGS)).commonTransfer?.checkZkuPaymentsText
  const { showFilledFields: isFilled, payPeriod } = zku
  const isOfAccount = hasAccount(zku)
  const isOfHouse = hasHouse(zku)
  // A bill that brings a period but neither `jku` nor `els` makes both of them required; typing
  // either one clears this.
  const lacksAccount = Boolean(isFilled && payPeriod) && !isOfAccount
  // A flat, a room or a name from the bill also requires the house to which it belongs.
  const needsHouse = lacksAccount || Boolean(isFilled && (zku['guid-ngp'] || zku['guid-nkgp'] || zku['guid-fio']))
  const periodTip = payPeriod ? localize('payments/ZKU/usedPeriod', payPeriod) : 'payments/ZKU/necessaryPeriod'

  // `ipd` gets neither the tip about the period nor the required rule, because `hasAccount` looks
  // only at `jku` and `els`.
  const code = (name: 'ipd' | 'jku' | 'els', mask: string, placeholder: string) => (
    <InputField
      name={anyField(name)}
      labelText={`payments/ZKU/${name}/labelText`}
      tipText={name !== 'ipd' && zku[name] ? periodTip : undefined}
      validate={check(
        { handler: name !== 'ipd' && lacksAccount && required },
        { handler: codeRules[name], message: `payments/ZKU/${name}/errorText` },
      )}
      mask={mask}
      placeholder={placeholder}
    />
  )
  return (
    <FormSection name="zku">
      {text && <Tips text={text} />}
      {code('ipd', maskTemplates.chargeDocumentId, '00LL000000-00-0000')}
      {code('jku', maskTemplates.chargeServiceId, '00LL000000-00')}
      {code('els', maskTemplates.chargePersonalAccount, '00LL000000')}
      <InputField
        name={anyField('payPeriod')}
        labelText="payments/ZKU/payPeriod/labelText"
        placeholder="ММ.ГГГГ"
        mask={maskTemplates.payPeriod}
        visible={isOfAccount || isOfHouse || Boolean(isFilled && payPeriod)}
        validate={check(
          { handler: pattern, regExp: /^(0[1-9]|1[0-2])\.\d{4}$/, message: 'payments/ZKU/payPeriod/errorText' },
          { handler: (isOfAccount || isOfHouse) && required },
        )}
        required
      />
      <InputField
        name={anyField('guid')}
        labelText="payments/ZKU/guid/labelText"
        placeholder="00000000-0000-0000-0000-000000000000"
        mask={maskTemplates.chargeHouseId}
        tipText={zku.guid && !(payPeriod && zku['guid-fio']) ? 'payments/ZKU/guid/activeTipText' : undefined}
        validate={check({ handler: needsHouse && required })}
      />
      {(['guid-ngp', 'guid-nkgp', 'guid-fio'] as const).map(name => (
        <InputField
          key={name}
          name={anyField(name)}
          labelText={`payments/ZKU/${name}/labelText`}
          placeholderText={`payments/ZKU/${name}/placeholderText`}
          visible={isOfHouse || Boolean(isFilled && zku[name])}
          validate={check({ handler: name === 'guid-fio' && isOfHouse && required })}
          required={name === 'guid-fio'}
        />
      ))}
    </FormSection>
  )
}

/** Asks whether the recipient is paid for housing. If so, shows the identifiers and writes them into the purpose. */
export function ZkuPaymentFields({ pageId, form, vatId, fieldMap, bill }: ZkuFieldsProps) {
  // Kept between renders and made anew only for another page, since `send` is bound to `pageId`.
  const asker = useMemo(
    () =>
      quietRequest({
        wait: 0,
        send: (requisites: object) => transferCommonActions.isZkuPayment(pageId, requisites),
        // The check puts its own answer into the page's entry.
        take: () => undefined,
      }),
    [pageId],
  )
  // `questionOf` builds a new object on each call, so `shallowEqual` is what keeps unrelated
  // changes in the store from looking like a new question.
  useQuestion(
    asker,
    useSelector(state => questionOf(state, form.name, fieldMap), shallowEqual),
  )
  // The checks below compare with `false` strictly, so that a missing answer isn't taken for a no.
  const isHousing = useSelector(state => selectPaymentEntry(state, pageId).isZkuPayment)
  const zku = useSelector(state => form.values(state).zku ?? nothing, shallowEqual)

  // Starts with the current values, so the first run of the effect finds no difference and leaves
  // the initial purpose as it is.
  const written = useRef({ zku, isHousing })
  // Reads the latest `form`, `vatId` and `bill` without making them triggers: a new VAT choice
  // alone doesn't rewrite the purpose from here.
  const follow = useEffectEvent(() => {
    const values = form.values()
    const kept = withoutHidden(zku)
    // Recorded before the form changes: when `kept` comes back as the new `zku`, it equals the
    // record and the effect doesn't write again.
    written.current = { zku: kept, isHousing }
    if (!shallowEqual(kept, zku)) form.change('zku', kept)
    const maxLength = getMaxDescriptionLength(vatId, values, getState())
    // Empty identifiers make `housingPurpose` cut the old marks and all that follows them: `За
    // дом<ИПД1>Анна` becomes `За дом`. The form itself keeps `zku`.
    const identifiers = isHousing === false && !bill ? nothing : kept
    form.change('description', housingPurpose(identifiers, values.description ?? '', bill, maxLength))
  })
  useEffect(() => {
    const { zku: known, isHousing: wasHousing } = written.current
    // The answer is recorded even if nothing is written, so that the next run compares with the
    // latest one.
    written.current = { zku: known, isHousing }
    // A template has its identifiers only in the purpose, where they stay as long as the recipient does.
    const isOver = wasHousing && isHousing === false && !bill
    // After a no the marks are gone from the purpose but their values are still in the form, so a
    // later yes writes them back.
    const isBack = isHousing && wasHousing === false && !shallowEqual(zku, nothing)
    if (isOver || isBack || !shallowEqual(zku, known)) follow()
  }, [zku, isHousing, bill])

  return isHousing ? <ZkuFieldsBlock zku={zku} /> : null
}
