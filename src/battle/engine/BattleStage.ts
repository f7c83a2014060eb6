import type { CardGameObject } from '../units/CardGameObject';
import type { FlyEffectObject } from '../units/FlyEffectObject';

/**
 * What a unit looks like. It follows the unit's place, facing and scale by itself, frame by frame; here it is told what
 * happens at a moment. Nothing of it comes back: the battle goes its way without it.
 */
export interface UnitShow {
  /** The figure of the unit, which may have changed. */
  f_setView(unit: CardGameObject): void;
  /** Plays what the unit's `f_getShowAction` says; "hit" begins anew each time. */
  f_drawAction(): void;
  /** 1, and -1 while it walks backwards. */
  f_order: number;
  /** 0 while it is held. */
  f_setPlaySpeed(speed: number): void;
  /** None hides it. */
  f_showName(name: string | null): void;
  /** The HP strip, for so many milliseconds and then fading; for a negative time it stays. */
  f_showStrip(value: number, max: number, wait: number, fade: number): void;
  f_hideStrip(): void;
  /** A spirit's way to its next attack. */
  f_showCdStrip(show: boolean): void;
  f_updCdStrip(passed: number, whole: number): void;
  /** A sleeping unit's way back to life. */
  f_showReliveStrip(show: boolean): void;
  f_updReliveStrip(passed: number, whole: number): void;
  /** It grows for a moment, as it begins a great skill. */
  f_doScale(): void;
  /** A blow throws it up, and it lands after so many milliseconds. */
  f_knock(ms: number): void;
  /** It comes into sight or goes out of it, from 0 to 1, within so many milliseconds. */
  f_fade(alpha: number, ms: number): void;
  f_pool(): void;
}

/** What is seen and heard of a battle. */
export interface BattleStage {
  /** The left edge of the screen is at this x of the ground. */
  f_setCanmerX(x: number): void;
  /** The battle is about to begin. */
  f_playBattleStartAni(): void;
  /** Ends projectiles, banners and whatever else is on its way. */
  f_clearEffectList(): void;
  f_showUnit(unit: CardGameObject): UnitShow;
  /** A number of that kind rises from the unit. */
  f_playSCT(unit: CardGameObject, kind: number, value: number): void;
  /** The hit effect and sound at each of the targets, or at the middle of them all. */
  f_playHit(attacker: CardGameObject, targets: readonly CardGameObject[], skill: number, isAtMiddle: boolean): void;
  /** It follows the projectile until `f_isOver`. */
  f_showFly(projectile: FlyEffectObject): void;
  f_playSummonEffect(summon: number, units: readonly CardGameObject[]): void;
  /** Shows until what it gives back is put away. */
  f_playPassSkillEffect(owner: CardGameObject, passive: number, units: readonly CardGameObject[]): { f_pool(): void };
  f_showBuff(holder: CardGameObject, buff: number): { f_pool(): void };
  /** What a buff does at a moment. */
  f_playBuffAction(holder: CardGameObject, buff: number): void;
  f_createComposeEff(model1: number, model2: number, skill: number, isSelf: boolean): void;
  /** The ground darkens behind a unit that uses a great skill. */
  f_showFaceMask(unit: CardGameObject): void;
  f_shake(): void;
  /** Whoever uses a great skill stands before the others, these in the order of their rows. */
  f_sortAll(): void;
  /** The delay is in milliseconds. */
  f_playSkillSound(name: string, delay: number): void;
}

const nothing = () => {};
const gone = { f_pool: nothing };

const noShow: UnitShow = {
  f_setView: nothing,
  f_drawAction: nothing,
  get f_order() {
    return 1;
  },
  set f_order(_) {},
  f_setPlaySpeed: nothing,
  f_showName: nothing,
  f_showStrip: nothing,
  f_hideStrip: nothing,
  f_showCdStrip: nothing,
  f_updCdStrip: nothing,
  f_showReliveStrip: nothing,
  f_updReliveStrip: nothing,
  f_doScale: nothing,
  f_knock: nothing,
  f_fade: nothing,
  f_pool: nothing,
};

/** Shows nothing: for tests, the server, and features that try a battle. */
export const noStage: BattleStage = {
  f_setCanmerX: nothing,
  f_playBattleStartAni: nothing,
  f_clearEffectList: nothing,
  f_showUnit: () => noShow,
  f_playSCT: nothing,
  f_playHit: nothing,
  f_showFly: nothing,
  f_playSummonEffect: nothing,
  f_playPassSkillEffect: () => gone,
  f_showBuff: () => gone,
  f_playBuffAction: nothing,
  f_createComposeEff: nothing,
  f_showFaceMask: nothing,
  f_shake: nothing,
  f_sortAll: nothing,
  f_playSkillSound: nothing,
};
