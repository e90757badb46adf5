/*
 * Finds the account to close and shows `AccountCloseForm` for it as a page. An `item` in the
 * address fixes the account; otherwise a small form with a picker chooses among the offered
 * accounts, optionally only the empty ones. The picker's form and the closing form are separate,
 * linked only by the account that `ChosenAccount` works out on each render. If there is no account
 * to show, an alert takes the customer back.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { isZero } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { useFormValues } from '@/forms/state/formValues'
import { localizeText } from '@/i18n/translate'
import { backButton } from '@/navigation/backButton'
import type { PageProps } from '@/navigation/types'
import { popupService } from '@/platform/dialogs/popupService'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { useLastKnown } from '@/productPages/useLastKnown'
import { mayBeOffered } from '@/products/offeredProducts'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { ProductTile } from '@/products/tiles/ProductTile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { AccountCloseForm, isChosen } from './AccountCloseForm'
import { accountCloseForm } from './accountCloseSlice'
import './AccountClosePageWrapper.css'

/**
 * Holds only the picked id. The closing values live in `accountCloseForm`, so picking another
 * account doesn't mix them.
 */
const form = declareForm<{ readonly accountId: string }>('AccountClosePageWrapper')

/**
 * Draws nothing itself. The alert opens on mount, and the way back is taken only after its promise
 * resolves.
 */
function NothingToClose({ text }: { readonly text: string }) {
  useMountEffect(() => {
    void popupService
      .showAlert({ title: localizeText('popup/message'), text })
      .then(() => backButton.goBack({ fallback: '/accounts' }))
  })
  return null
}

function ChosenAccount({ givenId, onlyEmpty }: { readonly givenId: string | null; readonly onlyEmpty: boolean }) {
  const accounts = useSelector(selectData(dataIds.ACCOUNTS)).filter(({ status }) => status !== 'CLOSED')
  const isOffered = useSelector(mayBeOffered)
  // An account with an unknown rest doesn't count as empty. These filters concern only the picker:
  // an account named in the address is looked up in `accounts`, so it may be one that isn't
  // offered or has money on it.
  const candidates = accounts.filter(isOffered).filter(({ rest }) => !onlyEmpty || (rest !== undefined && isZero(rest)))
  // Some accounts can't be closed, such as one with a linked card.
  const first = candidates.find(({ canClose }) => canClose) ?? candidates[0]
  // Undefined until the picker's form has its initial values; `first` stands in for it on that
  // render.
  const { accountId } = useFormValues(form, ['accountId'])
  // The account leaves the list while the result of its closing is still shown.
  const account = useLastKnown(
    givenId ? accounts.find(({ id }) => id === givenId) : (candidates.find(({ id }) => id === accountId) ?? first),
  )
  // An id from the address that matches nothing gets its own text, whatever `onlyEmpty` says.
  if (!account) {
    const none = onlyEmpty ? 'accounts/close/noZeroAccounts' : 'accounts/close/noAccounts'
    return <NothingToClose text={localizeText(givenId ? 'products/missing' : none)} />
  }
  // The key on the closing form remounts it for another account. The prefix in the section's name
  // keeps these values apart from those of `AccountClosePage`, which uses the bare id.
  return (
    <>
      <div className="ryx-account-to-close">
        {givenId ? (
          <HeaderBlock>
            <ul>
              <ProductTile item={account} />
            </ul>
          </HeaderBlock>
        ) : (
          // The picker always shows the account that would be closed, even if the one chosen before has left the list.
          <BoundForm form={form} initialValues={{ accountId: account.id }} enableReinitialize>
            <ProductPicker
              name={form.fields.accountId}
              pickerId="account"
              labelText="cards/selectAccount"
              items={candidates}
              itemsMap={productItemsMap}
              validate={isChosen}
              hideClearLink
              withStatus
              required
            />
          </BoundForm>
        )}
      </div>
      <AccountCloseForm
        key={account.id}
        account={account}
        form={accountCloseForm.of(`accountClose${account.id}`)}
        isOnRoute
      />
    </>
  )
}

/** Closes the account in the address, or one that the customer picks. */
export function AccountClosePageWrapper({ onlyEmpty = false }: Partial<PageProps> & { readonly onlyEmpty?: boolean }) {
  // The id is also the key of `ChosenAccount`, so a new address starts afresh instead of holding
  // on to the last known account of the old one.
  const givenId = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'item'))
  return (
    <RequireData types={[dataIds.ACCOUNTS]}>
      <ChosenAccount key={givenId} givenId={givenId} onlyEmpty={onlyEmpty} />
    </RequireData>
  )
}
