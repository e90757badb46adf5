import { entityTypes } from '@/core/data/entityTypes'

interface BankLetter {
  readonly entityType?: string
  readonly senderName?: string
  readonly recipientName?: string
}

/** The other side of a letter: its sender, or the recipient of a letter from the customer. */
export function getMailRecipient({ entityType, senderName, recipientName }: BankLetter): string | undefined {
  if (entityType === entityTypes.MAIL_INPUT) return senderName
  return entityType === entityTypes.MAIL_OUTPUT ? recipientName : undefined
}
