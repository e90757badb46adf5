/** The state tree. Each slice adds its own branch with `declare module`. */
export interface RootState {
  readonly payments: PaymentRecords
}

/** What the payment pages know beside the fields of their forms. Several subjects add their pages to it. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by the subjects
export interface PaymentRecords {}

/** A subject's share of the tree as it starts. */
export type StartingState<Names extends keyof RootState> = Pick<RootState, Names>
