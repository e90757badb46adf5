/*
 * Makes a row tile from DepositIcon in the 'green' variant.
 */
import { DepositIcon } from '../products/DepositIcon'
import { rowTile } from '../tiles/tile'

export const DepositTile = rowTile(DepositIcon, 'green')
