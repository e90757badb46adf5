/** The state tree. Each slice adds its own branch with `declare module`. */
export interface RootState {
  readonly payments: PaymentRecords
}

/** State of the payment pages beside the fields of their forms. Several subjects add their pages to it. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by the subjects
export interface PaymentRecords {}

/** The branches of a subject as they are at the start. */
export type StartingState<Names extends keyof RootState> = Pick<RootState, Names>
