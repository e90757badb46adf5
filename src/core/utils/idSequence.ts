/** Random ids that are unique across devices. */
export const idSequence = {
  next: (): string =>
    Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join(''),
}
