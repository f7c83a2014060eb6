/** Texts that the language table does not contain. */
export const words = {
  treasureMapsHeld: '藏宝图：{0}',
};
