/** Texts that are not in the language table. */
export const words = {
  gashaponSureIn: '最多再扭{0}次\n必得大奖',
};
