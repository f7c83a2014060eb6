import { models } from '../../core/registry/models';
import { fight as computeFight } from '../engine/fight';
import type { BattleCardItem } from '../units/BattleCardItem';
import { toTimeLimit } from './BattlePlanModel';
import { ownLineUp } from './combatants';
import { type BattleMode, modes, type Plan } from './modes';

/** Kind of the extra value that contains the score of a fight. */
const SCORE = 2;

/**
 * A fight between players, as the server describes it. Either the server has already decided the fight, or the client
 * reports its outcome.
 */
export interface PlayersFight {
  /** Number of the mode in the server's messages, see `players.register`. */
  readonly $_type: number;
  /** Mode, one of `SceneType`. */
  readonly $_sceneType: number;
  /** Id of the fight's record on the server. */
  readonly $_combatId: number;
  /** True if the attacker has won. Undefined until the fight is decided. */
  readonly $_isWin: boolean | undefined;
  /** True for a fight that the player only watches: a past one, or one between other players. */
  readonly $_isHisReport: boolean;
  /** Heroes of the attacker. Null if the player himself attacks with his line-up. */
  readonly f_selfs: readonly BattleCardItem[] | null;
  /** Heroes of the defender. */
  readonly f_enemys: readonly BattleCardItem[];
  // Role id and power of the attacker and the defender
  readonly f_atkRid: number;
  readonly f_defRid: number;
  readonly f_atkFc: number;
  readonly f_defFc: number;
  readonly f_defName: string | undefined;
  readonly $_exattrInfos?: readonly unknown[];
  /** Returns an extra value of the fight, or `missing` if the server has not sent one of this kind. */
  f_getExattrInfo(kind: number, missing?: number): number;
  /** Shows both players in the player bar. Does nothing if the mode has no player bar. */
  $_updatePvpViewData(): void;
  /** Reports the outcome if the server has not decided it. Returns whether it has reported. */
  $_checkResult(isWin: boolean): boolean;

  // Set by `players.setUp`
  /** Time limit in milliseconds. */
  $_battleTime: number;
  /** Id of the battle map. */
  $_sceneId: number;
  $_gains: (readonly [item: number, count: number])[];
  /** Ids of the buffs of the attacker's heroes. */
  $_buffList: readonly number[];
}

/** Values from the tables of a mode. */
export interface TableValues {
  /** Time limit in milliseconds. */
  time?: number;
  /** Id of the battle map. */
  scene?: number;
  /** Id of the item that represents the score on result screens, if the mode has a score. */
  scoreItem?: number;
  /** Ids of buffs that the attacker's heroes get if he has less power than the defender. */
  buffs?: readonly number[];
}

interface PlayersMode extends Partial<BattleMode<PlayersFight>> {
  /** Number of the mode in the server's messages. Undefined if the client creates the fights of this mode itself. */
  kind?: number;
  /** Returns the values from the tables of the mode. */
  tableValues?(fight: PlayersFight): TableValues;
  /** Called when the server has started a fight. Returns false if it must not be shown now. */
  begins?(fight: PlayersFight): boolean;
}

const kinds = new Map<number, { mode: number } & Pick<PlayersMode, 'tableValues' | 'begins'>>();

// `findMatchingFight` tries one seed after the other
/** Number of tries in which neither side gets a bonus. */
const TRIES_WITHOUT_BONUS = 2;
/** 0-based index of the last try. */
const LAST_TRY = 10;
/** First bonus to HP and attack of the winner, as a ratio. Doubles with each further try. */
const FIRST_BONUS = 0.1;

/** Increases HP and attack of a team by this ratio. */
function withBonus(team: readonly BattleCardItem[], bonus: number) {
  for (const item of team) {
    item.$_add = bonus;
    item.f_setValue(item.id, item.$_heroAttr, item.$_buffs);
  }
  return team;
}
/**
 * Returns a plan for a fight that ends as the server has decided. The seeds depend on the ids of both players, so all
 * viewers see the same fight. If the first seeds lead to another outcome, the winner becomes stronger with each try.
 */
function findMatchingFight(fight: PlayersFight): Pick<Plan, 'seed' | 'enemies' | 'own'> {
  const { f_atkRid, f_defRid, $_isWin, $_buffList, $_battleTime } = fight;
  for (let i = 0; ; i++) {
    const seed = 1 + ((f_atkRid * 31 + f_defRid) % 1e9) + i;
    const bonus = i < TRIES_WITHOUT_BONUS ? 0 : FIRST_BONUS * 2 ** (i - TRIES_WITHOUT_BONUS);
    const own = withBonus(fight.f_selfs ?? ownLineUp(), $_isWin ? bonus : 0);
    for (const item of own) item.f_addSceneBuffs($_buffList);
    const enemies = withBonus(fight.f_enemys, $_isWin ? 0 : bonus);
    const { isWin } = computeFight({ seed, own, enemies, limit: toTimeLimit($_battleTime) });
    if (isWin === $_isWin || i === LAST_TRY) return { seed, own, enemies: [enemies] };
  }
}

/**
 * Registers modes in which players fight each other. A mode only sets the properties that differ from the defaults
 * below. Example, where `label` reads a number from a table:
 *
 *   const tableValues = () => ({ time: label(17), scene: label(20), scoreItem: label(18) });
 *   players.register(SceneType.$_VIVO_PVP, { kind: 3, tableValues, back: ViewId.VIVO2 });
 */
export const players = {
  register(mode: number, { kind, tableValues, begins, ...properties }: PlayersMode): void {
    if (kind !== undefined) kinds.set(kind, { mode, tableValues, begins });
    modes.register<PlayersFight>(mode, {
      plan: players.plan,
      decided: (fight) => fight.$_isWin,
      report: ({ data, isWin }) => data.$_checkResult(isWin),
      gains: ({ data }) => data.$_gains,
      auto: true,
      ...properties,
    });
  },
  /** Returns the plan of a fight. If the server has decided the outcome, the plan contains a seed that leads to it. */
  plan(fight: PlayersFight): Plan {
    const ground = { scene: fight.$_sceneId, time: fight.$_battleTime };
    if (fight.$_isWin !== undefined) return { ...ground, ...findMatchingFight(fight) };
    return { ...ground, own: fight.f_selfs ?? undefined, ownBuffs: fight.$_buffList, enemies: [fight.f_enemys] };
  },
  /** Returns the mode of `SceneType` for its number in messages. */
  modeOf(kind: number): number | undefined {
    return kinds.get(kind)?.mode;
  },
  /** Returns whether to show a fight that the server has started. */
  begins(fight: PlayersFight): boolean {
    const kind = kinds.get(fight.$_type);
    return !!kind && (kind.begins?.(fight) ?? true);
  },
  /** Adds the values from the mode's tables to a fight that the server has sent. */
  setUp(fight: PlayersFight): void {
    const { time = 0, scene = 0, scoreItem, buffs } = kinds.get(fight.$_type)?.tableValues?.(fight) ?? {};
    fight.$_battleTime = time;
    fight.$_sceneId = scene;
    const count = fight.f_getExattrInfo(SCORE);
    if (scoreItem && count > 0) fight.$_gains = [...fight.$_gains, [scoreItem, count]];
    if (buffs && fight.f_atkFc < fight.f_defFc) fight.$_buffList = buffs;
  },

  /** Shows the fight on the screen. */
  enter(fight: PlayersFight): void {
    if (!modes.enter(fight.$_sceneType, fight)) return;
    const model = models.f_getBattle();
    model.$_isHisReport = fight.$_isHisReport;
    model.$_atkerRid = fight.f_atkRid;
    model.$_deferRid = fight.f_defRid;
    fight.$_updatePvpViewData();
  },
  /** The fight between players that is on the screen or has just ended. Undefined in other modes. */
  get current(): PlayersFight | undefined {
    const data = models.f_getBattle().$_curData as Partial<PlayersFight> | null;
    return data?.$_checkResult ? (data as PlayersFight) : undefined;
  },
};
