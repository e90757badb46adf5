/** The state tree. Each slice adds its own branch with `declare module`. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by every slice
export interface RootState {}
