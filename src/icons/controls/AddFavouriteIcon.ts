/*
 * Outlines the star path shared with FavouriteIcon, so edits there show here.
 */
import { lineIcon } from '../drawing'
import { star } from './FavouriteIcon'

export const AddFavouriteIcon = lineIcon(star)
