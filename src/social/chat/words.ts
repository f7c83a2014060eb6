/** Texts that the language table lacks. */
export const words = {
  chatFace: '[表情]',
  chatQuiet: '还没有消息',
};
