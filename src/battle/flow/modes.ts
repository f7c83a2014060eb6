import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import type { GongXiHuoDe } from '../../items/gains/views/GongXiHuoDe';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { BattleFlow, Standing } from '../engine/BattleFlow';
import type { GameOverWin } from '../results/GameOverWin';
import type { BattleCardItem } from '../units/BattleCardItem';

/*
 * A feature brings its battles as one object, and no other file names them. All but `plan` may be left out. The endless
 * tower, for example:
 *
 *   const goUp = () => {
 *     const next = floor(tower().f_towerId + 1);
 *     if (next) enterTower(next);
 *     else modes.leave(SceneType.$_WUJIN, true);
 *   };
 *   export const enterTower = modes.bring(SceneType.$_WUJIN, {
 *     plan: (row: TowerCVO) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_challengeTime }),
 *     buttons: { auto: true, exit: (row) => row.$_canExit },
 *     report: ({ isWin, data }) => isWin && surely(TowerFinishCMD, { $_missionId: data.id }),
 *     gains: ({ data }) => data.$_gain,
 *     next: ({ data }) => !!floor(data.id + 1) && goUp,
 *     timeUp: goUp,
 *     countDown: 10,
 *     back: ViewId.TOWER,
 *   });
 *
 *   enterTower(row);                            // fights
 *   modes.settle(SceneType.$_WUJIN, true);      // what TowerFinishCMD does with its answer
 *
 * Fights between players and those against a boss of the server have most of this in common: `players.bring` and
 * `bosses.bring`. A test fights in milliseconds with `fightOut` of `src/testing/fights.ts`.
 */

export { fighters, foe } from './combatants';

/** What the fight is about says it, or the mode itself. */
type Given<D, T> = T | ((data: D) => T);

type Team = readonly BattleCardItem[];
/** What was won: things, or a text in their place. */
export type Gains = readonly ItemEntry[] | string | null | undefined;

/** Who fights whom, where and for how long. */
export interface Plan {
  /** The battle map. */
  scene: number;
  /** By wave: cards, or combatants, which `foe` makes from cards. */
  enemies: readonly (readonly (number | BattleCardItem)[])[];
  /** Else the line-up with its pet. In a contest a team for each bout; an empty one is the line-up. */
  own?: Team | readonly Team[];
  /** Buffs that each of them has from the start. */
  ownBuffs?: readonly number[];
  /** Milliseconds, after which the fight is lost; else ten minutes. */
  time?: number;
  /** From the same one everybody sees the same fight. */
  seed?: number;
  /** Milliseconds for which it has been going on for the others who watch it. */
  passed?: number;
  /** Each wave is a bout between new teams, and whoever wins more of them wins. */
  isContest?: boolean;
}

/** How a fight has ended. */
export interface End<D = unknown> {
  /** What it was about. */
  readonly data: D;
  readonly isWin: boolean;
  /** Of battle time. */
  readonly seconds: number;
  /** Own heroes who have fallen. */
  readonly dead: number;
  /** Everybody, of all waves, with the HP and the anger that he has left; the fallen with 0. */
  readonly own: readonly Standing[];
  readonly enemies: readonly Standing[];
  /** The HP that the enemies with this card have lost. */
  damage(card: number): number;
}

export interface Buttons<D> {
  /** Automatic skills; hidden unless it is said. */
  auto?: Given<D, boolean>;
  /** Double speed. */
  rate?: Given<D, boolean>;
  skip?: Given<D, boolean>;
  /** Escape; hidden unless it is said. */
  exit?: Given<D, boolean>;
  // On the result
  replay?: Given<D, boolean>;
  damage?: Given<D, boolean>;
}

/** The battles of a mode. `D` is what one of them is about: a row, or what the server has sent. */
export interface BattleMode<D> {
  /** Nothing when there is nobody to fight. */
  plan(data: D): Plan | undefined;

  /**
   * Tells the server, with `surely`: so neither a lost line nor a closed page undoes it. With true the result waits for the
   * answer, which calls `heard` and `settle`; with false it shows at once. A fight that is watched again is not reported.
   */
  report?(end: End<D>): boolean;
  /** The player has watched a fight of others to its end; none that was recorded. */
  watched?(data: D): void;
  /** The outcome, when the server has said it before; nothing leaves it to the fight. */
  decided?(data: D): boolean | undefined;
  /** What was won. `settle` may bring it instead. */
  gains?(end: End<D>): Gains;

  /** What the button "next" of the result does; without it there is none. */
  next?(end: End<D>): (() => void) | false | undefined;
  /** The count-down of the result has ended; else the player leaves. */
  timeUp?(end: End<D>): void;
  /** More on the result, which shows what has been won. */
  draw?(screen: GameOverWin, end: End<D>): void;
  /** More beside the buttons of the fight, whose row is so far from the top of the screen. They go with the fight. */
  hud?(y: number): readonly EUIView_T[];
  /** More on the screen of things gained, when it shows those of this mode. */
  gained?(screen: GongXiHuoDe, extra: unknown): void;
  /** After the result, or an escape; else to the screens from before, to `back`, or to the idle map. */
  leave?(isWin: boolean): void;

  buttons?: Buttons<D>;
  /** The fight begins with automatic skills; else as the player has last chosen. */
  auto?: Given<D, boolean>;
  /** A defeat shows on the screen for victories, which may celebrate it like one; else on its own. */
  loss?: 'result' | 'victory';
  /** The screen of the mode. */
  back?: number | (() => number | undefined);
  /** Seconds until the result closes by itself; else it waits for the player. */
  countDown?: Given<D, number>;
  /** The damage of each hero shows while he fights, and maybe how much of it counts: per 10000, for a star. */
  damageList?: true | (() => readonly [star: number, ratio: number] | undefined);
  /** Others watch it at the same time: it waits for nobody. */
  isLive?: boolean;
  /** The two players stand in the place of the heroes' cards. */
  header?: boolean;
  /** A tap beside the result does not close it: there is something to decide. */
  stays?: boolean;
  /** A view in the place of that for victories. */
  result?: number;
  /** The power that is recommended for it, which a defeat tells again. */
  recommended?(data: D): number;
  /** After a defeat the player can try again. */
  again?(): void;
  /** A course of its own. */
  flow?: typeof BattleFlow;
}

/** What a mode says when nothing is known of it. */
const UNKNOWN: Partial<BattleMode<unknown>> = {};

const brought = new Map<number, BattleMode<unknown>>();

export const modes = {
  /** Adds the battles of one of `SceneType`. What it gives back begins one. */
  bring<D>(mode: number, rules: BattleMode<D>): (data: D) => void {
    brought.set(mode, rules as unknown as BattleMode<unknown>);
    return (data) => modes.enter(mode, data);
  },
  of(mode: number): Partial<BattleMode<unknown>> {
    return brought.get(mode) ?? UNKNOWN;
  },

  /** Out of all screens into a battle. False when there is nobody to fight. */
  enter(mode: number, data: unknown): boolean {
    const plan = models.f_getBattle().f_plan(mode, data);
    if (!plan) return false;
    controls.map.f_enterBattleMap(plan.scene);
    Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
    return true;
  },

  /**
   * The next fight where the last one of the mode has ended: nothing loads, and both sides come at once. False when there is
   * nobody to fight.
   */
  goOn(mode: number, data: unknown): boolean {
    return controls.$_battle.f_goOn(mode, data);
  },

  /**
   * The server's answer to a report. It opens the result that waits for it, or fills the one that shows already; what a
   * defeat has brought shows after it. When the player has left he hears of his gains alone, and it gives back false: a late
   * answer ends no other fight. An answer that does not say who has won leaves it to the fight.
   */
  settle(mode: number, isWin?: boolean, gains?: Gains): boolean {
    return controls.$_battle.f_settle(mode, isWin, gains);
  },

  /** Back from a battle to where the mode has its place. */
  leave(mode: number, isWin: boolean): void {
    controls.$_battle.f_leaveMode(mode, isWin);
  },
};
