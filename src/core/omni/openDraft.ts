import { dispatch, getState } from '../store/store'
import { idSequence } from '../utils/idSequence'
import { joinPath } from '../utils/paths'
import { type DraftPlace, omniActions } from './omniActions'

// Every form imports this file, also that of the sign-in page: what reads and writes drafts is loaded later.

/** The name under which `emptied` counts for this place. */
export const emptiedKey = ({ path, section }: DraftPlace): string => (section ? joinPath(path, section) : path)

/** What this device knows of the draft at this place. */
export function knownDraft({ path, section = '' }: DraftPlace) {
  const { drafts } = getState().omni
  return (drafts[path] ?? drafts[`${path}.*`])?.[section]
}

/** The customer has put a hand on the open form. Only what changes from then on can be a draft. */
export function touchDraft(place: DraftPlace) {
  if (!knownDraft(place)?.nextId) dispatch(omniActions.touch(place, idSequence.next()))
}

/** The form has closed: from now on nothing that happens to its values is the customer's work. */
export function leaveDraft(place: DraftPlace) {
  if (knownDraft(place)?.nextId) dispatch(omniActions.leave(place))
}
