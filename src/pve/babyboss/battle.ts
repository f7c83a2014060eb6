import { combatantsOf, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { FULL_RATE } from '../../core/config/rates';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import type { Variant } from './BabyBossConst';
import type { Level } from './tables';

/** Map of all fights against treasure bosses. */
const SCENE = 3010;
/** Milliseconds. */
const TIME_LIMIT = 60_000;
/** Key in `$_exattrInfos` for the attribute bonus of the player's team. The bonus is a rate: see `FULL_RATE`. */
const TEAM_BONUS = 2;
const BOOSTED_ATTRIBUTES = [AttrType.$_attack, AttrType.$_hp_Max, AttrType.$_phy_Def, AttrType.$_mag_Def];

/**
 * Setup of a fight against a treasure boss. `level` is the table row of the boss. `variant` is the ladder (a series of
 * bosses) to which he belongs, one of `BabyBossConst`.
 */
export class BabyBossBattleInfo {
  readonly $_type = 1;
  readonly $_battleTime = TIME_LIMIT;
  readonly $_sceneId = SCENE;
  readonly $_bossList: readonly number[];
  readonly $_gains: readonly [item: number, count: number][];
  readonly $_deBuffIds: readonly number[];
  $_exattrInfos: readonly (readonly [key: number, value: number])[] = [];

  constructor(
    readonly variant: Variant,
    readonly level: Level,
  ) {
    this.$_bossList = level.$_bossList;
    this.$_gains = level.$_reward.map(({ $_baseId, num }) => [$_baseId, num]);
    this.$_deBuffIds = weakeningBuffs(level);
  }
  f_getExattrInfo(key: number, defaultValue = 0): number {
    return this.$_exattrInfos.find(([other]) => other === key)?.[1] ?? defaultValue;
  }
  /** Returns the line-up with its attribute bonus. Undefined if there is no bonus. */
  get f_selfs(): BattleCardItem[] | undefined {
    const bonus = this.f_getExattrInfo(TEAM_BONUS);
    if (bonus <= 0) return undefined;
    const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
    const team = combatantsOf(heroes.filter((hero) => !!hero));
    for (const item of team) {
      for (const id of BOOSTED_ATTRIBUTES) {
        const value = item.f_getAttr(id);
        if (value > 0) item.$_heroAttr?.put(id, Math.floor((value * (FULL_RATE + bonus)) / FULL_RATE));
      }
      item.$_curHp = item.f_getAttr(AttrType.$_hp_Max) || 1;
      item.f_resetLastHpMax();
      item.f_refreshAttrBase();
    }
    return team;
  }
}

/** Returns the buffs that weaken the team if its power is below the recommended one. */
export function weakeningBuffs({ $_battlepower, $_deBuffZu }: Level): readonly number[] {
  const power = models.$_role?.f_fight ?? 0;
  const gap = $_battlepower ? (100 * ($_battlepower - power)) / $_battlepower : 0;
  const buffs = gap > 0 ? ($_deBuffZu.find((group) => group.gap >= gap)?.buffs ?? []) : [];
  Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `珍宝首领战力系数是${gap},对应的buffid组`, buffs);
  return buffs;
}

const model = () => models.f_getBabyBossModel();
export const f_enterBattleBabyBoss = modes.register(SceneType.$_BABY_BOSS, {
  plan: (fight: BabyBossBattleInfo) => ({
    scene: fight.$_sceneId,
    enemies: [fight.$_bossList],
    time: fight.$_battleTime,
    own: fight.f_selfs,
    ownBuffs: fight.$_deBuffIds,
  }),
  buttons: { skip: false },
  auto: true,
  report({ isWin, data: { variant, level } }) {
    if (isWin) model().f_won(variant, level.id);
    return false;
  },
  gains: ({ data }) => data.$_gains,
  back() {
    model().$_backFromBattle = true;
    return ViewId.BABY_BOSS_CREATE;
  },
});
