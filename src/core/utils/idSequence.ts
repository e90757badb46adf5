/** Random ids that are unique across devices. */
export const idSequence = {
  next(): string {
    const bytes = crypto.getRandomValues(new Uint8Array(16))
    const id = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')
    // A draft whose id looked like a card number would be shared without it, and lost.
    return /\d{16}/.test(id) ? idSequence.next() : id
  },
}
