/** Texts that are not in the language table. */
export const words = {
  spiritEquipHint: '吸收同种类的低品质灵装',
};
