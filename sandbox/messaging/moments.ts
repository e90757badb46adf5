import type { Bank } from '../bank'

/** A time as the server writes it: in UTC, without a time zone. */
export const written = (moment = new Date()) => moment.toISOString().slice(0, 19)

export const hoursAgo = ({ startedAt }: Bank, hours: number) =>
  written(new Date(startedAt.getTime() - hours * 3_600_000))
