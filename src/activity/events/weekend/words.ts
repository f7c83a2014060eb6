/** Texts that are not in the language table. */
export const words = {
  /** Names of the weekdays, beginning with Sunday. */
  weekendDays: '周日,周一,周二,周三,周四,周五,周六',
};
