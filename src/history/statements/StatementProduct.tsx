/*
 * Shows which product a statement belongs to and offers ways to leave it, switch product or take
 * the statement away. The wide and narrow layouts share one menu component, whose open state lives
 * in the store so that the link in the header can toggle it. Choosing a product only navigates;
 * the page loads the statement for the new address. The print, save and e-mail links all use the
 * same formed statement, so they agree on path and parameters.
 */
import { useEffect, useState } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { SendEmailForm } from '@/documents/SendEmailForm'
import { Text, useTranslator } from '@/i18n/localize'
import { currencyName } from '@/i18n/money/currencies'
import { leftInternalMenuActions } from '@/platform/menus/leftInternalMenuSlice'
import { navigation } from '@/platform/navigation'
import { getStatus, getStatusClassName } from '@/products/helpers/productStatus'
import { endOfNumber, getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { ProductLogotype } from '@/products/ProductLogotype'
import type { ProductRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Chips } from '@/ui/chips/Chips'
import { InfoPad } from '@/ui/details/InfoPad'
import { documentUrls } from '@/ui/documents/documentUrls'
import { PrintLink } from '@/ui/documents/PrintLink'
import { ListRow } from '@/ui/list/ListRow'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { type FormedStatement, selectFormedStatement, sendStatementByEmail } from './formedStatement'
import { productsOfKind, type StatementKind, statementKinds } from './statementKinds'
import './statements.css'

interface StatementProductProps {
  readonly kind: StatementKind
  readonly product: ProductRecord
}

/** The other products of the same kind, in a row on a wide page and in a sheet on a narrow one. */
function ProductMenu({ kind, product }: StatementProductProps) {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  const isOpen = useSelector(({ leftInternalMenu }) => leftInternalMenu.isOpen)
  // A product is offered only if its actions allow a statement and it is neither foreign nor
  // hidden. Missing `actions` also leaves it out.
  const products = useSelector(state => productsOfKind(state, kind)).filter(
    ({ actions, isForeignBank, isHidden }) => actions?.canStatementShow && !isForeignBank && !isHidden,
  )
  // The open flag is in the store and would outlive this component, so unmounting resets it.
  // Otherwise the sheet could already be open the next time the menu is mounted.
  useEffect(() => () => leftInternalMenuActions.close(), [])

  // Closes the sheet before navigating, because a move to a product of the same kind may keep this
  // component mounted, and then the cleanup above wouldn't run. The id is encoded so that a slash
  // or a question mark in it can't change the route.
  const open = (id: string) => {
    leftInternalMenuActions.close()
    navigation.pushQuery(`/transactions/${kind}/${encodeURIComponent(id)}`, '')
  }
  if (!isNarrow) {
    // The end of the number tells apart products with equal titles. With a single item the chips
    // are left out, since there is nothing to switch to.
    const items = products.map(one => ({ code: one.id, label: `${getProductTitle(one)} ${endOfNumber(one)}` }))
    const name = translate('history/transactions/selectProduct')
    return (
      items.length > 1 && <Chips aria-label={name} items={items} value={product.id} onPick={({ code }) => open(code)} />
    )
  }
  return (
    <ModalContainer isOpen={isOpen} onRequestClose={() => leftInternalMenuActions.close()}>
      <ModalTitle>
        <Text k="transactions/statement2" />
      </ModalTitle>
      <ul>
        {products.map(one => (
          <ListRow
            key={one.id}
            picture={
              <span className="ryx-row__picture ryx-statement-logo">
                <ProductLogotype item={one} entityType={one.entityType} />
              </span>
            }
            title={getProductTitle(one)}
            text={endOfNumber(one)}
            onClick={() => open(one.id)}
          />
        ))}
      </ul>
    </ModalContainer>
  )
}

/** Links to print, download and e-mail the shown statement. */
function StatementLinks() {
  const statement = useSelector(selectFormedStatement)
  const isNative = useSelector(({ app }) => app.native)
  // Holds the statement for which the mail form was opened, not a flag. When the selector returns
  // another statement object, the comparison below fails and the form closes by itself, so an open
  // form can't carry over to a different statement.
  const [mailed, setMailed] = useState<FormedStatement>()
  // No links are shown until there is a formed statement to build them from.
  if (!statement) return null
  const isMailing = mailed === statement
  return (
    <>
      <div className="ryx-statement-links">
        <PrintLink linkOperation={statement.path} linkParams={statement.params} />
        {!isNative && (
          <StyledLink to={documentUrls.downloadUrl(statement.path, statement.params)}>
            <Text k="common/save" />
          </StyledLink>
        )}
        <button
          type="button"
          className="ryx-link"
          aria-expanded={isMailing}
          onClick={() => setMailed(isMailing ? undefined : statement)}
        >
          <Text k="transactions/sendByEmail" />
        </button>
      </div>
      {isMailing && (
        <div className="ryx-statement-mail">
          <SendEmailForm onSend={email => sendStatementByEmail(statement, email)} />
        </div>
      )}
    </>
  )
}

/** The product of the statement, with links to other products and to print or send the statement. */
export function StatementProduct({ kind, product }: StatementProductProps) {
  const isNarrow = useIsNarrow()
  const texts = statementKinds[kind]
  // An active product has no status text; any other state is shown as the description beside the
  // number.
  const status = getStatusClassName(product) === 'active' ? undefined : getStatus(product)
  // Each entry is a text key, a value and an optional description. The key also serves as the
  // React key, so the keys within one kind must differ. The entries for type and currency have no
  // third element, which destructures to undefined.
  const details = [
    [texts.number, getProductNumber(product, false, true), status],
    [texts.type, product.systemName],
    [texts.currency, currencyName(product.currencyIsoCode)],
  ] as const
  // On a narrow page the header link toggles the product sheet, so the way back to the list gets a
  // link of its own above. A wide page shows the products as chips and keeps the header link for
  // going back.
  return (
    <>
      {isNarrow && (
        <StyledLink className="ryx-statement-back" to={`/${kind}`}>
          <Text k={texts.backToList} />
        </StyledLink>
      )}
      <ProductMenu kind={kind} product={product} />
      <HeaderBlock
        header={getProductTitle(product, false, true)}
        link={
          isNarrow
            ? { text: <Text k="common/change" />, onClick: () => leftInternalMenuActions.toggle() }
            : { text: <Text k="common/back" />, href: `/${kind}` }
        }
      >
        <ul className="ryx-statement-details">
          {details.map(([name, value, description]) => (
            <InfoPad key={name} item={{ name: <Text k={name} />, value, description }} />
          ))}
        </ul>
        <StatementLinks />
      </HeaderBlock>
    </>
  )
}
