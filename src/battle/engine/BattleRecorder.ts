/**
 * Writes the record of a battle, and plays it back. Each method except `f_playLines` adds one line.
 *
 * There are two kinds of replays:
 * - a playback: the units take all actions and damage from the record and decide nothing themselves,
 * - a repeated battle: the client computes the battle again, because its record is incomplete.
 */
export interface BattleRecorder {
  /** True during both kinds of replays. */
  readonly f_isReplayRecord: boolean;
  /** True while the battle is being recorded. */
  readonly f_needRecode: boolean;
  /** True during a playback. */
  readonly f_isReplayTotal: boolean;
  /** Called in each step of the battle. During a playback, plays all lines whose time has come. */
  f_playLines(): void;

  f_changeAct(unit: number, action: string): void;
  f_move(unit: number, x: number, ms: number, moveType: number): void;
  f_playSkillEffect(attacker: number, targets: readonly number[], skill: number, step: number, attackKey: number): void;
  /** Adds one hit. `…Sct` is the kind of the floating number (`SCTType`), `…Hurt` the number of HP lost. */
  f_attack(
    attacker: number,
    target: number,
    skill: number,
    attackerSct: number,
    targetSct: number,
    attackerHurt: number,
    targetHurt: number,
  ): void;
  f_buff(target: number, buff: number, source: number, isAdded: boolean, rate: number | undefined): void;
  f_buffAction(target: number, buff: number, source: number, attribute: number, value: number): void;
  f_setCamera(isLocked: boolean): void;
  f_setCombination(model1: number, model2: number, skill: number, isSelf: boolean): void;
  f_setJinglingAtk(unit: number, skill: number): void;
}

const doNothing = () => {};

/** Records nothing. */
export const noRecord: BattleRecorder = {
  f_isReplayRecord: false,
  f_needRecode: false,
  f_isReplayTotal: false,
  f_playLines: doNothing,
  f_changeAct: doNothing,
  f_move: doNothing,
  f_playSkillEffect: doNothing,
  f_attack: doNothing,
  f_buff: doNothing,
  f_buffAction: doNothing,
  f_setCamera: doNothing,
  f_setCombination: doNothing,
  f_setJinglingAtk: doNothing,
};
