/** Texts that the language table lacks. */
export const words = {
  battleCounted: '连接中断，战斗已计入',
  battleNotCounted: '连接中断，战斗未计入',
};
