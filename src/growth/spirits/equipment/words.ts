/** What is said here beyond the language table. */
export const words = {
  spiritEquipHint: '吸收同种类的低品质灵装',
};
