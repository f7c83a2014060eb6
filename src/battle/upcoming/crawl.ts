import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Standing } from '../engine/BattleFlow';
import { DungeonConst } from '../flow/DungeonConst';
import { type End, foe, modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

/** A stage of the dungeon crawl. */
export interface CrawlStage {
  readonly $_type: number;
  readonly $_sceneId: number;
  /** By wave. */
  readonly $_bossIds: readonly (readonly number[])[];
  /** Milliseconds. */
  readonly $_time: number;
  /** What each of its stars asks for. */
  readonly $_conditionData: Readonly<Partial<Record<string, number>>>;
  readonly $_canSkip: boolean;
  readonly $_canExit: boolean;
}

/** Every so many stages there is nobody to fight. */
const REST = 4;
/** Stages that give no stars. */
const PLAIN = [2, 3];
const OWN = 1;
const ENEMIES = 2;

/** Two of one card share what the one who is better off has. */
function left(list: readonly Standing[], key: (one: Standing) => number | undefined, what: 'hp' | 'anger') {
  const all = new Map<number, number>();
  for (const one of list) {
    const id = key(one);
    if (id) all.set(id, Math.max(all.get(id) ?? 0, one[what]));
  }
  return all;
}
function starsOf({ isWin, dead, seconds, data }: End<CrawlStage>): number {
  const { $_condition_win, $_condition_dead, $_condition_time, f_getConditionEnough } = DungeonConst;
  const values: Record<string, number> = {
    ...{ [$_condition_win]: isWin ? 1 : 0, [$_condition_dead]: dead, [$_condition_time]: seconds },
  };
  const goals = Object.entries(data.$_conditionData);
  return goals.filter(([key, target = 0]) => f_getConditionEnough(key, values[key], target)).length;
}

export const enterCrawl = modes.bring(SceneType.$_QX_DILAO, {
  plan(row: CrawlStage) {
    const crawl = models.find('f_getDungeon');
    const enemy = (card: number) => foe(card, { hp: crawl?.$_enemysHp[card], buffs: crawl?.$_qxEnemyBuffList });
    const enemies = row.$_bossIds.map((wave) => wave.map(enemy));
    return { scene: row.$_sceneId, own: crawl?.f_qxSelf, enemies, time: row.$_time };
  },
  buttons: { auto: true, skip: (row) => row.$_canSkip, exit: (row) => row.$_canExit },
  report(end) {
    const control = GameManager.$_control.$_dungeon;
    const id = ({ item }: Standing) => item.$_serverId;
    const card = ({ item }: Standing) => item.id;
    control.f_qxdlSaveHp?.(OWN, left(end.own, id, 'hp'));
    control.f_qxdlSaveHp?.(ENEMIES, left(end.enemies, card, 'hp'));
    control.f_sendAnger?.(left(end.own, id, 'anger'));
    control.f_qxdlRes?.(end.isWin);
    if (end.isWin && !PLAIN.includes(end.data.$_type)) control.f_qxdlStar?.(starsOf(end));
    return true;
  },
  // A victory that is watched again shows without what it has brought.
  draw: (screen) => {
    screen.$__commLayer.visible = false;
  },
  result: ViewId.DI_LAO_OVER_WIN,
  countDown: 10,
  back: ViewId.DI_LAO,
});

export function f_dilao(stage: number): void {
  if (stage % REST === 0) {
    GameManager.$_control.$_dungeon.f_qxdlRes?.(true);
    return;
  }
  const difficulty = models.find('f_getDungeon')?.f_qxdiff ?? 0;
  const row = GameManager.cvo.f_getDungeonDiLao().f_getCvo(difficulty, stage);
  if (row) enterCrawl(row);
}
