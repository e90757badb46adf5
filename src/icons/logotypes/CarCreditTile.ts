/*
 * Makes a row tile from CarIcon in the 'warm' variant.
 */
import { CarIcon } from '../products/CarIcon'
import { rowTile } from '../tiles/tile'

export const CarCreditTile = rowTile(CarIcon, 'warm')
