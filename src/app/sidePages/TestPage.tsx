import { useMountEffect } from '@/core/utils/useMountEffect'

/** An empty page that monitoring opens to check that the client runs. */
export function TestPage() {
  useMountEffect(() => console.log('useInitialization'))
  return <div />
}
