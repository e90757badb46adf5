/*
 * Shows a modal with a search field in its header and the matching entries below. SearchWindow
 * owns the text, and Results gathers the sources from the store, passes them with the text to
 * findResults and draws what comes back. Choosing a result first closes the window, which also
 * clears the text, and then opens the result.
 */
import { useMemo, useState } from 'react'
import { selectSearchedOperations } from '@/cards/manage/searchedOperations'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { formatSearchMatches } from '@/core/utils/search/searchMatches'
import { ClearButton } from '@/forms/fields/ClearButton'
import { Text, useTranslator } from '@/i18n/localize'
import { SearchIcon } from '@/icons/controls/SearchIcon'
import { allRoutesSelector, hasPage } from '@/navigation/routeSelectors'
import { accountSelectors } from '@/products/accountSelectors'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { findResults, type SearchResult, stemsOf } from './searchResults'
import './SearchWindow.css'

interface SearchWindowProps {
  readonly isOpen: boolean
  readonly onClose: () => void
}

/**
 * The most characters a search may have, counted without spaces at either end.
 */
const longestText = 100

/** Searches for pages, providers and the bank's services. */
export function SearchWindow({ isOpen, onClose }: SearchWindowProps) {
  const translate = useTranslator()
  const [text, setText] = useState('')
  const change = (typed: string) => {
    // The field shows the state, so a refused text leaves the earlier one in place. A pasted text
    // of 101 letters is dropped whole, not cut to 100.
    if (typed.trim().length <= longestText) setText(typed)
  }
  const close = () => {
    // The window can be opened again without being mounted anew, so the text is cleared here for
    // the next search.
    setText('')
    onClose()
  }
  const field = (
    <div className="ryx-search-field">
      <SearchIcon />
      <input
        // biome-ignore lint/a11y/noAutofocus: the customer has just asked for this field
        autoFocus
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={translate('app/search/placeholder')}
        placeholder={translate('app/search/placeholder')}
        value={text}
        onChange={({ target }) => change(target.value)}
      />
      {text && <ClearButton className="ryx-search-field__clear" onClear={() => setText('')} />}
    </div>
  )
  return (
    <ModalWithFixedHeader
      isOpen={isOpen}
      onRequestClose={close}
      toY={33}
      classModifiers="search"
      label={translate('app/search/open')}
      modalHeader={() => field}
    >
      <Results text={text} onOpen={close} />
    </ModalWithFixedHeader>
  )
}

interface ResultsProps {
  readonly text: string
  readonly onOpen: () => void
}

/**
 * Stays subscribed to all the sources, so results also change when data arrives after the customer
 * has typed.
 */
function Results({ text, onOpen }: ResultsProps) {
  const translate = useTranslator()
  const pages = useSelector(allRoutesSelector)
  const cardOperations = useSelector(selectSearchedOperations)
  const services = useSelector(selectData(dataIds.SERVICES))
  const bankServices = useSelector(selectData(dataIds.BANK_SERVICES))
  const accounts = useSelector(accountSelectors.visibleAccountsSelector).data
  const hasDetails = useSelector(selectData(dataIds.USER_SERVICES)).AccountPaymentInfoDesc
  // The list is rebuilt only when the text, a source or the translator changes, not at each redraw
  // of the window.
  const results = useMemo(() => {
    // A group is searched only if its page is among the customer's routes, as its results would
    // otherwise lead to a page that isn't there. The last segment "any" takes the place of a
    // particular service. Accounts also need the details service to be on, and those without
    // banking details are left out.
    const sources = {
      // The first of two entries for one address is shown, and these have the better names.
      routes: [...(hasPage(pages, '/cards') ? cardOperations : []), ...pages],
      services: hasPage(pages, '/service/any') ? services : [],
      bankServices: hasPage(pages, '/user/bankServiceRequest/any') ? bankServices : [],
      accounts: hasDetails && hasPage(pages, '/accounts') ? accounts.filter(one => one.bankingDetails?.length) : [],
    }
    return findResults(text, sources, translate)
  }, [text, pages, cardOperations, services, bankServices, accounts, hasDetails, translate])
  const open = (result: SearchResult) => {
    // The window closes before the result opens, so its closing can't undo something that the
    // result has just shown.
    onOpen()
    result.open()
  }

  if (results.length === 0) {
    return (
      <p className="ryx-search-results__empty" role="status">
        <Text k="app/search/empty" />
      </p>
    )
  }
  // The name is marked by the stems of the typed words and not by the words as typed, so the marks
  // use the form that stemsOf gives.
  const marked = stemsOf(text).join(' ')
  return (
    <section>
      <h2 className="ryx-search-results__title">
        <Text k="app/search/functions" />
      </h2>
      <ul className="ryx-search-results">
        {results.map(result => (
          <li key={result.id}>
            <button type="button" className="ryx-search-result" onClick={() => open(result)}>
              <span className="ryx-search-result__icon">
                {result.image ? <img src={result.image} alt="" /> : <result.icon />}
              </span>
              <span className="ryx-search-result__name">{formatSearchMatches(result.name, marked)}</span>
            </button>
          </li>
        ))}
      </ul>
    </section>
  )
}
