import type { Standing } from '../../battle/engine/BattleFlow';
import { DungeonConst } from '../../battle/flow/DungeonConst';
import { createEnemy, type End, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { AttrType } from '../../hero/attributes/AttrType';
import { HpKind, REST_INTERVAL } from './CrawlConst';
import type { DungeonDiLaoCVO } from './tables';

const { $_condition_win, $_condition_dead, $_condition_time } = DungeonConst;
/** Conditions for the three stars of a fight, in the order in which they are shown. */
export const CONDITIONS = [$_condition_win, $_condition_dead, $_condition_time] as const;

const model = () => models.f_getDungeon();

/**
 * Returns the saved HP, updated with the HP after a fight. `idOf` returns the key of a unit, or 0 for units whose HP is
 * not saved. If several units have the same key, the highest HP counts.
 */
function mergeHp(saved: ReadonlyMap<number, number>, units: readonly Standing[], idOf: (unit: Standing) => number) {
  const current = new Map<number, number>();
  for (const unit of units) {
    const id = idOf(unit);
    if (id) current.set(id, Math.max(current.get(id) ?? 0, unit.hp));
  }
  return new Map([...saved, ...current]);
}
/** Returns which of the three stars the fight has earned. */
export function starsOf({ isWin, dead, seconds, data }: End): boolean[] {
  const values: Record<string, number> = {
    [$_condition_win]: isWin ? 1 : 0,
    [$_condition_dead]: dead,
    [$_condition_time]: seconds,
  };
  const goals = (data as DungeonDiLaoCVO).$_conditionData;
  return CONDITIONS.map((key) => {
    const target = goals[key];
    return target !== undefined && DungeonConst.f_getConditionEnough(key, values[key], target);
  });
}

/** Returns a list with the enemy, or an empty list if the enemy died in an earlier fight. */
function livingEnemy(card: number): BattleCardItem[] {
  const { hp, max } = model().f_enemyHpOf(card);
  if (hp <= 0) return [];
  const row = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card);
  const attrs = row?.f_getAttrVO().f_clone();
  attrs?.put(AttrType.$_hp_Max, max);
  attrs?.put(AttrType.$_LEVEL, row?.lev ?? 1);
  return [createEnemy(card, { attrs, hp, buffs: model().$_qxEnemyBuffList })];
}

const enterCrawl = modes.register(SceneType.$_QX_DILAO, {
  plan: (row: DungeonDiLaoCVO) => ({
    scene: row.$_sceneId,
    own: model().f_qxSelf,
    time: row.$_time,
    enemies: row.$_bossIds.map((wave) => wave.flatMap(livingEnemy)).filter((wave) => wave.length),
  }),
  buttons: { auto: true, skip: (row) => row.$_canSkip, exit: (row) => row.$_canExit },
  report(end) {
    const control = controls.$_dungeon;
    const heroId = ({ item }: Standing) => (item.f_isJingling ? 0 : (item.$_serverId ?? 0));
    const heroes = end.own.filter(heroId);
    control.f_qxdlSaveHp(HpKind.OWN, mergeHp(model().$_selfsHp, heroes, heroId));
    control.f_qxdlSaveHp(
      HpKind.ENEMIES,
      mergeHp(model().$_enemysHp, end.enemies, ({ item }) => item.id),
    );
    control.f_sendAnger(new Map(heroes.map((hero) => [heroId(hero), hero.anger])));
    control.f_qxdlRes(end.isWin, starsOf(end).filter(Boolean).length);
    // After a defeat there are no rewards to wait for, and the server may not respond.
    return end.isWin;
  },
  // `screen` is the common victory screen, which the crawl only shows after a replay. Replays bring no rewards, so hide
  // the list of rewards.
  draw: (screen) => {
    screen.$__commLayer.visible = false;
  },
  result: ViewId.DI_LAO_OVER_WIN,
  countDown: 10,
  back: ViewId.DI_LAO,
});

/** Starts the fight of a stage of the current difficulty. Chests and shops are completed at once. */
export function f_dilao(stage: number): void {
  const row = GameManager.cvo.f_getDungeonDiLao().f_getCvo(model().f_qxdiff, stage);
  if (stage % REST_INTERVAL === 0) controls.$_dungeon.f_settleStage();
  else if (row) enterCrawl(row);
}
