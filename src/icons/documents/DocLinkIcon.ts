/*
 * A sheet marked DOC, coloured by the style sheets' brand variable.
 */
import { fileLink } from './fileLink'

export const DocLinkIcon = fileLink('DOC', 'var(--brand)')
