/** What is said here beyond the language table. */
export const words = {
  /** From Sunday on. */
  weekendDays: '周日,周一,周二,周三,周四,周五,周六',
};
