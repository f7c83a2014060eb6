import type { BattleCardItem } from '../units/BattleCardItem';
import type { BattleHurtStatistics, BattleOptions } from './Battle';
import { BattleFlow, type BattleSides } from './BattleFlow';
import { newBattle } from './newBattle';

export interface Fight extends BattleOptions {
  own: readonly BattleCardItem[];
  /** One wave, or a list of waves. */
  enemies: readonly BattleCardItem[] | readonly (readonly BattleCardItem[])[];
  /** Time limit in milliseconds. The fight is lost if it is not won by then. */
  limit?: number;
  /** If false, the player's side uses no anger skills. */
  isAuto?: boolean;
}

export interface UnitResult {
  /** Id of the unit, and the combatant that it represents. */
  id: number;
  item: BattleCardItem;
  isSelf: boolean;
  hp: number;
  hpMax: number;
  anger: number;
}

export interface FightResult {
  isWin: boolean;
  /** Duration in milliseconds, including the walks between the waves. */
  time: number;
  /** Number of own units that have died. */
  dead: number;
  /** Units of the last wave, the player's side first, and the statistics of all units. */
  units: UnitResult[];
  statistics: ReadonlyMap<number, BattleHurtStatistics>;
}

/** Default time limit in milliseconds. */
const LIMIT = 10 * 60 * 1000;

/** Computes a whole battle immediately, without showing it. Does not change the combatants. */
export function fight({ own, enemies, limit = LIMIT, isAuto = true, ...options }: Fight): FightResult {
  const battle = newBattle(options);
  battle.f_isAuto = isAuto;
  const flow = new BattleFlow(battle, new Waves(own, enemies), { limit });
  flow.f_createSides();
  flow.f_begin();
  while (!flow.isOver) flow.f_step();
  const { isWin, endTime: time, $_deadCount: dead } = flow;
  const { f_selfObjects, f_otherObjects } = battle.f_objectList;
  const units = [...f_selfObjects, ...f_otherObjects].flatMap((unit) => {
    const { $_id: id, $_battleCardItem: item, $_isSelf: isSelf, f_hp: hp, $_lastHpMax: hpMax, f_anger: anger } = unit;
    return item ? [{ id, item, isSelf, hp, hpMax, anger }] : [];
  });
  flow.f_leave();
  return { isWin, time, dead, units, statistics: battle.$_hurtStatistics };
}

class Waves implements BattleSides {
  f_bossLevel = 1;
  private readonly waves: readonly (readonly BattleCardItem[])[];

  constructor(
    readonly $_selfs: readonly BattleCardItem[],
    enemies: Fight['enemies'],
  ) {
    this.waves = isWaves(enemies) ? enemies : [enemies];
  }
  get f_maxBossLevel(): number {
    return this.waves.length;
  }
  get $_enemys(): readonly BattleCardItem[] {
    return this.waves[this.f_bossLevel - 1] ?? [];
  }
  f_sebossLevel(wave: number): void {
    this.f_bossLevel = wave;
  }
}
const isWaves = (enemies: Fight['enemies']): enemies is readonly (readonly BattleCardItem[])[] =>
  Array.isArray(enemies[0]);
