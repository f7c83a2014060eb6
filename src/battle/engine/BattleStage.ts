import type { CardGameObject } from '../units/CardGameObject';
import type { FlyEffectObject } from '../units/FlyEffectObject';

/**
 * The visible figure of a unit. It reads position, direction and scale from the unit in each frame. The unit calls
 * these methods for everything else that the player sees. The figure never influences the battle.
 */
export interface UnitShow {
  /** Shows the unit's present figure. Call when that figure may have changed. */
  f_setView(unit: CardGameObject): void;
  /** Plays the action that the unit's `f_getShowAction` returns. The action "hit" starts again each time. */
  f_drawAction(): void;
  /** 1 plays the animation forwards. -1 plays it in reverse, for a unit that walks backwards. */
  f_order: number;
  /** Sets the speed of the animation; 0 stops it. */
  f_setPlaySpeed(speed: number): void;
  /** Shows a name above the figure; null hides it. */
  f_showName(name: string | null): void;
  /** Creates the HP bar, which stays transparent until `f_updStrip`. Also ends the effect of `f_hideStrip`. */
  f_showStrip(value: number, max: number): void;
  /** Call when the HP have changed. Shows the HP bar for a moment, unless `f_hideStrip` has hidden it. */
  f_updStrip(value: number, max: number): void;
  f_hideStrip(): void;
  // Bar with the progress of a spirit's cool-down
  f_showCdStrip(show: boolean): void;
  f_updCdStrip(passed: number, whole: number): void;
  // Bar that fills while a unit sleeps. Some passive skills put their owner to sleep.
  f_showReliveStrip(show: boolean): void;
  f_updReliveStrip(passed: number, whole: number): void;
  /** Enlarges the figure for a moment, when the unit begins an anger or combination skill. */
  f_doScale(): void;
  /** Throws the figure up; it lands after `ms` milliseconds. */
  f_knock(ms: number): void;
  /** Fades the figure to this alpha (0 to 1) within `ms` milliseconds. */
  f_fade(alpha: number, ms: number): void;
  f_pool(): void;
}

/** Draws a battle and plays its sounds. */
export interface BattleStage {
  /** Draws a frame. `x` is the point on the ground that is at the left edge of the screen. */
  f_setCanmerX(x: number): void;
  /** Plays the announcement before a battle begins. */
  f_playBattleStartAni(): void;
  /** Removes projectiles, banners and other running effects. */
  f_clearEffectList(): void;
  /** Removes the dark mask that `f_showFaceMask` has shown. */
  f_hideFaceMask(): void;
  f_showUnit(unit: CardGameObject): UnitShow;
  /** Shows a floating number. `kind` is one of `SCTType`. */
  f_playSCT(unit: CardGameObject, kind: number, value: number): void;
  /** Plays the hit effect and its sound at each target, or once in the middle of all targets. */
  f_playHit(attacker: CardGameObject, targets: readonly CardGameObject[], skill: number, isAtMiddle: boolean): void;
  /** Shows a projectile until its `f_isOver` is true. */
  f_showFly(projectile: FlyEffectObject): void;
  /** Plays the effect of a row of the summon table at the units that have been summoned. */
  f_playSummonEffect(summon: number, units: readonly CardGameObject[]): void;
  /** Shows the effect of a passive skill in the middle of these units until `f_pool` of the returned object is called. */
  f_playPassSkillEffect(owner: CardGameObject, passive: number, units: readonly CardGameObject[]): { f_pool(): void };
  /** Shows the effect of a buff until `f_pool` of the returned object is called. */
  f_showBuff(holder: CardGameObject, buff: number): { f_pool(): void };
  /** Plays the effect of a buff that has just acted. */
  f_playBuffAction(holder: CardGameObject, buff: number): void;
  /** Shows a banner with both heroes who use a combination skill, given by the ids of their figures. */
  f_createComposeEff(model1: number, model2: number, skill: number, isSelf: boolean): void;
  /** Darkens the ground behind a unit that uses an anger or combination skill. */
  f_showFaceMask(unit: CardGameObject): void;
  /** Shakes the screen. */
  f_shake(): void;
  /**
   * Sets the drawing order. Units that use an anger or combination skill are in front; the others are ordered by their
   * y coordinates.
   */
  f_sortAll(): void;
  /** Plays the sound of a skill after `delay` milliseconds. */
  f_playSkillSound(name: string, delay: number): void;
}

const doNothing = () => {};
const noEffect = { f_pool: doNothing };

const noFigure: UnitShow = {
  f_setView: doNothing,
  f_drawAction: doNothing,
  get f_order() {
    return 1;
  },
  set f_order(_) {},
  f_setPlaySpeed: doNothing,
  f_showName: doNothing,
  f_showStrip: doNothing,
  f_updStrip: doNothing,
  f_hideStrip: doNothing,
  f_showCdStrip: doNothing,
  f_updCdStrip: doNothing,
  f_showReliveStrip: doNothing,
  f_updReliveStrip: doNothing,
  f_doScale: doNothing,
  f_knock: doNothing,
  f_fade: doNothing,
  f_pool: doNothing,
};

/** Stage for battles that are only computed, for example in tests. It shows nothing. */
export const noStage: BattleStage = {
  f_setCanmerX: doNothing,
  f_playBattleStartAni: doNothing,
  f_clearEffectList: doNothing,
  f_hideFaceMask: doNothing,
  f_showUnit: () => noFigure,
  f_playSCT: doNothing,
  f_playHit: doNothing,
  f_showFly: doNothing,
  f_playSummonEffect: doNothing,
  f_playPassSkillEffect: () => noEffect,
  f_showBuff: () => noEffect,
  f_playBuffAction: doNothing,
  f_createComposeEff: doNothing,
  f_showFaceMask: doNothing,
  f_shake: doNothing,
  f_sortAll: doNothing,
  f_playSkillSound: doNothing,
};
