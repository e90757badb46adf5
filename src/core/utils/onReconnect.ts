/** Calls back whenever the connection returns. Returns a function that ends it. */
export function onReconnect(callback: () => void): () => void {
  addEventListener('online', callback)
  return () => removeEventListener('online', callback)
}
