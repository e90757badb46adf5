/*
 * Lets the customer give, change or end a consent by which chosen banks may pull money from an
 * account here. The outer component takes the consent from a link or from the stored application
 * and loads the list of banks. The inner form turns that consent into initial values, stores them
 * as a snapshot and passes what is submitted to sendPullConsent. The switch governs the rest:
 * while it is off, the account, the banks and the terms are hidden.
 */
import { useEffect, useLayoutEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { listRequired } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { fetchFpsBanks } from '@/products/banks/fpsBanks'
import { productData } from '@/products/fpsProductSelectors'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { SafeHtml } from '@/ui/SafeHtml'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { bankItemsMap, otherBanks } from '../bankItems'
import { FpsProductField } from '../FpsProductField'
import { me2mePullUtils, type PullConsent } from './me2mePullUtils'
import {
  askingBanks,
  commissionLink,
  consentForm,
  isConsentUnchanged,
  me2mePullRequestActions,
  prepareData,
  sendPullConsent,
} from './pullConsent'
import './Me2MePullRequestForm.css'

declare module '@/core/data/configs' {
  interface Configs {
    /** Its description is markup. */
    readonly fpsMe2MePullApp?: { readonly description?: string }
  }
}

const { fields } = consentForm
const types = [{ id: dataIds.ME2ME_APPLICATIONS, forced: true }, dataIds.OFFERS] as const
/**
 * Made once for the module, because each call of otherBanks creates a new selector. One made
 * during rendering would have no earlier result to reuse and would return a new array each time.
 */
const selectBanks = otherBanks(askingBanks)
const checkBanks = check({ handler: listRequired, message: 'payments/budget/bankValidation', validateAsArray: true })

function Form({ consent, byLink }: { readonly consent: PullConsent; readonly byLink: string | undefined }) {
  // Worked out once per mount, so an update of the store doesn't reset the form. A consent with
  // other content reaches the form through the key that the parent sets.
  const [initialValues] = useState(() => prepareData(consent, getState()))
  // A layout effect runs before the browser paints, so the snapshot is stored by the time the
  // customer sees the form.
  useLayoutEffect(() => void me2mePullRequestActions.setInitialSnapshot(initialValues), [initialValues])
  const { changeAll } = useForm(consentForm)
  // A value that isn't set yet counts as not agreed.
  const isAgreed = useSelector(state => consentForm.values(state).agreed === true)
  const isUnchanged = useSelector(isConsentUnchanged)
  const description = useSelector(selectData(dataIds.CONFIGS)).fpsMe2MePullApp?.description
  const offer = findOffer(useSelector(selectData(dataIds.OFFERS)), 'fpsMe2MePullApplication')
  // Compares the fields of the result, so a new object with equal fields doesn't render the form
  // again.
  const commission = useSelector(commissionLink, shallowEqual)
  const products = useSelector(me2mePullUtils.availableProducts)
  const banks = useSelector(selectBanks)

  // Switching off empties the account and the banks, so hidden fields keep no old choice.
  // Switching on again leaves the banks empty without a link, and with one brings back the bank
  // that the form began with.
  const follow = (_: string, isOn: boolean) => {
    if (!isOn) changeAll({ source: '', banks: [] })
    // The customer can't pick the bank of a link, so it is filled in again.
    else if (byLink) changeAll({ banks: initialValues.banks })
  }
  return (
    <BoundForm
      form={consentForm}
      data-form-id="Me2MePullRequestForm"
      className="ryx-form"
      initialValues={initialValues}
      onSubmit={values => sendPullConsent(values, byLink)}
    >
      <h2 className="ryx-block-title">
        <span>
          <Text k="common/allow" /> <Text k="fps/request/allowTransactions" />
        </span>
      </h2>
      {description ? (
        <SafeHtml html={description} />
      ) : (
        <p>
          <Text k="fps/me2me/infoText" />
        </p>
      )}
      <SwitchField name={fields.agreed} labelText="fps/me2me/agreed" onSwitch={follow} switch />
      {isAgreed && (
        <>
          <FpsProductField
            name={fields.source}
            labelText="fps/debitAccount"
            pickText="fps/debitAccount/choose"
            items={products}
          />
          <ProductPicker
            name={fields.banks}
            labelText="payments/fps/sourceBank"
            pickText="payments/budget/selectReceiverBank"
            items={banks}
            itemsMap={bankItemsMap}
            validate={checkBanks}
            readOnly={Boolean(byLink)}
            doNotCheckOneRequiredItem
            multiple
            groupByLetter
            itemsInList
            applyOnClose
            noClearOnPick
            required
          />
        </>
      )}
      {byLink && <CommissionBlock commission={commission} displayWhenZeroAmount />}
      {/* Nobody has to agree to what they are ending. */}
      {isAgreed && <OfferAgreementField data={offer} />}
      {byLink && <FpsAgreementSwitcher />}
      <SbpLogo />
      <SubmitButton disabled={isUnchanged}>
        <Text k="user/bankServices/submit" />
      </SubmitButton>
    </BoundForm>
  )
}

/** Lets the customer's other banks take money without asking here each time. A link proposes one of them. */
export function Me2MePullRequestForm({ query }: { readonly query: URLSearchParams }) {
  useEffect(() => void fetchFpsBanks(askingBanks), [])
  // Undefined until the store has an entry for this filter. The status below then counts as
  // fetching, which covers the first render, before the effect has run. An entry with an empty
  // list keeps its own status, so a load that failed can be shown and repeated.
  const list = useSelector(state => state.fpsBanks[askingBanks])
  const stored = useSelector(me2mePullUtils.actualApplication)
  // A missing or empty isCustomUrl becomes undefined, which means that no link was followed.
  const byLink = query.get('isCustomUrl') || undefined
  // A link goes before the stored application: the form then starts as agreed, with the bank from
  // bankId as its only one.
  const consent = byLink ? { agreed: true, bankIds: [query.get('bankId') ?? ''] } : stored
  // The confirmation reads the banks again. The form stays meanwhile, so that the customer's changes aren't lost.
  const banks = list?.data.length ? { status: fetchStatuses.FETCHED } : (list ?? { status: fetchStatuses.FETCHING })
  // The key is the content of the consent as JSON. An application that is loaded again with the
  // same content keeps the form and the customer's changes, while other content mounts a new form
  // with new initial values.
  return (
    <Page className="ryx-pull-consent">
      <RequireData types={types} optional={productData}>
        <FetchStatusView state={banks} onReload={() => void fetchFpsBanks(askingBanks)}>
          <Form key={JSON.stringify([byLink, consent])} consent={consent} byLink={byLink} />
        </FetchStatusView>
      </RequireData>
    </Page>
  )
}
