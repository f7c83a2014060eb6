/** Texts that the language table lacks. */
export const words = {
  chatQuiet: '还没有消息',
};
