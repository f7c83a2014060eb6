import { FULL_RATE } from '../../../core/config/rates';
import { ArrayUtil_T } from '../../../framework/util/ArrayUtil_T';
import type { Battle } from '../../engine/Battle';
import type { CardGameObject } from '../../units/CardGameObject';
import type { PassiveSkillCVO, SkillCVO } from '../tables';

/** Parses a list of integers. Example: 501|502 */
export const toIntegers = (text: string | undefined): number[] =>
  text ? ArrayUtil_T.f_parseStringToArray(text, '|') : [];
export const toNumber = (text: string | undefined): number => Number(text) || 0;

/** A special passive skill: one that has its own class. It exists as long as its owner is alive. */
export class PassiveSkillBase {
  /** All parameters as one text, without the braces and spaces of the table. */
  protected readonly text: string;
  /** The parameters: `text`, split at "_". */
  protected readonly params: readonly string[];

  constructor(
    protected readonly battle: Battle,
    readonly $_cardId: number,
    protected readonly $_cvo: PassiveSkillCVO,
  ) {
    this.text = $_cvo.$_specialParam.replace(/[{}\s]/g, '');
    this.params = this.text.split('_');
  }

  get f_cvo(): PassiveSkillCVO {
    return this.$_cvo;
  }
  protected get owner(): CardGameObject | undefined {
    return this.battle.f_objectList.f_getCardByID(this.$_cardId) ?? undefined;
  }

  /** Reads the parameters. */
  f_init(): void {}
  f_onBattleStart(): void {}
  /** Called in each wave when both sides have walked up to each other and the fight begins. */
  f_warkToCenterEndImp(): void {}
  /** Called for the death of any unit, including the owner. */
  f_onDead(_dead: CardGameObject): void {}
  f_dispose(): void {}

  /** Returns all units of a side, including the dead. */
  protected unitsOf(isSelf: boolean): readonly CardGameObject[] {
    return this.battle.f_objectList.f_getObjects(isSelf);
  }
  /** Returns the living enemies of the owner, including spirits. */
  protected get enemies(): readonly CardGameObject[] {
    const { owner } = this;
    return owner ? this.battle.f_objectList.f_getObjects(!owner.$_isSelf, true) : [];
  }
  /** Adds buffs to a unit. `line` returns the line that each buff adds to the log of skills. */
  protected addBuffs(
    buffs: readonly number[],
    to: CardGameObject,
    line?: (buff: number) => readonly unknown[],
    source = this.$_cardId,
  ): void {
    // While a battle record is played back, the buffs come from the record.
    if (this.battle.record.f_isReplayTotal) return;
    for (const buff of buffs) {
      if (line) this.trace(...line(buff));
      this.battle.$_buff.f_addBuff(buff, to.$_id, source);
    }
  }
  protected removeBuffs(buffs: readonly number[], from: CardGameObject): void {
    if (this.battle.record.f_isReplayTotal) return;
    for (const buff of buffs) this.battle.$_buff.f_removeBuff(buff, from.$_id);
  }
  protected trace(...parts: unknown[]): void {
    const { owner } = this;
    if (owner) this.battle.skills.f_traceSkill(owner, this.$_cvo, ...parts);
  }
  protected testRate(rate: number): boolean {
    return this.battle.random.testRate(rate);
  }
  /** Does the same as `testRate`, but also returns true if the random number is equal to the rate. */
  protected testRateInclusive(rate: number): boolean {
    return this.battle.random.next() * FULL_RATE <= rate;
  }
}

/** A special passive skill that may be triggered when its owner hits a target with certain kinds of skills. */
export abstract class ChanceSkill extends PassiveSkillBase {
  /** Kinds of skills that can trigger it: values of `SkillSubType`. */
  protected subTypes: readonly number[] = [];
  /** Chance per 10,000. */
  protected rate = 0;

  /** Returns true if this use of a skill triggers the passive skill. */
  f_canEffect(skill: SkillCVO): boolean {
    return this.subTypes.includes(skill.f_skillSubType) && this.isReady && this.testRate(this.rate);
  }
  /** Returns false if the passive skill has reached its maximum number of uses. */
  protected get isReady(): boolean {
    return true;
  }
}
