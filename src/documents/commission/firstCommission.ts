import type { TransferCommission } from '../documentRecords'

/** Some fees come as a list, of which only the first counts. */
export const firstCommission = (list: readonly TransferCommission[] | null | undefined): TransferCommission =>
  list?.[0] ?? {}
