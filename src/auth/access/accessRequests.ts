/*
 * Declares the forms of three security settings and sends their changes to the bank. Each exported
 * request only describes its setting; change turns that description into a document for
 * sendDocument. What the forms show afterwards comes from the data read again, not from what was
 * sent.
 */
import { tellFailure } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { declareForm, type Form } from '@/forms/state/declareForm'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { resultTexts } from '../session/settingResult'
import { applyScreenshotPermission } from './screenshotPermission'

export const accessControlForm = declareForm<{ readonly mobileAccessBlocked: boolean }>('AccessControlForm')
export const twoPhaseForm = declareForm<{ readonly status: boolean }>('TwoPhaseAuthorizationPage')
export const screenshotForm = declareForm<{ readonly screenshotPermission: boolean }>('ScreenshotControlForm')

interface Setting {
  /**
   * Only reset is needed here, which lets forms with different values share one type.
   */
  readonly form: Pick<Form, 'reset'>
  readonly path: string
  readonly data: object
  /** The data that holds the setting. It is read again after a change. */
  readonly source: DataId
  readonly texts: readonly [title: TextKey, success: TextKey, failure: TextKey]
  /** The request appears in the service history. */
  readonly isListed?: boolean
  /**
   * Runs after the reread, for a setting that the phone has to follow too.
   */
  readonly apply?: () => Promise<void>
}

/** After any outcome the form is reset to the values that the bank has. */
function change({ form, path, data, source, texts: [title, success, failure], isListed, apply }: Setting) {
  // The fetch has to end before the reset: the form's initial values come from the store, so an
  // earlier reset would bring back the old value. It is forced because the store already holds
  // this data, now outdated.
  const reread = async () => {
    await fetchData([{ id: source, forced: true }])
    form.reset()
    await apply?.()
  }
  return sendDocument({
    title: localize(title),
    operationType: isListed ? 'service' : 'setting',
    ...resultTexts(success),
    staysOnPage: true,
    form: null,
    build: () => data,
    send: () => apiClient.put(path, { data }),
    onSuccess: () => void reread(),
    onClose: reread,
    // A refusal needs no reread, so the form goes straight back to its initial values.
    onError(refusal) {
      form.reset()
      return tellFailure(refusal, { otherwise: localizeText(failure) })
    },
  })
}

/**
 * The new value also picks the success text: true sends mobileAccessBlocked as true and reports
 * user/mobileAccess/blocked.
 */
export const changeMobileAccess = (mobileAccessBlocked: boolean) =>
  change({
    form: accessControlForm,
    path: 'v1/users/accessControl',
    data: { mobileAccessBlocked },
    source: dataIds.USER,
    texts: [
      'user/accessControlChange',
      mobileAccessBlocked ? 'user/mobileAccess/blocked' : 'user/mobileAccess/allowed',
      'user/accessControlChangeFailure',
    ],
  })

/**
 * Being listed makes its operation type service, where the other two settings have setting.
 */
export const changeTwoPhaseAuth = (status: boolean) =>
  change({
    form: twoPhaseForm,
    path: 'v1/users/twoPhaseAuth',
    data: { status },
    isListed: true,
    source: dataIds.USER,
    texts: [
      'user/twoPhaseAuthorization/header',
      'user/twoPhaseAuthorization/settingsSaved',
      'common/statementCreationError',
    ],
  })

/**
 * The bank's field is called allow, unlike the form's screenshotPermission. The passed apply
 * brings the phone in line once the new permissions are read.
 */
export const changeScreenshotPermission = (allow: boolean) =>
  change({
    form: screenshotForm,
    path: 'v1/user/permission/screenShot',
    data: { allow },
    source: dataIds.PERMISSIONS,
    texts: [
      'user/screenshotControlChange',
      allow ? 'user/screenshots/allowed' : 'user/screenshots/forbidden',
      'user/screenshotControlChangeFailure',
    ],
    apply: applyScreenshotPermission,
  })
