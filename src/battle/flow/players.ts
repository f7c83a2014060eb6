import { models } from '../../core/registry/models';
import { fight as fightOut } from '../engine/fight';
import type { BattleCardItem } from '../units/BattleCardItem';
import { limitOf } from './BattlePlanModel';
import { lineUp } from './combatants';
import { type BattleMode, modes, type Plan } from './modes';

/** Extra values of a fight. */
const SCORE = 2;

/**
 * A fight between players, as the server describes it. The attacker is on the own side; without his line-up he is the
 * player. The server may have decided it, or leaves it to be fought.
 */
export interface PlayersFight {
  /** By which the server tells the modes apart; see `players.bring`. */
  readonly $_type: number;
  /** Of `SceneType`. */
  readonly $_sceneType: number;
  /** Of its record on the server. */
  readonly $_combatId: number;
  /** None before it is decided. */
  readonly $_isWin: boolean | undefined;
  /** It is over for long, or others have fought it. */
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
  /** Hands the outcome to the server when that has not decided; true then. */
  $_checkResult(isWin: boolean): boolean;

  // What `players.setUp` adds
  /** Milliseconds. */
  $_battleTime: number;
  $_sceneId: number;
  $_gains: (readonly [item: number, count: number])[];
  /** Of the attacking side. */
  $_buffList: readonly number[];
}

/** What a mode's tables say of its fights. */
export interface Ground {
  /** Milliseconds. */
  time?: number;
  scene?: number;
  /** The item of its score, which some of them give. */
  score?: number;
  /** Buffs for an attacker with less power. */
  buffs?: readonly number[];
}

type Shared = BattleMode<PlayersFight>;
interface PlayersMode extends Partial<Shared> {
  /** The number of the mode in the server's messages; none where the client itself makes the fight. */
  kind?: number;
  set?(fight: PlayersFight): Ground;
  /** The server has started one. With false the player is not to see it now. */
  begins?(fight: PlayersFight): boolean;
}

const kinds = new Map<number, { mode: number } & Pick<PlayersMode, 'set' | 'begins'>>();

const TRIES = 10;
const FIRST_HELP = 0.1;

/** So much more HP and attack. */
function strengthened(team: readonly BattleCardItem[], add: number) {
  for (const item of team) {
    item.$_add = add;
    item.f_setValue(item.id, item.$_heroAttr, item.$_buffs);
  }
  return team;
}
/**
 * The server has said who wins, and everybody is to see the same fight: the first one that ends so, from seeds that follow
 * from both players. Luck soon finds one; a winner against all odds grows from try to try.
 */
function staged(about: PlayersFight): Pick<Plan, 'seed' | 'enemies' | 'own'> {
  const { f_atkRid, f_defRid, $_isWin, $_buffList, $_battleTime } = about;
  for (let i = 0; ; i++) {
    const seed = 1 + ((f_atkRid * 31 + f_defRid) % 1e9) + i;
    const add = i < 2 ? 0 : FIRST_HELP * 2 ** (i - 2);
    const own = strengthened(about.f_selfs ?? lineUp(), $_isWin ? add : 0);
    for (const item of own) item.f_addSceneBuffs($_buffList);
    const enemies = strengthened(about.f_enemys, $_isWin ? 0 : add);
    const isSo = fightOut({ seed, own, enemies, limit: limitOf($_battleTime) }).isWin === $_isWin;
    if (isSo || i === TRIES) return { seed, own, enemies: [enemies] };
  }
}

/**
 * Fights between players. A mode says what is its own:
 *
 *   const set = () => ({ time: label(17), scene: label(20), score: label(18) });
 *   players.bring(SceneType.$_VIVO_PVP, { kind: 3, set, back: ViewId.VIVO2 });
 */
export const players = {
  bring(mode: number, { kind, set, begins, ...own }: PlayersMode): void {
    if (kind !== undefined) kinds.set(kind, { mode, set, begins });
    modes.bring<PlayersFight>(mode, {
      plan: players.plan,
      decided: (fight) => fight.$_isWin,
      report: ({ data, isWin }) => data.$_checkResult(isWin),
      gains: ({ data }) => data.$_gains,
      auto: true,
      ...own,
    });
  },
  /** One that the server has decided ends as it says. */
  plan(fight: PlayersFight): Plan {
    const ground = { scene: fight.$_sceneId, time: fight.$_battleTime };
    if (fight.$_isWin !== undefined) return { ...ground, ...staged(fight) };
    return { ...ground, own: fight.f_selfs ?? undefined, ownBuffs: fight.$_buffList, enemies: [fight.f_enemys] };
  },
  /** Of `SceneType`, by its number in messages. */
  modeOf(kind: number): number | undefined {
    return kinds.get(kind)?.mode;
  },
  /** Whether a fight that the server has started is to be shown. */
  begins(fight: PlayersFight): boolean {
    const kind = kinds.get(fight.$_type);
    return !!kind && (kind.begins?.(fight) ?? true);
  },
  /** Completes a fight that has come with a message from the tables of its mode. */
  setUp(fight: PlayersFight): void {
    const { time = 0, scene = 0, score, buffs } = kinds.get(fight.$_type)?.set?.(fight) ?? {};
    fight.$_battleTime = time;
    fight.$_sceneId = scene;
    const count = fight.f_getExattrInfo(SCORE);
    if (score && count > 0) fight.$_gains = [...fight.$_gains, [score, count]];
    if (buffs && fight.f_atkFc < fight.f_defFc) fight.$_buffList = buffs;
  },

  /** Lets the player fight it, or watch it. */
  enter(fight: PlayersFight): void {
    if (!modes.enter(fight.$_sceneType, fight)) return;
    const model = models.f_getBattle();
    model.$_isHisReport = fight.$_isHisReport;
    model.$_atkerRid = fight.f_atkRid;
    model.$_deferRid = fight.f_defRid;
    fight.$_updatePvpViewData();
  },
  /** The one that is under way, or has just been fought; none otherwise. */
  get current(): PlayersFight | undefined {
    const data = models.f_getBattle().$_curData as Partial<PlayersFight> | null;
    return data?.$_checkResult ? (data as PlayersFight) : undefined;
  },
};
