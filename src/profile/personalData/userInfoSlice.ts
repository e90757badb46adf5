/*
 * Holds the state of editing the customer's record: the fold and lock flags of the blocks in the
 * userInfoChange slice, and the typed values in two forms. One setData action feeds both: the
 * slice locks each block that may not stay open, and the form named in the action lays its own
 * changes over the fresh record. editHeader likewise flips a lock and resets that block's values.
 * changedRecord repeats the same merge for sending, against a record read just before.
 */
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { type BlockConfigs, type PersonalBlock, personalDataBlocks } from '@/documents/personalDataBlocks'
import { declareForm, type Form } from '@/forms/state/declareForm'
import { type FormState, selectForm } from '@/forms/state/formSlice'
import { profileState } from '../startingState'
import { laidOver, type UserInfoValues } from './userInfoValues'

/** Whether each block is folded and whether it is locked. */
export type UserInfoChange = Readonly<Partial<Record<`${'fold' | 'disable'}${string}Header`, boolean>>>

declare module '@/core/store/state' {
  interface RootState {
    readonly userInfoChange: UserInfoChange
  }
}

/**
 * The name is also the key of the form's state, and setData is matched against it.
 */
export const userInfoForm = declareForm<UserInfoValues>('UserInfoPage', { keeps: 'draft' })
export const userContactsForm = declareForm<UserInfoValues>('UserInfoContactsPage', { keeps: 'visit' })

/**
 * A block with the flag "Contacts" gets "foldContactsHeader", and "disableContactsHeader" from
 * lockFlag.
 */
const foldFlag = ({ flag }: PersonalBlock) => `fold${flag}Header` as const
export const lockFlag = ({ flag }: PersonalBlock) => `disable${flag}Header` as const

export const isFolded = (state: UserInfoChange, block: PersonalBlock) => state[foldFlag(block)] === true
export const isLocked = (state: UserInfoChange, block: PersonalBlock) => state[lockFlag(block)] === true

/**
 * A block that the configs do not mention is not editable, and neither is any block while there
 * are no configs.
 */
export function isEditable({ id }: Pick<PersonalBlock, 'id'>, configs: BlockConfigs | undefined): boolean {
  const config = configs?.[id]
  return config !== undefined && !config.isDisabled
}

interface PageData {
  /** The name of the form that the page shows. */
  readonly form: string
  readonly configs: BlockConfigs | undefined
  /** The blocks as they were left, here or on another device. */
  readonly params: UserInfoChange | undefined
  readonly initialValues: UserInfoValues
}

/**
 * Undefined params lock the block, whereas params that merely lack its flag leave it open, since
 * isLocked takes an absent flag as false.
 */
const staysOpen = (block: PersonalBlock, { configs, params }: PageData) =>
  isEditable(block, configs) && params !== undefined && !isLocked(params, block)

export const userInfoChangeActions = declareSlice('userInfoChange', 'USER_INFO_CHANGE.', {
  setData: (state, data: PageData) => ({
    ...state,
    ...Object.fromEntries(personalDataBlocks.map(block => [lockFlag(block), !staysOpen(block, data)])),
  }),
  toggleHeader: (state, block: PersonalBlock) => ({ ...state, [foldFlag(block)]: !isFolded(state, block) }),
  editHeader: (state, block: PersonalBlock) => ({ ...state, [lockFlag(block)]: !isLocked(state, block) }),
  disableUserInfoForm: () => profileState.userInfoChange,
})

const isText = (entry: readonly [string, unknown]): entry is readonly [string, string] => typeof entry[1] === 'string'
/**
 * A draft may hold anything, so entries that are not text are dropped; a dropped field then
 * compares as empty.
 */
const textsIn = (values: object = {}): UserInfoValues => Object.fromEntries(Object.entries(values).filter(isText))

/**
 * The present record with what the customer has changed on the form. `began` is the record that they began with: it
 * travels with the draft, so that no device sends back what has been changed elsewhere since.
 */
const withOwnChanges = ({ values, began, initial }: FormState, present: UserInfoValues): UserInfoValues =>
  values ? laidOver(present, textsIn(values), textsIn(isRecord(began) ? began : initial)) : present

export const changedRecord = (form: Form<UserInfoValues>, present: UserInfoValues): UserInfoValues =>
  withOwnChanges(selectForm(getState(), form.name) ?? {}, present)

const valuesOf = (blocks: readonly PersonalBlock[], values: Readonly<Record<string, unknown>> = {}) =>
  Object.fromEntries(blocks.flatMap(({ fields }) => fields.map(({ name }) => [name, values[name]])))

for (const form of [userInfoForm, userContactsForm]) {
  form.handleRecord(userInfoChangeActions.setData, (record, data) => {
    // Both forms hear every setData; without this check, opening one page would overwrite what was
    // typed on the other.
    if (data.form !== form.name) return record
    const { initialValues } = data
    const locked = personalDataBlocks.filter(block => !staysOpen(block, data))
    // Locked blocks are spread last, so the bank's values replace anything a draft holds for them.
    const values = { ...withOwnChanges(record, initialValues), ...valuesOf(locked, initialValues) }
    // The fresh record becomes the new start for later comparisons. The merge above needs the old
    // start, so it has to come first.
    return { ...record, initial: initialValues, began: initialValues, values }
  })
  // Runs on locking and unlocking alike: the block's fields return to the initial values, which is
  // how a cancelled edit is dropped, while other blocks keep theirs.
  form.handleRecord(userInfoChangeActions.editHeader, (record, block) =>
    record.initial ? { ...record, values: { ...record.values, ...valuesOf([block], record.initial) } } : record,
  )
}
