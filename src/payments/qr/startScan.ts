/** For buttons on pages that needn't load the scanner's code before it is wanted. */
export const startScan = (): void =>
  void import('./qrPaymentService').then(({ qrPaymentService }) => qrPaymentService.processScan())
