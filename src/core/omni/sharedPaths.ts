import type { RootState } from '../store/state'
import type { PathEntry } from './omniActions'

/** The forms whose drafts the customer's devices share. Each subject adds its own in its `drafts.ts`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the subjects
export interface DraftForms {}

export interface DraftForm extends Pick<PathEntry, 'filter' | 'sendFilter' | 'restore' | 'parts'> {
  /** The bank's key for the form ends in ".*". */
  readonly keyEndsInStar?: boolean
}

type PathIn<Tree, Depth extends readonly unknown[] = []> = Depth['length'] extends 4
  ? never
  : { [Key in keyof Tree & string]: Key | `${Key}.${PathIn<Tree[Key], [...Depth, Key]>}` }[keyof Tree & string]

/** Branches of the tree that all devices show alike. A misspelt path does not compile. */
export const sharedBranches = <Name extends keyof RootState>(
  ...paths: readonly PathIn<Pick<RootState, Name>>[]
): readonly PathEntry[] => paths.map(path => ({ path }))

/**
 * The bank also keeps values under these, and this client neither reads nor writes them: what was chosen in a filter
 * ends with the visit, and the rest belongs to the draft of a form.
 */
const unusedPaths = [
  'cards.cardReject',
  'cards.cardReissue',
  'form.AttachCardPage',
  'form.AttachWay4CardPage',
  'form.UserActivitiesFilterForm',
  'accounts.accountRequest',
  'accounts.accountClose',
  'credits.openNewCredit',
  'credits.repayment',
  'deposits.depositRequest',
  'deposits.depositClose',
  'deposits.depositCalc',
  'userInfoChange',
  'fields',
  'userActivities.foldFilter',
  'form.OperationsPage',
  'form.AnalyticsPage',
  'form.PayedChargesPage',
  'form.ServiceHistoryPage',
  'periodicPayment',
  'picker',
  'form.ProductTransactions.*',
  'form.ProductServiceHistory.*',
]

let entries: readonly PathEntry[] = []

/** Called once, with the lists of all subjects. */
export function setSharedPaths(forms: Readonly<Record<string, DraftForm>>, branches: readonly PathEntry[]) {
  const drafts = Object.entries(forms).map(([name, { keyEndsInStar, ...entry }]) => ({
    ...entry,
    path: `form.${name}${keyEndsInStar ? '.*' : ''}`,
    isDraft: true,
  }))
  entries = [...drafts, ...branches]
}

export const sharedPaths = (): readonly PathEntry[] => entries

/** The paths of all keys under which the bank tells of changes. */
export const watchedPaths = (): readonly string[] => [...entries.map(({ path }) => path), ...unusedPaths]
