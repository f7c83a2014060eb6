/** Text of the spirit equipment that the language table lacks. */
export const words = {
  spiritEquipHint: '吸收同种类的低品质灵装',
};
