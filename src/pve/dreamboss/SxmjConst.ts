import { events } from '../../framework/events';

export const SxmjEvent = events<{
  $_SXMJ_FIGHT_GIFT_RET: [gains: readonly [item: number, count: number][]];
}>()('$_SXMJ_INFO_UPDATE', '$_MENG_JL_UPDATE', '$_SXMJ_FIGHT_GIFT_RET');

/** Goal of a fight: to deal as much damage as possible, or to survive as long as possible. */
export const DreamType = { DAMAGE: 1, TIME: 2 } as const;

/** Rewards that are multiplied on some days (`DoubleDream`): those of fights, the daily reward, or both. */
export const Doubled = { FIGHT: 1, DAY: 2, BOTH: 3 } as const;
