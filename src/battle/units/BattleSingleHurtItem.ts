import { GameManager } from '../../core/GameManager';
import { SCTType } from './SCTType';

export interface BattleSingleHurtOtherItem {
  $_type: number;
  $_value: number;
}

/**
 * State that all targets of an attack share. The conditions of the attacker's passive skills are only tested once, for
 * the first target.
 */
export class BattleAoeAttaJiesuan {
  /** 0-based index of the current target. */
  $_aoeTargetIdx = 0;
  /** Whether the attack triggers a passive skill, by the id of the skill. */
  private readonly results = new Map<number, boolean>();

  f_getPsActiveResult(passive: number): boolean {
    return this.results.get(passive) ?? false;
  }
  f_setPsActiveResult(passive: number, result: boolean): void {
    this.results.set(passive, result);
  }
}

type Extras = Map<number, BattleSingleHurtOtherItem>;

/**
 * Result of one hit on one target: the HP that both sides lose (negative numbers heal), and the kinds of floating
 * numbers.
 */
export class BattleSingleHurtItem {
  $_attackedHurt = 0;
  $_attackedSctType = SCTType.$_TYPE_NORMAL;
  $_attackHurt = 0;
  $_attackSctType = SCTType.$_TYPE_NORMAL;
  $_isSuccessDodge = false;
  $_isBaoJi = false;
  $_aoeAtta: BattleAoeAttaJiesuan | null = null;
  /** Buffs of passive skills that this hit has triggered, by `BuffType`. Excludes those for `BuffTarget.OTHER`. */
  readonly $_passiveBuff = new Map<number, number>();
  $_attackExtItem: Extras = new Map();
  $_attackedExtItem: Extras = new Map();

  constructor(
    readonly $_attackId: number,
    readonly $_attackedId: number,
    readonly $_skillId: number,
  ) {}

  /** Adds a buff to `$_passiveBuff`. */
  f_recSelfBuffs(buff: number): void {
    const row = GameManager.cvo.f_getBuff().f_getCVO(buff);
    if (row) this.$_passiveBuff.set(row.$_scriptId, buff);
  }
  f_putExt(isForAttacker: boolean, type: number, value: number): void {
    (isForAttacker ? this.$_attackExtItem : this.$_attackedExtItem).set(type, { $_type: type, $_value: value });
  }
  /** True if the target loses HP. */
  get f_isHit(): boolean {
    return this.$_attackedHurt > 0;
  }

  /** Returns one of `n` equal portions of the hit. If `n` is 1, returns the hit itself. */
  f_eval(n: number): BattleSingleHurtItem {
    if (!(n > 1)) return this;
    const part = new BattleSingleHurtItem(this.$_attackId, this.$_attackedId, this.$_skillId);
    part.$_attackedHurt = Math.ceil(this.$_attackedHurt / n);
    part.$_attackHurt = Math.ceil(this.$_attackHurt / n);
    part.$_attackedSctType = this.$_attackedSctType;
    part.$_attackSctType = this.$_attackSctType;
    part.$_isSuccessDodge = this.$_isSuccessDodge;
    part.$_isBaoJi = this.$_isBaoJi;
    part.$_attackExtItem = divided(this.$_attackExtItem, n);
    part.$_attackedExtItem = divided(this.$_attackedExtItem, n);
    return part;
  }
}

function divided(extras: Extras, n: number): Extras {
  return new Map([...extras].map(([type, e]) => [type, { $_type: type, $_value: Math.ceil(e.$_value / n) }]));
}
