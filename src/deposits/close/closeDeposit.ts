/*
 * Sends the request to close a deposit through the common flow for documents, then shows the
 * deposits.
 */
import type { ConfirmationResponse, SentForm } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { showDeposits } from '../showDeposits'
import { type CloseType, depositCloseActions } from './depositCloseSlice'

/**
 * Both fields are absent when the rest of the money needs no product.
 */
export interface ClosingRequest {
  readonly toProductId?: string
  readonly closeType?: CloseType
}

export const closeDeposit = (form: SentForm, id: string, request: ClosingRequest): Promise<void> =>
  sendDocument({
    title: localize('deposits/close/closeDeposit'),
    operationId: DocType.depositCloseType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    errorText: localizeText('deposits/close/depositCloseError'),
    noCommission: true,
    // The same object that the offer check was given, fixed at the moment of submitting.
    build: () => request,
    send: data => apiClient.post<ConfirmationResponse>(path`v1/deposits/${id}/close`, { data }),
    form,
    // Puts the depositClose branch back to its starting state.
    onSigned: () => depositCloseActions.closeDepositSuccess(),
    onSuccess: showDeposits,
  })
