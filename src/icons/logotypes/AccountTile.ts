/*
 * Makes a row tile from AccountIcon, with no second argument.
 */
import { AccountIcon } from '../products/AccountIcon'
import { rowTile } from '../tiles/tile'

export const AccountTile = rowTile(AccountIcon)
