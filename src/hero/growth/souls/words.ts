/** Texts that are not in the language table. */
export const words = {
  soulsNoneWorn: '还没有佩戴战灵',
  soulsNone: '还没有这类战灵',
};
