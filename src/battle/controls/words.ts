/** What is said here beyond the language table. */
export const words = {
  fightAuto: '自动释放怒气技能',
  fightByHand: '点击发光的头像，释放怒气技能',
};
