/** Texts that are not in the language table. */
export const words = {
  paymentUnfinished: '支付未完成，您可以重新购买',
};
