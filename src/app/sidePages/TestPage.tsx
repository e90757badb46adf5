import { useMountEffect } from '@/core/utils/useMountEffect'

/** An empty page, by which those who watch over the client see that it runs. */
export function TestPage() {
  useMountEffect(() => console.log('useInitialization'))
  return <div />
}
