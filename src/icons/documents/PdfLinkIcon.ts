/*
 * A sheet marked PDF, coloured by the style sheets' --bad variable.
 */
import { fileLink } from './fileLink'

export const PdfLinkIcon = fileLink('PDF', 'var(--bad)')
