/*
 * Turns hours before the bank's start into a written date.
 */
import type { Bank } from '../bank'
import { written } from '../bankTime'

export const hoursAgo = ({ startedAt }: Bank, hours: number) => written(startedAt.getTime() - hours * 3_600_000)
