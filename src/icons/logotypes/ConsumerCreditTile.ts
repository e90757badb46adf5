/*
 * Makes a 'warm' row tile from PurchaseIcon, not from PercentIcon.
 */
import { PurchaseIcon } from '../purchases/PurchaseIcon'
import { rowTile } from '../tiles/tile'

export const ConsumerCreditTile = rowTile(PurchaseIcon, 'warm')
