/** Texts of the rune screens that the language table lacks. */
export const words = {
  runeNotRolled: '尚未洗炼',
};
