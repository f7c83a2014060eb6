import { ViewId } from '../ViewId';

/** The unlock rule of each view that has one. */
const rules = new Map<number, number>([
  [ViewId.CHAT, 20],
  [ViewId.FRIENDS, 31],
  [ViewId.TOWER, 18],
  [ViewId.BAG, 19],
  [ViewId.HERO, 22],
  [ViewId.HUISHOU, 67],
  [ViewId.GUILD_BATTLE_MAIN, 84],
  [ViewId.REWARD_TASK, 39],
  [ViewId.DAILY_ACT, 17],
  [ViewId.SANCTUARY, 15],
  [ViewId.MAO_XIAN_ENTER1, 9],
  [ViewId.MAO_XIAN, 9],
  [ViewId.DI_LAO, 14],
  [ViewId.WAR_COLLEGE, 89],
  [ViewId.RANK, 4],
  [ViewId.SHENWEN_MAIN, 33],
  [ViewId.CHAOZHISHOUCHONG, 64],
  [ViewId.QUICK_FIGHT_TIP, 45],
  [ViewId.HEAD_LIST, 93],
]);

export class OpenConst {
  /** 0 for a view without a rule. */
  static f_getOpenIdByViewId(view: number): number {
    return rules.get(view) ?? 0;
  }
}
