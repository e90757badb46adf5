/** The customer has to find the charge, the bill or the code again, or it has been paid meanwhile. */
export type Reason = 'chargeLost' | 'taxLost' | 'billLost' | 'codeLost' | 'paid'

/** Thrown while a page is filled: what it was opened for is gone from this device, and the bank can't bring it back. */
export class NothingToPay extends Error {
  constructor(readonly reason: Reason) {
    super(reason)
  }
}
