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
 * Each kind of battle, such as the arena, is a mode. Its feature registers one object with everything that is special
 * about the mode. Only `plan` is required. Example, the endless tower:
 *
 *   const fightNextFloor = () => {
 *     const next = floor(tower().f_towerId + 1);
 *     if (next) enterTower(next);
 *     else modes.leave(SceneType.$_WUJIN, true);
 *   };
 *   export const enterTower = modes.register(SceneType.$_WUJIN, {
 *     plan: (row: TowerCVO) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_challengeTime }),
 *     buttons: { auto: true, exit: (row) => row.$_canExit },
 *     report: ({ isWin, data }) => isWin && sendReliably(TowerFinishCMD, { $_missionId: data.id }),
 *     gains: ({ data }) => data.$_gain,
 *     next: ({ data }) => !!floor(data.id + 1) && fightNextFloor,
 *     timeUp: fightNextFloor,
 *     countDown: 10,
 *     back: ViewId.TOWER,
 *   });
 *
 *   enterTower(row);                            // begins a fight
 *   modes.settle(SceneType.$_WUJIN, true);      // called when TowerFinishCMD has been answered
 *
 * Use `players.register` for fights between players, and `bosses.register` for bosses whose HP the server keeps. Both
 * set what these modes have in common. In a test, `fightOut` of `src/testing/fights.ts` runs a fight to its result.
 */

export { combatantsOf, createEnemy } from './combatants';

/** A value that is the same for all fights of a mode, or a function of the data of a fight. */
type ValueOrFunction<D, T> = T | ((data: D) => T);

type Team = readonly BattleCardItem[];
/** Items that a fight has brought, or a text that the result screen shows instead. */
export type Gains = readonly ItemEntry[] | string | null | undefined;

/** Both sides of a fight, its map and its limits. */
export interface Plan {
  /** Id of the battle map. */
  scene: number;
  /** Enemies by wave: ids of cards, or combatants made by `createEnemy`. */
  enemies: readonly (readonly (number | BattleCardItem)[])[];
  /**
   * The player's side. By default, his line-up: the heroes and the spirit. If `isContest` is true, one team for each
   * bout; an empty team stands for the line-up.
   */
  own?: Team | readonly Team[];
  /** Ids of the buffs that each combatant of the player's side has from the start. */
  ownBuffs?: readonly number[];
  /** Time limit in milliseconds, after which the fight is lost. Ten minutes by default. */
  time?: number;
  /** Seed of the random numbers. Players who use the same seed see the same fight. */
  seed?: number;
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
  /** Duration in seconds of battle time. */
  readonly seconds: number;
  /** Number of combatants of the player's side who have died. */
  readonly dead: number;
  // The combatants of all waves with their remaining HP and anger; both are 0 for the dead
  readonly own: readonly Standing[];
  readonly enemies: readonly Standing[];
  /** Returns the HP that the enemies with this card have lost. */
  damage(card: number): number;
}

/** Decides which buttons are visible. By default, all except `auto` and `exit` are visible. */
export interface Buttons<D> {
  /** Switches automatic skills on and off. */
  auto?: ValueOrFunction<D, boolean>;
  /** Switches double speed on and off. */
  rate?: ValueOrFunction<D, boolean>;
  skip?: ValueOrFunction<D, boolean>;
  /** Leaves the fight. */
  exit?: ValueOrFunction<D, boolean>;
  // Buttons of the result screen
  replay?: ValueOrFunction<D, boolean>;
  /** Opens the damage statistics. */
  damage?: ValueOrFunction<D, boolean>;
}

/** A view that introduces a boss. It calls `closed` when it closes. */
export interface IntroductionView extends OpenView {
  f_setCallBack(closed: () => void, thisObject: unknown): void;
}
/** A result screen that shows the gains of a fight. */
export interface ResultView extends OpenView {
  f_setData(gains: Gains): void;
}

/** The battles of a mode. `D` is the data of one fight, such as a table row or a message of the server. */
export interface BattleMode<D> {
  /** Returns undefined if the fight cannot take place, for example because all monsters are already dead. */
  plan(data: D): Plan | undefined;
  /**
   * Returns two numbers that the client sends when it asks the server whether the fight may begin, for example the ids
   * of a mine and a pit. Only needed if no earlier message has told the server where the fight takes place.
   */
  place?(): readonly [cell: number, subCell: number];

  /**
   * Reports the outcome to the server. Use `sendReliably`, so that the report is not lost if the connection drops.
   * Return true if the result screen must wait for the response, whose handler calls `acknowledge` and `settle`;
   * otherwise it opens immediately. Not called for replays.
   */
  report?(end: End<D>): boolean;
  /**
   * Called at the end of a fight that the player has only watched: a past one, or one between other players. Only
   * called if the client has computed the fight again, not if it has played a record of it (`battle/records`).
   */
  watched?(data: D): void;
  /** Returns the outcome if the server has decided it before the fight; otherwise undefined. */
  decided?(data: D): boolean | undefined;
  /** Returns the gains of the fight. Not needed if the server sends them and they are passed to `settle`. */
  gains?(end: End<D>): Gains;

  /**
   * Returns the action of the button "next" on the result screen. The button is hidden if there is none. If the action
   * returns false, no announcements follow, because it has opened another screen.
   */
  next?(end: End<D>): (() => unknown) | false | undefined;
  /** Called when the countdown of the victory screen (`GameOverWin`) has ended. By default, the screen closes. */
  timeUp?(end: End<D>): void;
  /** Adds parts to the result screen. */
  draw?(screen: GameOverWin, end: End<D>): void;
  /**
   * Returns additional parts of the fight's controls. `y` is the distance of the button row from the top of the screen.
   */
  hud?(y: number): readonly EUIView_T[];
  /** Adds parts to the window of gained items if it shows the gains of this mode. */
  gained?(screen: GongXiHuoDe, extra: unknown): void;
  /**
   * Called when the player leaves the result screen or the fight. By default, the previous screens open again. If there
   * are none, `back` opens, or else the idle map.
   */
  leave?(isWin: boolean): void;

  buttons?: Buttons<D>;
  /** If true, fights begin with automatic skills. By default, the player's last choice applies. */
  auto?: ValueOrFunction<D, boolean>;
  /**
   * If set, a defeat opens the same result screen as a victory (`GameOverWin`). With "result", the screen says
   * "defeat". With "victory", it says "victory", because only the damage counts.
   */
  defeatScreen?: 'result' | 'victory';
  /** Id of the view from which the mode is entered. */
  back?: number | (() => number | undefined);
  /** Seconds until the result screen closes by itself. By default, it stays open until the player closes it. */
  countDown?: ValueOrFunction<D, number>;
  /**
   * If set, a list shows the damage of each hero during the fight. A function returns two values that appear beside the
   * list: the total number of stars of the line-up, and the bonus on rewards for these stars (100 means 1 %).
   */
  damageList?: true | (() => readonly [star: number, ratio: number] | undefined);
  /** If true, a bar with the names and portraits of both players replaces the hero cards. */
  playerBar?: boolean;
  /** If true, a tap beside the result screen does not close it, because the player must choose one of its buttons. */
  stays?: ValueOrFunction<D, boolean>;
  /** Id of a view that replaces the result screen for victories. */
  result?: number;
  /** Begins the fight again. If set, the result screen has a button for it after a defeat. */
  again?(): void;
  /** If true, the last wave is announced when it appears. */
  warnsOfLastWave?: true;
  /** If true, summoned units have the passive skills of their cards. */
  summonsHavePassives?: true;
  /** Opens a view that introduces the last boss. The fight against him begins when it closes. */
  introduce?(data: D): IntroductionView | undefined;
  /** Class that runs the fight from beginning to end; by default `BattleFlow`. */
  flow?: typeof BattleFlow;
  /** True if a script controls the battle: the class `flow` then creates both sides and makes them act. */
  isScripted?: true;
}

const UNKNOWN_MODE: Partial<BattleMode<unknown>> = {};

/** Opens the window of gained items, unless there are none. If the window is already open, adds the items to it. */
export function showGains(gains: Gains): void {
  if (!gains?.length || typeof gains === 'string') return;
  const { $_sceneType, $_extData } = Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE) ?? {};
  open(ViewId.GONG_XI_HUO_DE, gains, $_sceneType, $_extData);
}

const registered = new Map<number, BattleMode<unknown>>();

export const modes = {
  /** Registers a mode, given by its number in `SceneType`. Returns the function that begins a battle of this mode. */
  register<D>(mode: number, rules: BattleMode<D>): (data: D) => void {
    registered.set(mode, rules as unknown as BattleMode<unknown>);
    return (data) => modes.enter(mode, data);
  },
  /** Returns the object with which a mode was registered, or an empty one. */
  of(mode: number): Partial<BattleMode<unknown>> {
    return registered.get(mode) ?? UNKNOWN_MODE;
  },

  /** Closes all screens and begins a battle. Returns false if the battle cannot take place. */
  enter(mode: number, data: unknown): boolean {
    const plan = models.f_getBattle().f_plan(mode, data);
    if (!plan) return false;
    controls.map.f_enterBattleMap(plan.scene);
    Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
    return true;
  },

  /**
   * Begins the next fight at the place where the last one has ended, without a loading screen. Returns false if the
   * fight cannot take place.
   */
  goOn(mode: number, data: unknown): boolean {
    return controls.$_battle.f_goOn(mode, data);
  },

  /**
   * Call when the server has responded to the report of a fight. Opens the result screen, or adds the gains to it if it
   * is already open. The screen for defeats shows no gains. If `isWin` is omitted, the result screen shows the outcome
   * that the client has reported.
   *
   * Does nothing if the player has already left the fight.
   */
  settle(mode: number, isWin?: boolean, gains?: Gains): void {
    controls.$_battle.f_settle(mode, isWin, gains);
  },
  /** Call instead of `settle` if the server refuses the report. The fight does not count and has no gains. */
  refuse(mode: number, isWin?: boolean): void {
    controls.$_battle.f_settle(mode, isWin, [], false);
  },

  /** Leaves a battle and returns to the screen from which its mode is entered. */
  leave(mode: number, isWin: boolean): void {
    controls.$_battle.f_leaveMode(mode, isWin);
  },
};
