/*
 * Shows the accounts linked to SBPay and, for one of them, the form that unlinks it. An account
 * reaches the form in two ways: by its button in the list, after the bank confirms the link, or by
 * accountId in the address. The local choice wins over the address, and showList clears both to
 * return to the list. The products are loaded along with the links, because the entries join the
 * two.
 */
import { useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { backButton } from '@/navigation/backButton'
import { useStepBack } from '@/navigation/stepBack'
import { navigation } from '@/platform/navigation'
import { useQuery } from '@/platform/routerAdapter'
import { productData } from '@/products/fpsProductSelectors'
import { getProductBalance, getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { ProductLogotype } from '@/products/ProductLogotype'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { ListRow } from '@/ui/list/ListRow'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { FpsPayLinkControlForm } from './FpsPayLinkControlForm'
import { checkLinked } from './fpsPayLinks'
import { type LinkedAccount, selectLinkedAccounts } from './linkedAccounts'

const types = [...productData, dataIds.FPS_PAY_LINKED_ACCOUNTS] as const

/**
 * The row leads to the page of the product, with the unlink button as its inner content. A foreign
 * bank's product shows its currency in place of a balance.
 */
function Row({ entry, onUnlink }: { readonly entry: LinkedAccount; readonly onUnlink: () => void }) {
  const { product, additionalDescription } = entry
  return (
    <ListRow
      picture={
        <span className="ryx-row__picture">
          <ProductLogotype item={product} entityType={product.entityType} />
        </span>
      }
      title={getProductTitle(product)}
      text={
        <>
          {getProductNumber(product)}
          {additionalDescription && <span className="ryx-row__text">{additionalDescription}</span>}
        </>
      }
      sum={product.isForeignBank ? product.currencyIsoCode : getProductBalance(product)}
      to={addressOf(product.entityType === 'DEPOSIT' ? '/deposits' : '/accounts', { item: product.id })}
      staysWhenClosed
    >
      <StyledLink onClick={onUnlink}>
        <Text k="fps/disconnectFPSPay/button" />
      </StyledLink>
    </ListRow>
  )
}

function Links() {
  const entries = useSelector(selectLinkedAccounts)
  // Set by the menu of an account, which has already asked the bank whether the account is linked.
  const accountId = useQuery().get('accountId')
  const [chosen, choose] = useState<LinkedAccount>()
  // Undefined when nothing was chosen and the address names no linked account; the list is then
  // shown.
  const shown = chosen ?? entries.find(({ product }) => product.id === accountId)

  const showList = () => {
    choose(undefined)
    // Clearing the choice isn't enough when the address names an account: the search above would
    // find it again and reopen the form.
    if (accountId) navigation.pushQuery('/user/fpsPayLinks', '')
  }
  // The step back is taken over only while an account chosen in the list is open, so it closes the
  // form instead of leaving the page.
  useStepBack(chosen && showList)
  if (shown) {
    // If the address opened the form, going back returns to where the customer came from, or to
    // the list if there is no such place. After a choice in the list, it returns to the list.
    const goBack = accountId && !chosen ? () => backButton.goBack({ fallback: '/user/fpsPayLinks' }) : showList
    return <FpsPayLinkControlForm key={shown.product.id} entry={shown} onBack={goBack} onDone={showList} />
  }
  const unlink = async (entry: LinkedAccount) => {
    // The list may be out of date, so the bank is asked first. When the account is no longer
    // linked, checkLinked itself tells the customer and the list stays.
    if (await checkLinked(entry.link.accountNumber)) choose(entry)
  }
  if (entries.length === 0) {
    return (
      <InfoText>
        <Text k="fps/FPSPayLinks/none" />
      </InfoText>
    )
  }
  return (
    <Page>
      <SbpLogo />
      <HeaderBlock header={localize('fps/FPSPayLinks/accounts')}>
        <ul className="ryx-rows--lined">
          {entries.map(entry => (
            <Row key={entry.link.linkId ?? entry.product.id} entry={entry} onUnlink={() => void unlink(entry)} />
          ))}
        </ul>
      </HeaderBlock>
    </Page>
  )
}

/** The accounts that are linked to SBPay, each with a way to unlink it. */
export const FpsPayLinksPage = () => (
  <RequireData types={types}>
    <Links />
  </RequireData>
)
