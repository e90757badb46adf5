import { Fragment, type ReactNode } from 'react'

/** The text with its line breaks. */
export const multiLineText = (text: string): ReactNode =>
  text.split('\n').map((line, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing but their place
    <Fragment key={index}>
      {index > 0 && <br />}
      {line}
    </Fragment>
  ))

/** One paragraph for each line of the text. */
export const newLines = (text: string): ReactNode =>
  // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing but their place
  text?.split('\n').map((line, index) => <p key={index}>{line}</p>)

/** Each line as an entry of a bulleted list. @public */
export const multiLineLi = (text: string): ReactNode =>
  text.split('\n').map((line, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing but their place
    <li key={index} style={{ listStyle: 'disc', marginLeft: 25 }}>
      {line}
    </li>
  ))
