import { dispatch, getState } from '../store/store'
import { idSequence } from '../utils/idSequence'
import { branchesOf } from './branches'
import { type DraftPlace, omniActions } from './omniActions'

export const branchAt = (path: string) =>
  branchesOf(getState().omni).find(({ entry, place }) => entry.path === path || place === path)

/** What this device knows of the draft at this place. */
export const knownDraft = ({ path, section = '' }: DraftPlace) =>
  getState().omni.drafts[branchAt(path)?.entry.path ?? path]?.[section]

/** The customer has put a hand on the open form. Only what changes from then on can be a draft. */
export function touchDraft(place: DraftPlace) {
  if (!knownDraft(place)?.nextId) dispatch(omniActions.touch(place, idSequence.next()))
}

/** The form has closed: from now on nothing that happens to its values is the customer's work. */
export function leaveDraft(place: DraftPlace) {
  if (knownDraft(place)?.nextId) dispatch(omniActions.leave(place))
}
