/*
 * Shows one form for two tasks: linking a card to an alias, and removing the link that exists.
 * Whether `selectAliasLink` finds a link decides which: with a link the fields are read-only and
 * filled from it, without one the customer picks a type, an alias and a card. Submitting goes to
 * `sendAliasRequest`, which looks at the same link to choose the task. After success the link is
 * read again, and the form changes over to the other task while the page stays open.
 */
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { Text, useTranslator } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { productNameWithLastDigits } from '@/i18n/numbers/productNumbers'
import { getPhones } from '@/i18n/person/userDocuments'
import { localizeText } from '@/i18n/translate'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { CardRecord } from '@/products/productRecords'
import { Tips } from '@/ui/blocks/Tips'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { needed } from '../bankDetails'
import { AliasTypeField, VisaLogo } from './AliasTypeField'
import {
  visaAliasForm as form,
  readAliasLink,
  selectAliasCards,
  selectAliasLink,
  sendAliasRequest,
  startingAlias,
  type VisaCardAliasLink,
} from './aliasLink'
import { findAliasType, isEmail, isPhone, labelOf, maxLengthOf, selectAliasTypes, selectVisaInfo } from './aliasTypes'

const { fields } = form
const { USER, CARDS, ALIAS_TYPES, OFFERS, CONFIGS, CURRENCIES, CARD_ALIAS_LINKS } = dataIds
/**
 * CONFIGS and CURRENCIES aren't in this list, because the page passes them separately as
 * `optional`. The settings in `visaInfo` are accordingly read with `?.`.
 */
const types = [{ id: USER, forced: true }, { id: CARD_ALIAS_LINKS, forced: true }, CARDS, ALIAS_TYPES, OFFERS]

/**
 * `startingAlias` puts this very text in the field when the bank has no e-mail address for the
 * customer. The check turns it into an error, so the text can't be sent as an alias. Both places
 * must use the same translation key.
 */
const isKnown: FieldCheck = alias =>
  alias === localizeText('visaDirectService/alias/email/notAvailable') ? 'visaDirectService/error/alias' : undefined
const checkAlias = check(needed('visaDirectService/error/alias'), isKnown)
const checkCard = check(needed('visaDirectService/error/card'))

const cardItemsMap = {
  title: ({ systemName }: CardRecord) => systemName,
  description: (card: CardRecord) => productNameWithLastDigits(card),
  picture: productItemsMap.picture,
}

interface OfLink {
  readonly link: VisaCardAliasLink | undefined
}

/**
 * A linked phone is offered as the only item, built from the link itself, because it may come
 * partly hidden and then wouldn't match the phones of the user. An e-mail is read-only even
 * without a link, since it is filled in from the user's data.
 */
function AliasField({ link }: OfLink) {
  const type = useSelector(state => findAliasType(form.values(state).aliasTypeId, state))
  const user = useSelector(selectData(USER))
  const field = { name: fields.alias, labelText: labelOf(type), validate: checkAlias, required: true }
  return isPhone(type) ? (
    <ProductPicker
      {...field}
      pickerId={PICKER_NAME.VISA_DIRECT_ALIAS}
      emptyText="visaDirectService/alias/phone/notAvailable"
      items={link ? [{ id: link.alias, name: phone(link.alias, false, false, true) }] : getPhones(user)}
      itemsMap={{ title: 'name' }}
      readOnly={Boolean(link)}
    />
  ) : (
    <InputField
      {...field}
      placeholderText="visaDirectService/alias/placeholder"
      maxLength={maxLengthOf(type)}
      readOnly={Boolean(link) || isEmail(type)}
    />
  )
}

function AliasForm({ link }: OfLink) {
  const translate = useTranslator()
  const serviceText = useSelector(selectVisaInfo)?.serviceText
  // The types are sorted by code, so the first one is the default. It is undefined if no type is
  // active.
  const [first] = useSelector(selectAliasTypes)
  // The search covers inactive types too, so an old link can still show its type. If the type is
  // gone altogether, the picker keeps its usual items.
  const linkedType = useSelector(state => link && findAliasType(link.aliasTypeId, state))
  const cards = useSelector(selectAliasCards)
  const offer = findOffer(useSelector(selectData(OFFERS)), 'visaDirectServiceType')
  // The link's alias wins. Without a link the alias starts from the default type: the known
  // address for an e-mail type, otherwise an empty text.
  const alias = useSelector(state => link?.alias ?? startingAlias(first?.id, state))
  // Runs when the type is picked or cleared, and reads the form at that moment, because the values
  // from the last render could still hold the old type. Changing to a phone type empties the
  // alias; changing to an e-mail type fills in the known address.
  const prepareAlias = () => form.change('alias', startingAlias(form.values().aliasTypeId, getState()))
  // The starting values depend on the link, and `enableReinitialize` applies them again when they
  // change. Without it, the form would go on showing the old values after a link has been made or
  // removed.
  return (
    <BoundForm
      form={form}
      className="ryx-page"
      initialValues={{ aliasTypeId: link?.aliasTypeId ?? first?.id, alias, cardId: link?.cardId }}
      enableReinitialize
      onSubmit={sendAliasRequest}
    >
      <Page
        title={translate('visaDirectService/page/title')}
        footer={
          <SubmitButton>
            <Text k={link ? 'visaDirectService/alias/unset' : 'visaDirectService/alias/set'} />
          </SubmitButton>
        }
      >
        <VisaLogo />
        {serviceText && <Tips text={serviceText} />}
        <AliasTypeField
          name={fields.aliasTypeId}
          readOnly={Boolean(link)}
          {...(linkedType && { items: [linkedType] })}
          {...(!link && { onPick: prepareAlias, onClear: prepareAlias })}
        />
        <AliasField link={link} />
        <ProductPicker
          name={fields.cardId}
          pickerId={PICKER_NAME.VISA_DIRECT_CARDS}
          labelText="visaDirectService/alias/card"
          pickText="visaDirectService/alias/card/choose"
          emptyText="visaDirectService/alias/card/notAvailable"
          items={cards}
          itemsMap={cardItemsMap}
          readOnly={Boolean(link)}
          // A link can be removed even if its card no longer exists.
          {...(!link && { validate: checkCard, required: true })}
        />
        {(!link || offer?.showForDeletion) && <OfferAgreementField data={offer} />}
      </Page>
    </BoundForm>
  )
}

/** Links a card to the alias by which Visa transfers find it, or removes that link. */
export function VisaAliasManagementPage() {
  // Undefined means that there is no link yet, which the form takes as the task of making one.
  const link = useSelector(selectAliasLink)
  // Reads the link and the cards again; `void` drops the promise, as nothing here waits for it.
  useNewDocuments(() => void readAliasLink())
  return (
    <RequireData types={types} optional={[CONFIGS, CURRENCIES]}>
      <AliasForm link={link} />
    </RequireData>
  )
}
