import { Button, type ButtonProps } from '@/ui/button/Button'
import { useForm } from './useForm'

type SubmitButtonProps = Omit<ButtonProps, 'type' | 'classDisabled'>

/** Sends the surrounding form. While a field is wrong it looks disabled, but a tap still shows which field it is. */
export function SubmitButton({ isBusy = false, ...button }: SubmitButtonProps) {
  const { valid, submitting } = useForm()
  return <Button {...button} type="submit" classDisabled={!valid} isBusy={submitting || isBusy} />
}
