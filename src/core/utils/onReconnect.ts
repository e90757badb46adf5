/** Calls back whenever the connection has returned; ends with the returned function. */
export function onReconnect(callback: () => void): () => void {
  addEventListener('online', callback)
  return () => removeEventListener('online', callback)
}
