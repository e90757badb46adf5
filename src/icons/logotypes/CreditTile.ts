/*
 * Makes a row tile from PercentIcon, with no second argument.
 */
import { PercentIcon } from '../products/PercentIcon'
import { rowTile } from '../tiles/tile'

export const CreditTile = rowTile(PercentIcon)
