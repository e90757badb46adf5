/*
 * Shows the block of points in its full-page form.
 */
import { BankPointsBlock } from './block/BankPointsBlock'

export const BankPointsPage = () => <BankPointsBlock isPointsPage />
