/** Texts that are not in the language table. */
export const words = {
  heroAwakened: '觉醒成功',
};
