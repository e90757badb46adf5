/*
 * Makes a 'rose' row tile from HomeIcon, the contacts' house.
 */
import { HomeIcon } from '../contacts/HomeIcon'
import { rowTile } from '../tiles/tile'

export const MortgageTile = rowTile(HomeIcon, 'rose')
