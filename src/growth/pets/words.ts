/** What is said here beyond the language table. */
export const words = {
  petPerMinute: '{0}/分',
  petFull: '（已满{0}）',
};
