import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { Battle } from '../../engine/Battle';
import type { CardGameObject } from '../../units/CardGameObject';
import type { BuffCVO } from '../buffTable';

/** The first number in a parameter, 0 without one. */
export const whole = (text: string | undefined): number => Number.parseInt(text ?? '', 10) || 0;
export const decimal = (text: string | undefined): number => Number(text) || 0;

/** A buff on a unit. `Buffs` makes, steps and ends it; the types that do more than last have classes of their own. */
export class BuffBase {
  readonly $_buffId: number;
  readonly $_buffType: number;
  /** Milliseconds of battle time. */
  $__lastTime = 0;
  /** Actions done. */
  $__effectCount = 0;
  isEnded = false;
  /** What its actions have added to the holder's attributes until now. */
  gained: AttrVO | null = null;

  private $__superposition = 0;
  private $__passTimeFrame = 0;
  private $__buffEff: { f_pool(): void } | null = null;

  constructor(
    protected readonly battle: Battle,
    readonly $_buffCVO: BuffCVO,
    readonly $_targetId: number,
    public $_sourceId: number,
    public $_rate?: number,
  ) {
    this.$_buffId = $_buffCVO.id;
    this.$_buffType = $_buffCVO.$_scriptId;
  }

  /** It lands on its holder. */
  f_init(): void {
    if (this.f_targetCard) {
      this.f_addEffect();
      this.f_superposition = 1;
      this.$__lastTime = this.$_buffCVO.$_lastTime;
    }
    this.f_scriptValue();
  }
  /** Reads the parameters of its row, when it lands and when it is given again. */
  f_scriptValue(): void {}

  protected f_addEffect(): void {
    const holder = this.f_targetCard;
    if (holder && this.$_buffCVO.$_effectId) this.$__buffEff = this.battle.stage.f_showBuff(holder, this.$_buffId);
  }

  /** None once the unit is gone. */
  get f_targetCard(): CardGameObject | undefined {
    return this.battle.f_objectList.f_getCardByID(this.$_targetId) ?? undefined;
  }
  get f_sourceCard(): CardGameObject | undefined {
    return this.battle.f_objectList.f_getCardByID(this.$_sourceId) ?? undefined;
  }
  /** Whose attribute it reads, by its row. */
  protected get base(): CardGameObject | undefined {
    const giver = this.$_buffCVO.$_scriptId2 === 2 ? this.f_sourceCard : undefined;
    return giver ?? this.f_targetCard;
  }

  /** How often the unit holds it, at most as often as the row allows. */
  get f_superposition(): number {
    return this.$__superposition;
  }
  set f_superposition(count: number) {
    this.$__superposition = Math.min(count, this.$_buffCVO.$_superposition);
  }

  get f_isForever(): boolean {
    return this.$_buffCVO.$_lastTime === -1;
  }
  /** Milliseconds lived. */
  protected get $__passTime(): number {
    return this.$__passTimeFrame * Battle.STEP;
  }
  get f_isOver(): boolean {
    if (this.f_isForever) return false;
    const total = this.$_buffCVO.$_doEffectTotal;
    // A step is no whole number of milliseconds.
    return (total > 0 && this.$__effectCount >= total) || Math.round(this.$__passTime) >= this.$__lastTime;
  }

  f_enterFrame(): void {
    this.$__passTimeFrame++;
    const { $_doEffectSpace: space, $_doEffectTotal: total } = this.$_buffCVO;
    const due = space > 0 ? Math.floor(Math.round(this.$__passTime) / space) : total;
    if (this.$__effectCount >= due) return;
    this.$__effectCount = due;
    // Played back, its actions come from the record.
    if (!this.battle.record.f_isReplayTotal) this.f_doAction();
  }
  f_doAction(): void {}

  /** Begins anew, for so long and with more stacks. */
  f_add(duration: number, stacks: number): void {
    this.$__passTimeFrame = 0;
    this.$__effectCount = 0;
    this.$__lastTime = duration;
    this.f_superposition += stacks;
  }

  /** A unit has died; its holder lives. */
  f_onCardDead(_dead: CardGameObject): void {}

  f_disposeSelf(): void {
    this.battle.$_buff.f_removeBuff(this.$_buffId, this.$_targetId);
  }
  /** Called once, by `Buffs`. */
  f_dispose(): void {
    this.isEnded = true;
    this.$__buffEff?.f_pool();
    this.$__buffEff = null;
    this.gained?.f_pool();
    this.gained = null;
  }
}
