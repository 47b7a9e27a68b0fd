/** `NewNoticePaymentWebView`: these beside what the notice page was opened with. */
export interface PaymentPageParams {
  /** The notice's payment url. */
  paymentUrl: string;
  /** The header's button: "done" once the payment has gone through. */
  leftButton: 'cancel' | 'done';
  /** "Y" when the payer chooses the way to pay on the payment site, which then needs no sign-in. */
  isSelectPayment: 'Y' | 'N';
}
