import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';

/** How often an action is played. */
export enum WrapMode {
  /** Forever, unless the caller of `f_play` gives a number. */
  $_LOOP = 1,
  $_ONCE,
  /** Once; afterwards the figure is disposed. */
  $_DISPOSE,
}

/** Numbers of the actions in battle records. They must not change, because saved records contain them. */
export enum FigureActionType {
  $_STAND = 1,
  $_WALK,
  $_IDLE,
  $_DEAD,
  $_HITED,
  $_ATTACK1,
  $_ATTACK2,
  $_ATTACK3,
  $_ATTACK2_PRE,
  $_WEAPON,
  $_SLEEP,
  $_WAKE_UP,
  $_MOVE,
  $_FLY,
}

/** Names of the actions that figures can play. */
export class FigureAction {
  static readonly $_STAND = 'stand';
  static readonly $_WALK = 'walk';
  static readonly $_IDLE = 'idle';
  static readonly $_DEAD = 'die';
  static readonly $_HITED = 'hit';
  static readonly $_ATTACK1 = 'atk1';
  static readonly $_ATTACK2 = 'atk2';
  static readonly $_ATTACK3 = 'atk3';
  static readonly $_ATTACK2_PRE = 'atk2pre';
  static readonly $_WEAPON = 'weapon';
  /** Played when the passive skill `PassiveSkillBingHuang` puts its owner to sleep. */
  static readonly $_SLEEP = 'rebirthstart';
  static readonly $_WAKE_UP = 'rebirth';
  static readonly $_AREA = 'area';
  static readonly $_EFFECT = 'effect';
  static readonly $_MOVE = 'move';
  static readonly $_FLY = 'fly';
  static readonly $_MINING = 'mining';
  static readonly $_JINGXING = 'jingxing';
  static readonly $_MEIXIAOXI = 'meixiaoxi';
  static readonly $_TUODONG = 'tuodong';
  static readonly $_XINGXIAOXI = 'xingxiaoxi';

  /** Returns the priority of an action. If two actions compete, the one with the higher priority is shown. */
  static f_getPriority(name: string): number {
    const known = PRIORITIES[name];
    if (known) return known;
    return FigureAction.f_isAttackAction(name) ? 80 : 10;
  }
  static f_isAttackAction(name: string): boolean {
    return name.includes('atk');
  }
  /**
   * Returns true for the actions of anger skills (atk2) and combination skills (atk3). A combination skill replaces a
   * hero's anger skill while a suitable partner fights on his side.
   */
  static f_isBigAttackAction(name: string): boolean {
    return name.includes('atk2') || name.includes('atk3');
  }
  /** Returns undefined for all actions that are not listed in `WRAP_MODES`. */
  static f_getWrapMode(name: string | null | undefined): WrapMode | undefined {
    return name ? WRAP_MODES.get(name) : undefined;
  }

  static f_getActionIndex(name: string): FigureActionType | undefined {
    return logIfMissing(name, ACTION_NUMBERS.get(name));
  }
  static f_getActionNameByIndex(index: number): string | undefined {
    return logIfMissing(
      index,
      [...ACTION_NUMBERS.keys()].find((name) => ACTION_NUMBERS.get(name) === index),
    );
  }
}

const PRIORITIES: Partial<Record<string, number>> = {
  [FigureAction.$_DEAD]: 100,
  [FigureAction.$_SLEEP]: 99,
  [FigureAction.$_WAKE_UP]: 98,
  [FigureAction.$_FLY]: 90,
  [FigureAction.$_WALK]: 70,
  [FigureAction.$_HITED]: 60,
};

const REPEATED = ['stand', 'walk', 'move', 'idle', 'fly', 'atk2pre', 'weapon', 'area', 'effect1'];
const PLAYED_ONCE = ['die', 'rebirthstart', 'rebirth', 'hit', 'atk1', 'atk2', 'atk3', 'jingxing'];
const WRAP_MODES = new Map<string, WrapMode>([
  ...REPEATED.map((name) => [name, WrapMode.$_LOOP] as const),
  ...PLAYED_ONCE.map((name) => [name, WrapMode.$_ONCE] as const),
  [FigureAction.$_EFFECT, WrapMode.$_DISPOSE],
]);

/** Numbers of the actions in battle records, by the name of the action. */
const ACTION_NUMBERS = new Map(
  Object.entries(FigureActionType)
    .filter((entry): entry is [keyof typeof FigureActionType, FigureActionType] => typeof entry[1] === 'number')
    .map(([constant, index]) => [FigureAction[constant] as string, index]),
);

/** Returns the result. If it is undefined, logs that there is no such action. */
function logIfMissing<T>(action: unknown, result: T | undefined): T | undefined {
  if (result === undefined) Manager_T.$_log.f_trace(LogType_T.$_INFO, '找不到此动作', action);
  return result;
}
