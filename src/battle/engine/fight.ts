import type { BattleCardItem } from '../units/BattleCardItem';
import type { BattleHurtStatistics, BattleOptions } from './Battle';
import { BattleFlow, type BattleSides } from './BattleFlow';
import { newBattle } from './newBattle';

export interface Fight extends BattleOptions {
  own: readonly BattleCardItem[];
  /** Enemies of one wave, or a list of waves that follow each other. */
  enemies: readonly BattleCardItem[] | readonly (readonly BattleCardItem[])[];
  /** Time limit in milliseconds. The fight is lost if it is not won by then. */
  limit?: number;
  /** If false, the player's heroes use no anger skills. */
  isAuto?: boolean;
}

export interface UnitResult {
  /** Id of the unit in the battle. */
  id: number;
  /** Element of `own` or `enemies` from which the unit was created. */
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
  /** Number of units on the player's side that have died. Summoned units are not counted. */
  dead: number;
  /** Units that fought in the last wave, the player's side first. */
  units: UnitResult[];
  /** Damage, damage taken and regained HP of all units, by unit id. */
  statistics: ReadonlyMap<number, BattleHurtStatistics>;
}

/** Default time limit in milliseconds. */
const DEFAULT_LIMIT = 10 * 60 * 1000;

/** Computes a whole battle at once, without showing it. Does not change `own` and `enemies`. */
export function fight({ own, enemies, limit = DEFAULT_LIMIT, isAuto = true, ...options }: Fight): FightResult {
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

/** Gives the battle the enemies of the current wave. */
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
