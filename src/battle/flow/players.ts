import { models } from '../../core/registry/models';
import { fight as fightOut } from '../engine/fight';
import type { BattleCardItem } from '../units/BattleCardItem';
import { toTimeLimit } from './BattlePlanModel';
import { lineUp } from './combatants';
import { type BattleMode, modes, type Plan } from './modes';

/** Extra values of a fight. */
const SCORE = 2;

/**
 * A fight between players, as the server describes it. The attacker is on the player's side. If his line-up is missing,
 * he is the player himself. Either the server has decided the fight, or the client reports its outcome.
 */
export interface PlayersFight {
  /** Number of the mode in the server's messages, see `players.register`. */
  readonly $_type: number;
  /** Mode, one of `SceneType`. */
  readonly $_sceneType: number;
  /** Id of its record on the server. */
  readonly $_combatId: number;
  /** True if the attacker has won. Undefined until the fight is decided. */
  readonly $_isWin: boolean | undefined;
  /** True for a replay or a fight between other players. */
  readonly $_isHisReport: boolean;
  readonly f_selfs: readonly BattleCardItem[] | null;
  readonly f_enemys: readonly BattleCardItem[];
  readonly f_atkRid: number;
  readonly f_defRid: number;
  readonly f_atkFc: number;
  readonly f_defFc: number;
  readonly f_defName: string | undefined;
  readonly $_exattrInfos?: readonly unknown[];
  f_getExattrInfo(kind: number, missing?: number): number;
  /** Fills the header of the fight, where its mode has one. */
  $_updatePvpViewData(): void;
  /** Reports the outcome if the server has not decided it. Returns whether it has reported. */
  $_checkResult(isWin: boolean): boolean;

  // Set by `players.setUp`
  /** Milliseconds. */
  $_battleTime: number;
  $_sceneId: number;
  $_gains: (readonly [item: number, count: number])[];
  /** Buffs of the attacking side. */
  $_buffList: readonly number[];
}

/** Values from the tables of a mode. */
export interface Ground {
  /** Milliseconds. */
  time?: number;
  scene?: number;
  /** Item that represents the score, if the mode has one. */
  score?: number;
  /** Buffs for an attacker with less power. */
  buffs?: readonly number[];
}

type Shared = BattleMode<PlayersFight>;
interface PlayersMode extends Partial<Shared> {
  /** Number of the mode in the server's messages. Undefined if the client creates the fight. */
  kind?: number;
  set?(fight: PlayersFight): Ground;
  /** Called when the server has started a fight. Returns false if the player is not to see it now. */
  begins?(fight: PlayersFight): boolean;
}

const kinds = new Map<number, { mode: number } & Pick<PlayersMode, 'set' | 'begins'>>();

const MAX_TRIES = 10;
const FIRST_BONUS = 0.1;

/** Adds a ratio of HP and attack to a team. */
function withBonus(team: readonly BattleCardItem[], add: number) {
  for (const item of team) {
    item.$_add = add;
    item.f_setValue(item.id, item.$_heroAttr, item.$_buffs);
  }
  return team;
}
/**
 * Finds a fight that ends as the server has decided. The seeds depend on the ids of both players, so all viewers see
 * the same fight. If the first seeds lead to another outcome, the winner becomes stronger with each further try.
 */
function findMatchingFight(about: PlayersFight): Pick<Plan, 'seed' | 'enemies' | 'own'> {
  const { f_atkRid, f_defRid, $_isWin, $_buffList, $_battleTime } = about;
  for (let i = 0; ; i++) {
    const seed = 1 + ((f_atkRid * 31 + f_defRid) % 1e9) + i;
    const add = i < 2 ? 0 : FIRST_BONUS * 2 ** (i - 2);
    const own = withBonus(about.f_selfs ?? lineUp(), $_isWin ? add : 0);
    for (const item of own) item.f_addSceneBuffs($_buffList);
    const enemies = withBonus(about.f_enemys, $_isWin ? 0 : add);
    const isSo = fightOut({ seed, own, enemies, limit: toTimeLimit($_battleTime) }).isWin === $_isWin;
    if (isSo || i === MAX_TRIES) return { seed, own, enemies: [enemies] };
  }
}

/**
 * Registers modes in which players fight each other. A mode only sets what differs:
 *
 *   const set = () => ({ time: label(17), scene: label(20), score: label(18) });
 *   players.register(SceneType.$_VIVO_PVP, { kind: 3, set, back: ViewId.VIVO2 });
 */
export const players = {
  register(mode: number, { kind, set, begins, ...own }: PlayersMode): void {
    if (kind !== undefined) kinds.set(kind, { mode, set, begins });
    modes.register<PlayersFight>(mode, {
      plan: players.plan,
      decided: (fight) => fight.$_isWin,
      report: ({ data, isWin }) => data.$_checkResult(isWin),
      gains: ({ data }) => data.$_gains,
      // The server settles an open fight itself, and tells the player.
      afterDisconnect: (fight) => (fight.$_isHisReport || fight.$_isWin === undefined ? 'silent' : 'counted'),
      auto: true,
      ...own,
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
  /** Adds the values of the mode's tables to a fight from the server. */
  setUp(fight: PlayersFight): void {
    const { time = 0, scene = 0, score, buffs } = kinds.get(fight.$_type)?.set?.(fight) ?? {};
    fight.$_battleTime = time;
    fight.$_sceneId = scene;
    const count = fight.f_getExattrInfo(SCORE);
    if (score && count > 0) fight.$_gains = [...fight.$_gains, [score, count]];
    if (buffs && fight.f_atkFc < fight.f_defFc) fight.$_buffList = buffs;
  },

  /** Begins the fight, also one that the player only watches. */
  enter(fight: PlayersFight): void {
    if (!modes.enter(fight.$_sceneType, fight)) return;
    const model = models.f_getBattle();
    model.$_isHisReport = fight.$_isHisReport;
    model.$_atkerRid = fight.f_atkRid;
    model.$_deferRid = fight.f_defRid;
    fight.$_updatePvpViewData();
  },
  /** The fight that is under way or has just ended; undefined otherwise. */
  get current(): PlayersFight | undefined {
    const data = models.f_getBattle().$_curData as Partial<PlayersFight> | null;
    return data?.$_checkResult ? (data as PlayersFight) : undefined;
  },
};
