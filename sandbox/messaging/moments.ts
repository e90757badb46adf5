import type { Bank } from '../bank'

/** As the server writes it: in UTC, without a zone. */
export const written = (moment = new Date()) => moment.toISOString().slice(0, 19)

export const hoursAgo = ({ startedAt }: Bank, hours: number) =>
  written(new Date(startedAt.getTime() - hours * 3_600_000))
