/** Texts that the language table lacks. */
export const words = {
  fightAuto: '自动释放怒气技能',
  fightByHand: '点击发光的头像，释放怒气技能',
};
