import { useEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { omniSync } from '@/core/omni/omniSync'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import {
  blockTitle,
  type PersonalBlock,
  personalDataBlocks,
  personalDataBlocksSelector,
} from '@/documents/personalDataBlocks'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, type Form } from '@/forms/state/declareForm'
import { FormField } from '@/forms/state/FormField'
import { selectForm } from '@/forms/state/formSlice'
import { isSameValue } from '@/forms/state/reinitialize'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { PersonalDataField } from './PersonalDataField'
import { freshUserInfo, submitUserInfoChange } from './userInfoChange'
import {
  isEditable,
  isFolded,
  isLocked,
  lockFlag,
  type UserInfoChange,
  userContactsForm,
  userInfoChangeActions,
  userInfoForm,
} from './userInfoSlice'
import { fieldValuesOf, hasChanges, type UserInfoValues } from './userInfoValues'
import './personalData.css'

const selectInitial = createSelector([selectData(dataIds.USER_INFO)], record => fieldValuesOf(record))

interface BlocksProps {
  readonly form: Form<UserInfoValues>
  readonly blocks: readonly PersonalBlock[]
}

function Block({ form, block }: { readonly form: Form<UserInfoValues>; readonly block: PersonalBlock }) {
  const configs = useSelector(personalDataBlocksSelector)
  const initial = useSelector(selectInitial)
  const folded = useSelector(({ userInfoChange }) => isFolded(userInfoChange, block))
  const locked = useSelector(({ userInfoChange }) => isLocked(userInfoChange, block))
  // To read, an empty field is only a gap.
  const shown = block.fields.filter(({ name }) => !locked || initial[name])
  const edit = {
    text: <Text k={locked ? 'common/edit' : 'common/cancelEdit'} />,
    onClick: () => userInfoChangeActions.editHeader(block),
  }
  return (
    <HeaderBlock
      className="ryx-personal-block"
      // Without a heading a folded block could never be opened.
      header={blockTitle(block, configs) || <Text k="user/userInfo" />}
      link={!folded && isEditable(block, configs) && edit}
      folding={{ state: folded, onToggle: () => userInfoChangeActions.toggleHeader(block), hasArrow: true }}
    >
      <div className="ryx-form">
        {shown.map(field => (
          <PersonalDataField key={field.name} form={form} field={field} initial={initial} isLocked={locked} />
        ))}
      </div>
    </HeaderBlock>
  )
}

/** The blocks as they were left. When the page was loaded anew, only the form tells which of them were being changed. */
function leftBlocks({ form, blocks }: BlocksProps): UserInfoChange {
  const { values = {}, initial = values } = selectForm(getState(), form.name) ?? {}
  const changed = blocks.filter(({ fields }) => fields.some(({ name }) => !isSameValue(values[name], initial[name])))
  return { ...getState().userInfoChange, ...Object.fromEntries(changed.map(block => [lockFlag(block), false])) }
}

/**
 * Fills the form from the customer's record, under what they have begun to change, and again whenever the record
 * changes. Returns true once the form is filled.
 */
function useRecord({ form, blocks }: BlocksProps): boolean {
  const initialValues = useSelector(selectInitial)
  const allConfigs = useSelector(personalDataBlocksSelector)
  // A block that this page does not show stays locked, so that it is sent as the record has it.
  const configs = useMemo(
    () => Object.fromEntries(blocks.map(({ id }) => [id, allConfigs?.[id]])),
    [blocks, allConfigs],
  )
  const [isFilled, setFilled] = useState(false)
  useEffect(() => {
    // Without a draft all blocks begin locked.
    const isBegun = isFilled || form.keeps === 'visit' || omniSync.draftAt(form.draft)
    const params = isBegun ? leftBlocks({ form, blocks }) : undefined
    userInfoChangeActions.setData({ form: form.name, configs, initialValues, params })
    setFilled(true)
  }, [isFilled, form, blocks, configs, initialValues])
  return isFilled
}

function Blocks({ form, blocks }: BlocksProps) {
  const isFilled = useRecord({ form, blocks })
  const initial = useSelector(selectInitial)
  const isEdited = useSelector(({ userInfoChange }) => blocks.some(block => !isLocked(userInfoChange, block)))
  const isUnread = useSelector(state => selectData(dataIds.USER_INFO, true)(state).status === dataIds.FETCH_ERROR)
  if (!isFilled) return <Loader />
  const send = (
    <SubmitButton disabled={isUnread}>
      <Text k="common/continue" />
    </SubmitButton>
  )
  return (
    <BoundForm form={form} className="ryx-page" onSubmit={() => submitUserInfoChange(form)}>
      <Page footer={isEdited && send}>
        {blocks.map(block => (
          <Block key={block.id} form={form} block={block} />
        ))}
        <FormField
          name={anyField('noChanges')}
          validate={() => (hasChanges(form.values(), initial) ? undefined : 'user/userInfoNotChanged')}
        >
          {() => null}
        </FormField>
      </Page>
    </BoundForm>
  )
}

/** Waits for the record: the request has every field, and without the record it would empty them. */
const WithRecord = (props: BlocksProps) => (
  <RequireData types={[freshUserInfo]} optional={[dataIds.COUNTRIES, dataIds.PERSON_DOC_TYPES]}>
    <Blocks {...props} />
  </RequireData>
)

/** The customer's personal data in blocks. The customer can ask the bank to change those that it allows. */
export const UserInfoPage = () => <WithRecord form={userInfoForm} blocks={personalDataBlocks} />

const contacts = personalDataBlocks.filter(({ id }) => id === 'Contacts')

/** The customer's phone numbers and e-mail address alone. */
export function UserInfoContactsPage() {
  useEffect(() => {
    for (const block of contacts)
      if (isFolded(getState().userInfoChange, block)) userInfoChangeActions.toggleHeader(block)
  }, [])
  return <WithRecord form={userContactsForm} blocks={contacts} />
}
