import { Button, type ButtonProps } from '@/ui/button/Button'
import { useForm } from './useForm'

type SubmitButtonProps = Omit<ButtonProps, 'type' | 'classDisabled'>

/** Sends the surrounding form. It looks off while a field is wrong, so that a tap shows which, and busy while it sends. */
export function SubmitButton({ isBusy = false, ...button }: SubmitButtonProps) {
  const { valid, submitting } = useForm()
  return <Button {...button} type="submit" classDisabled={!valid} isBusy={submitting || isBusy} />
}
