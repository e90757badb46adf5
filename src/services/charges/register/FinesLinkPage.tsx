/*
 * Lets the customer choose and save the documents by which fines are looked for. The draft list of
 * documents lives in the store at charges.IP.fines.tempSearchRequisites, while the form holds the
 * typed text under field names made from each block's searchId. Typing writes the value into the
 * draft, and the draft in turn supplies the form's initial values, so the two stay in step. Saving
 * hands the filled blocks to saveAndSubscribe, and the sheet below shows the requisites already
 * saved.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { declareSlice } from '@/core/store/slice'
import { idSequence } from '@/core/utils/idSequence'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { lengthEquals, regex, required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { upperCase } from '@/i18n/masks/letters'
import { getUserInfoValueByDocType } from '@/i18n/person/userDocuments'
import { localizeText } from '@/i18n/translate'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { ChargesPage } from '../ChargesFrame'
import { AutoSearchSheet } from '../requisites/AutoSearchSheet'
import { RequisitesButtons, saveAndSubscribe } from '../requisites/RequisitesButtons'
import { withChangedBlock, withoutBlock } from '../requisites/requisitesSlice'
import type { DocumentBlock, SearchRequisites } from '../requisites/searchKinds'
import { RegisterFrame } from './RegisterFrame'

const form = declareForm('ChargesFinesIpLinkDocForm')
/**
 * Blocks are added while the page is open, so their fields can't be declared beforehand. A block
 * with searchId 7 gets the field "searchValue7".
 */
const fieldOf = ({ searchId }: DocumentBlock) => anyField(`searchValue${searchId}`)
/**
 * Spaces alone don't count as a number, so such a block is neither saved nor enough to make the
 * other document optional.
 */
const isFilled = ({ searchValue }: DocumentBlock) => Boolean(searchValue?.trim())

/**
 * The draft may not exist yet, so each handler falls back to an empty one: adding a block to an
 * undefined draft gives a list of that block alone. The handlers return new objects and leave the
 * old state untouched.
 */
const edit = declareSlice('charges.IP.fines.tempSearchRequisites', 'CHARGES_FINES_IP.', {
  addWithTypeRequisite: ({ docs = [] } = {}, block: DocumentBlock) => ({ docs: [...docs, block] }),
  removeRequisite: ({ docs = [] } = {}, searchId: string) => ({ docs: withoutBlock(docs, { searchId }) }),
  changeSearchValue: ({ docs = [] } = {}, { searchId, searchValue }: DocumentBlock) => ({
    docs: withChangedBlock(docs, searchId, () => ({ searchValue })),
  }),
})

/** The driver's licence and the car's registration certificate. */
const driversDocuments = [
  { code: '22', word: 'Vu', letters: /^[\dА-ЯЁ]+$/, message: 'validator/digitsCapitalCyrillic' },
  { code: '24', word: 'Sts', letters: /^[\dA-ZА-ЯЁ]+$/, message: 'validator/digitsAndCapitalLetters' },
] as const
/**
 * Equals the number of places in the field's mask, "99**999999". The two must change together, or
 * a fully typed number would fail the length rule.
 */
const length = 10

/**
 * Keeps the order of driversDocuments, whatever order the server sends. A document is dropped if
 * its code isn't among the types or isn't marked with showForSearchDebts. The id comes from the
 * server's record, since blocks refer to their type by that id and not by the code.
 */
const selectKinds = createSelector([selectData(dataIds.PERSON_DOC_TYPES)], types =>
  driversDocuments.flatMap(document => {
    const type = types.find(({ code, showForSearchDebts }) => showForSearchDebts && code === document.code)
    return type ? [{ ...document, id: type.id, name: type.name }] : []
  }),
)

interface DocumentFieldProps {
  readonly kind: ReturnType<typeof selectKinds>[number]
  /**
   * Undefined until the customer adds this document; a link to add it then stands in place of the
   * field.
   */
  readonly block: DocumentBlock | undefined
  /** One document is enough, so the other may stay empty. */
  readonly isNeeded: boolean
}

function DocumentField({ kind, block, isNeeded }: DocumentFieldProps) {
  // These hooks stand above the early return, because they must run whether or not the block
  // exists.
  const initialValue = getUserInfoValueByDocType(useSelector(selectData(dataIds.USER_INFO)), kind)
  const { docNumber: isMasked } = useSelector(maskingFieldsSelector)
  if (!block) {
    // The new block has no searchValue, so its field starts empty. Its searchType is the id by
    // which FinesForm finds the block for this kind on the next render.
    return (
      <StyledLink onClick={() => edit.addWithTypeRequisite({ searchId: idSequence.next(), searchType: kind.id })}>
        <Text k={`charges/fines/ip/search/add${kind.word}Button`} />
      </StyledLink>
    )
  }
  const { searchId } = block
  // The rules apply when the document is needed or something is typed; an optional empty field
  // passes without them. "12АВ345678" with Cyrillic letters suits both documents, with Latin ones
  // only the kind whose pattern includes A-Z. Nine characters fail the length rule for both.
  const checkNumber = check(
    { handler: required },
    {
      handler: lengthEquals,
      length,
      message: ['validator/equalsLength', length, localizeText('numerals/symbols/2')],
    },
    { handler: regex, regex: [kind.letters], initialValue, message: kind.message },
  )
  return (
    <div>
      <InputField
        name={fieldOf(block)}
        labelText={<span>{kind.name}</span>}
        mask="99**999999"
        normalizer={upperCase}
        sensitiveData={isMasked}
        validate={(value, values) => (isNeeded || value ? checkNumber(value, values) : undefined)}
        onChangeValue={searchValue => edit.changeSearchValue({ searchId, searchValue })}
        required={isNeeded}
      />
      <StyledLink onClick={() => edit.removeRequisite(searchId)}>
        <Text k={`charges/fines/ip/search/remove${kind.word}Button`} />
      </StyledLink>
    </div>
  )
}

function Buttons({ docs }: { readonly docs: readonly DocumentBlock[] }) {
  const { valid, handleSubmit } = useForm(form)
  // Blocks left empty are dropped here, so an added but unused document isn't saved.
  const save = handleSubmit(() => saveAndSubscribe('fines', { docs: docs.filter(isFilled) }))
  // With no blocks there is nothing to save, so no handler is passed. If blocks exist but none is
  // filled, each field is needed and empty, and the form's validity reflects that.
  return <RequisitesButtons kind="fines" onSave={docs.length > 0 ? save : undefined} isValid={valid} />
}

/**
 * A document is needed as long as no block is filled. With both fields empty both are required;
 * once the certificate has a number, the licence may stay blank.
 */
function FinesForm() {
  const kinds = useSelector(selectKinds)
  const docs = useSelector(({ charges }) => charges.IP.fines.tempSearchRequisites?.docs)
  // The form takes in new initial values when they change, so the object is rebuilt only when the
  // draft does. A block with searchId 7 becomes an entry "searchValue7" with its number.
  const values = useMemo(
    () => Object.fromEntries(docs?.map(block => [fieldOf(block), block.searchValue]) ?? []),
    [docs],
  )
  // Here docs are the saved requisites, which hide the draft of the same name outside. A saved
  // type that is no longer offered gives a row without a name.
  const rowsOf = ({ docs = [] }: SearchRequisites) =>
    docs.map(({ searchType, searchValue }) => ({
      name: kinds.find(({ id }) => id === searchType)?.name,
      value: searchValue,
    }))
  return (
    <HeaderBlock>
      <BoundForm
        form={form}
        className="ryx-form ryx-charges__form"
        initialValues={values}
        enableReinitialize
        keepDirtyOnReinitialize
      >
        <p>
          <Text k="charges/fines/ip/link/explanation" />
        </p>
        {kinds.map(kind => (
          <DocumentField
            key={kind.id}
            kind={kind}
            block={docs?.find(({ searchType }) => searchType === kind.id)}
            isNeeded={!docs?.some(isFilled)}
          />
        ))}
        <Buttons docs={docs?.filter(({ searchType }) => searchType) ?? []} />
      </BoundForm>
      <AutoSearchSheet kind="fines" rowsOf={rowsOf} />
    </HeaderBlock>
  )
}

/** The documents by which the bank looks for a driver's fines. */
export const FinesLinkPage = () => (
  <ChargesPage title="charges/fines/ip/nav/header/link">
    <RequireData types={[dataIds.PERSON_DOC_TYPES]} optional={[dataIds.USER_INFO]}>
      <RegisterFrame kind="fines">
        <FinesForm />
      </RegisterFrame>
    </RequireData>
  </ChargesPage>
)
