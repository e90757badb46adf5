import { Button, type ButtonProps } from '@/ui/button/Button'
import { useForm } from './useForm'

interface SubmitButtonProps extends Omit<ButtonProps, 'type' | 'classDisabled'> {
  /** Something else than the form's own sending is on its way. */
  readonly isBusy?: boolean
}

/** Sends the surrounding form. It looks off while a field is wrong, so that a tap shows which, and busy while it sends. */
export function SubmitButton({ isBusy = false, disabled = false, ...button }: SubmitButtonProps) {
  const { valid, submitting } = useForm()
  const busy = submitting || isBusy
  return <Button {...button} type="submit" classDisabled={!valid} disabled={disabled || busy} aria-busy={busy} />
}
