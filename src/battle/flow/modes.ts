import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import type { GongXiHuoDe } from '../../items/gains/views/GongXiHuoDe';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { BattleFlow, Standing } from '../engine/BattleFlow';
import type { GameOverWin } from '../results/GameOverWin';
import type { BattleCardItem } from '../units/BattleCardItem';

/*
 * A feature registers its battles as one object, and no other file names their mode. Only `plan` is required. Example, the
 * endless tower:
 *
 *   const goUp = () => {
 *     const next = floor(tower().f_towerId + 1);
 *     if (next) enterTower(next);
 *     else modes.leave(SceneType.$_WUJIN, true);
 *   };
 *   export const enterTower = modes.register(SceneType.$_WUJIN, {
 *     plan: (row: TowerCVO) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_challengeTime }),
 *     buttons: { auto: true, exit: (row) => row.$_canExit },
 *     report: ({ isWin, data }) => isWin && sendReliably(TowerFinishCMD, { $_missionId: data.id }),
 *     gains: ({ data }) => data.$_gain,
 *     next: ({ data }) => !!floor(data.id + 1) && goUp,
 *     timeUp: goUp,
 *     countDown: 10,
 *     back: ViewId.TOWER,
 *   });
 *
 *   enterTower(row);                            // begins a fight
 *   modes.settle(SceneType.$_WUJIN, true);      // called when TowerFinishCMD has been answered
 *
 * Use `players.register` for fights between players and `bosses.register` for bosses that the server holds: they set what all of
 * these have in common. `fightOut` of `src/testing/fights.ts` runs a fight to its result in a test.
 */

export { combatantsOf, createEnemy } from './combatants';

/** A value that is the same for all fights of a mode, or a function of the data of a fight. */
type ValueOrFunction<D, T> = T | ((data: D) => T);

type Team = readonly BattleCardItem[];
/** Gained items, or a text that is shown instead. */
export type Gains = readonly ItemEntry[] | string | null | undefined;

/** Both sides of a fight, its map and its limits. */
export interface Plan {
  /** The battle map. */
  scene: number;
  /** Enemies by wave: ids of cards, or combatants made by `createEnemy`. */
  enemies: readonly (readonly (number | BattleCardItem)[])[];
  /** Own side; by default the line-up with its pet. In a contest one team for each bout, where an empty team is the line-up. */
  own?: Team | readonly Team[];
  /** Buffs that each combatant of the own side has from the start. */
  ownBuffs?: readonly number[];
  /** Milliseconds after which the fight is lost; by default ten minutes. */
  time?: number;
  /** Seed of the random numbers. Players who use the same seed see the same fight. */
  seed?: number;
  /** For a live fight: milliseconds since it began for the other viewers. */
  passed?: number;
  /** If true, each wave is a bout between new teams. The side that wins more bouts wins the fight. */
  isContest?: boolean;
}

/** Outcome of a fight. */
export interface End<D = unknown> {
  /** The data with which the fight was entered. */
  readonly data: D;
  readonly isWin: boolean;
  /** False if the server has refused the report or has not responded to it. */
  readonly isCounted: boolean;
  /** Duration in battle time. */
  readonly seconds: number;
  /** Number of own heroes who have died. */
  readonly dead: number;
  /** The combatants of all waves with their remaining HP and anger; 0 for the dead. */
  readonly own: readonly Standing[];
  readonly enemies: readonly Standing[];
  /** Returns the HP that the enemies with this card have lost. */
  damage(card: number): number;
}

export type AfterDisconnect = 'counted' | 'notCounted' | 'silent';

/** Whether each button is visible. True by default unless stated otherwise. */
export interface Buttons<D> {
  /** Automatic skills; false by default. */
  auto?: ValueOrFunction<D, boolean>;
  /** Double speed. */
  rate?: ValueOrFunction<D, boolean>;
  skip?: ValueOrFunction<D, boolean>;
  /** Escape; false by default. */
  exit?: ValueOrFunction<D, boolean>;
  // Buttons of the result screen
  replay?: ValueOrFunction<D, boolean>;
  damage?: ValueOrFunction<D, boolean>;
}

export interface IntroductionView extends OpenView {
  f_setCallBack(closed: () => void, thisObject: unknown): void;
}
/** A result screen that shows the gains of a fight. */
export interface ResultView extends OpenView {
  f_setData(gains: Gains): void;
}

/** The battles of a mode. `D` is the data of one fight, such as a table row or a message of the server. */
export interface BattleMode<D> {
  /** Returns undefined if there are no enemies. */
  plan(data: D): Plan | undefined;

  /**
   * Reports the outcome to the server. Use `sendReliably`, so that the report is not lost if the connection drops or
   * the page is closed. Return true if the result screen must wait for the response, whose handler calls `acknowledge`
   * and `settle`; otherwise it opens immediately. Not called for replays.
   */
  report?(end: End<D>): boolean;
  /** Called when the player has watched a fight between other players to its end. Not called for recorded fights. */
  watched?(data: D): void;
  /** Returns the outcome if the server has decided it before the fight; otherwise undefined. */
  decided?(data: D): boolean | undefined;
  /** Returns the gains of the fight. Not needed if the server sends them and they are passed to `settle`. */
  gains?(end: End<D>): Gains;
  /**
   * Message for the player after a lost connection has ended the fight: "counted" with its gains (default if `decided`
   * returns an outcome), "notCounted" (default otherwise), or "silent" if the server informs the player itself.
   */
  afterDisconnect?: ValueOrFunction<D, AfterDisconnect>;

  /** Returns the action of the button "next" on the result screen. The button is hidden if there is none. */
  next?(end: End<D>): (() => void) | false | undefined;
  /** Called when the count-down of the result has ended. By default the player leaves the result. */
  timeUp?(end: End<D>): void;
  /** Adds parts to the result screen. */
  draw?(screen: GameOverWin, end: End<D>): void;
  /** Returns additional parts of the fight's controls. `y` is the distance of the button row from the top of the screen. */
  hud?(y: number): readonly EUIView_T[];
  /** Adds parts to the screen of gained items when that shows the gains of this mode. */
  gained?(screen: GongXiHuoDe, extra: unknown): void;
  /** Called after the result or an escape. By default the previous screens open again, or `back`, or the idle map. */
  leave?(isWin: boolean): void;

  buttons?: Buttons<D>;
  /** If true, fights begin with automatic skills. By default the last choice of the player applies. */
  auto?: ValueOrFunction<D, boolean>;
  /** Shows defeats on the screen for victories: as a defeat ("result") or celebrated like a victory ("victory"). */
  loss?: 'result' | 'victory';
  /** The screen from which the mode is entered. */
  back?: number | (() => number | undefined);
  /** Seconds until the result screen closes by itself. By default it stays open until the player closes it. */
  countDown?: ValueOrFunction<D, number>;
  /**
   * Lists the damage of each hero during the fight. A function returns the total number of the line-up's stars and the
   * ratio of the damage that counts with them, per 10,000.
   */
  damageList?: true | (() => readonly [star: number, ratio: number] | undefined);
  /** True if other players watch the fight at the same time. It then never pauses. */
  isLive?: boolean;
  /** If true, a header with both players replaces the hero cards. */
  header?: boolean;
  /** If true, a tap beside the result screen does not close it, because the player has to decide something. */
  stays?: boolean;
  /** View that replaces the screen for victories. */
  result?: number;
  /** Returns the recommended power, which the screen of a defeat repeats. */
  recommended?(data: D): number;
  /** Begins the fight again. Without it the screen of a defeat has no button for that. */
  again?(): void;
  /** If true, the last wave is announced when it appears. */
  warnsOfLastWave?: true;
  /** Opens a view that introduces the last boss. The fight against him begins when it closes. */
  introduce?(data: D): IntroductionView | undefined;
  /** Class that runs the course of the fight; by default `BattleFlow`. */
  flow?: typeof BattleFlow;
  /** True if the script of `flow` creates both sides and tells the story. */
  isScripted?: true;
}

const UNKNOWN_MODE: Partial<BattleMode<unknown>> = {};

/** Opens the screen of gained items, unless there are none. If the screen is already open, adds the items to it. */
export function showGains(gains: Gains): void {
  if (!gains?.length || typeof gains === 'string') return;
  const { $_sceneType, $_extData } = Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE) ?? {};
  open(ViewId.GONG_XI_HUO_DE, gains, $_sceneType, $_extData);
}

const registered = new Map<number, BattleMode<unknown>>();

export const modes = {
  /** Registers the battles of a mode of `SceneType`. Returns the function that begins one. */
  register<D>(mode: number, rules: BattleMode<D>): (data: D) => void {
    registered.set(mode, rules as unknown as BattleMode<unknown>);
    return (data) => modes.enter(mode, data);
  },
  of(mode: number): Partial<BattleMode<unknown>> {
    return registered.get(mode) ?? UNKNOWN_MODE;
  },

  /** Closes all screens and begins a battle. Returns false if there are no enemies. */
  enter(mode: number, data: unknown): boolean {
    const plan = models.f_getBattle().f_plan(mode, data);
    if (!plan) return false;
    controls.map.f_enterBattleMap(plan.scene);
    Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
    return true;
  },

  /**
   * Begins the next fight in the place where the last one has ended, without loading a map. Returns false if there are
   * no enemies.
   */
  goOn(mode: number, data: unknown): boolean {
    return controls.$_battle.f_goOn(mode, data);
  },

  /**
   * Call with the server's response to a report. Opens the result screen that waits for it, or fills it if it is
   * already open. The gains of a defeat are shown after that screen. If the player has left the fight, shows only the
   * gains and returns false. If `isWin` is omitted, the reported outcome is used.
   */
  settle(mode: number, isWin?: boolean, gains?: Gains): boolean {
    return controls.$_battle.f_settle(mode, isWin, gains);
  },
  /** Call instead of `settle` if the server refuses the report. The fight does not count and has no gains. */
  refuse(mode: number, isWin?: boolean): boolean {
    return controls.$_battle.f_settle(mode, isWin, [], false);
  },

  /** Leaves a battle for the place from which its mode is entered. */
  leave(mode: number, isWin: boolean): void {
    controls.$_battle.f_leaveMode(mode, isWin);
  },
};
