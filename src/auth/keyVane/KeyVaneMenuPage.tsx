/*
 * Offers the actions that fit the state of the software token: activation without a key; signing,
 * PIN change and removal with one; help in both cases. On mounting, it opens the token's storage,
 * looks for the key and shows a loader until the answer is there. Removal runs on this page
 * through popups, while the other rows lead to pages of their own.
 */
import { useState } from 'react'
import { hasSecretKey, keyVaneToken } from '@/confirmation/keyVane/keyVaneToken'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { localize, Text } from '@/i18n/localize'
import { DeleteIcon } from '@/icons/actions/DeleteIcon'
import { QuestionsIcon } from '@/icons/contacts/QuestionsIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { PinIcon } from '@/icons/settings/PinIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import { rowTile } from '@/icons/tiles/tile'
import { popupService } from '@/platform/dialogs/popupService'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { openTokenStorage } from './tokenPages'
import './keyVane.css'

/**
 * Built once for the module, not again at each render.
 */
const pictures = {
  activate: rowTile(SecurityIcon),
  sign: rowTile(LockIcon),
  changePin: rowTile(PinIcon),
  remove: rowTile(DeleteIcon),
  help: rowTile(QuestionsIcon, 'green'),
}

/** Gives true if the key was removed. */
async function removeKey(): Promise<boolean> {
  const question = {
    title: localize('popup/confirm'),
    text: localize('user/keyvane/removeKeyMessage'),
    confirm: localize('common/yes'),
    cancel: localize('common/no'),
  }
  // Nothing is touched before the customer says yes. A refusal gives false, so the caller leaves
  // the menu as it is.
  if (!(await popupService.askYesOrNo(question))) return false
  try {
    await keyVaneToken.removeSecretKey()
  } catch {
    // A failed removal is reported here and gives false, so it doesn't reject into the click
    // handler, and the rows for the key stay.
    await popupService.showAlert({
      title: localize('popup/error'),
      text: localize('user/keyvane/removeKeyFailMessage'),
    })
    return false
  }
  // The caller waits for this alert as well, so the rows change after it has settled.
  return popupService.showAlert({
    title: localize('popup/message'),
    text: localize('user/keyvane/removeKeySuccessMessage'),
  })
}

/** What can be done with the software token on this phone. */
export function KeyVaneMenuPage() {
  // Undefined means not known yet, which differs from false: no key was found, or the storage
  // couldn't be opened.
  const [hasKey, setHasKey] = useState<boolean>()
  useMountEffect(() => {
    // The order matters: the storage is opened before the key is looked for. If opening fails, the
    // answer is false, so the page offers activation and help instead of staying on the loader.
    void openTokenStorage()
      .then(hasSecretKey, () => false)
      .then(setHasKey)
  })
  // The hooks stand above this early return, because React needs the same hooks in the same order
  // at each render.
  if (hasKey === undefined)
    return (
      <Page>
        <Loader />
      </Page>
    )

  const remove = async () => {
    // Asks the token again and doesn't assume false, so the rows follow what is really stored.
    if (await removeKey()) setHasKey(await hasSecretKey())
  }
  return (
    <Page>
      <HeaderBlock header={<Text k="user/keyvane/menu" />}>
        <ul>
          {hasKey ? (
            <>
              <ListRow
                picture={pictures.sign}
                title={<Text k="user/keyvane/menu/sign" />}
                to="/user/keyvane/calculateSign"
              />
              <ListRow
                picture={pictures.changePin}
                title={<Text k="user/keyvane/menu/changePin" />}
                to="/user/keyvane/changePin"
              />
              <ListRow picture={pictures.remove} title={<Text k="user/keyvane/menu/removeKey" />} onClick={remove} />
            </>
          ) : (
            <ListRow
              picture={pictures.activate}
              title={<Text k="user/keyvane/menu/saveKey" />}
              to="/user/keyvane/activate"
            />
          )}
          <ListRow picture={pictures.help} title={<Text k="user/keyvane/menu/help" />} to="/user/keyvane/help" />
        </ul>
      </HeaderBlock>
      {hasKey && (
        <p className="ryx-keyvane__note">
          <Text k="user/keyvane/manage/footer" />
        </p>
      )}
    </Page>
  )
}
