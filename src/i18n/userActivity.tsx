import { Fragment, type ReactNode } from 'react'
import { localizeText } from './translate'

/** Puts a link to the service history in place of the mark "#serviceHistory#" in the text of a notice. */
export const linkifyUserActivity = (text: string, onClick?: () => void): readonly ReactNode[] =>
  text.split('#serviceHistory#').map((piece, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of one text keep their order
    <Fragment key={index}>
      {index % 2 === 1 && (
        <>
          «{/* biome-ignore lint/a11y/useValidAnchor: a real link that also closes the list around it */}
          <a href="#/serviceHistory" onClick={onClick}>
            {localizeText('history/serviceHistory')}
          </a>
          »
        </>
      )}
      {piece}
    </Fragment>
  ))
