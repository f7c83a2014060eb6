import { getTimer } from '../../../engine';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { Battle } from '../../engine/Battle';
import type { CardGameObject } from '../../units/CardGameObject';
import type { BuffCVO } from '../buffTable';

/** Returns the integer at the beginning of a text; 0 if there is none. */
export const toInteger = (text: string | undefined): number => Number.parseInt(text ?? '', 10) || 0;
export const toNumber = (text: string | undefined): number => Number(text) || 0;

/**
 * A buff on a unit, its holder. The source is the unit that has added the buff. `Buffs` creates, updates and removes
 * buffs. Types with special behaviour have subclasses.
 */
export class BuffBase {
  readonly $_buffId: number;
  readonly $_buffType: number;
  /** Duration in milliseconds of battle time. */
  $__lastTime = 0;
  /**
   * Number of actions since the buff was added or renewed. If the buff has no interval, its only action counts as
   * `$_doEffectTotal` actions.
   */
  $__effectCount = 0;
  isEnded = false;
  /** Sum of the attributes that its actions have added to the holder. */
  gainedAttributes: AttrVO | null = null;

  private $__superposition = 0;
  /** Number of steps of battle time since the buff was added or renewed. */
  private $__passTimeFrame = 0;
  /** Time of the engine's timer, in milliseconds, at which the buff was added. */
  readonly createTime = getTimer();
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

  /** Called when the buff has been added to its holder. */
  f_init(): void {
    if (this.f_targetCard) {
      this.f_addEffect();
      this.f_superposition = 1;
      this.$__lastTime = this.$_buffCVO.$_lastTime;
    }
    this.f_scriptValue();
  }
  /** Reads the parameters. Called when the buff is added, and each time it is renewed. */
  f_scriptValue(): void {}

  protected f_addEffect(): void {
    const holder = this.f_targetCard;
    if (holder && this.$_buffCVO.$_effectId) this.$__buffEff = this.battle.stage.f_showBuff(holder, this.$_buffId);
  }

  /** Returns the holder; undefined if it has left the battlefield. */
  get f_targetCard(): CardGameObject | undefined {
    return this.battle.f_objectList.f_getCardByID(this.$_targetId) ?? undefined;
  }
  /** Returns the source; undefined if it has left the battlefield. */
  get f_sourceCard(): CardGameObject | undefined {
    return this.battle.f_objectList.f_getCardByID(this.$_sourceId) ?? undefined;
  }
  /** Returns the unit (source or holder) whose attribute determines how strong the buff is. */
  protected get attributeUnit(): CardGameObject | undefined {
    const source = this.$_buffCVO.$_scriptId2 === 2 ? this.f_sourceCard : undefined;
    return source ?? this.f_targetCard;
  }

  /** Number of stacks, up to the maximum of the table. */
  get f_superposition(): number {
    return this.$__superposition;
  }
  set f_superposition(count: number) {
    this.$__superposition = Math.min(count, this.$_buffCVO.$_superposition);
  }

  get f_isForever(): boolean {
    return this.$_buffCVO.$_lastTime === -1;
  }
  /** Milliseconds since the buff was added or renewed. */
  protected get $__passTime(): number {
    return this.$__passTimeFrame * Battle.STEP;
  }
  get f_isOver(): boolean {
    if (this.f_isForever) return false;
    const total = this.$_buffCVO.$_doEffectTotal;
    // Rounded, because the length of a step is not an integer.
    return (total > 0 && this.$__effectCount >= total) || Math.round(this.$__passTime) >= this.$__lastTime;
  }

  f_enterFrame(): void {
    this.$__passTimeFrame++;
    const { $_doEffectSpace: space, $_doEffectTotal: total } = this.$_buffCVO;
    const due = space > 0 ? Math.floor(Math.round(this.$__passTime) / space) : total;
    if (this.$__effectCount >= due) return;
    this.$__effectCount = due;
    // While a battle record is played back, the actions come from the record.
    if (!this.battle.record.f_isReplayTotal) this.f_doAction();
  }
  /** Called each time the buff acts: `$_doEffectSpace` and `$_doEffectTotal` say when. */
  f_doAction(): void {}

  /** Renews the buff for `duration` milliseconds and adds stacks. */
  f_add(duration: number, stacks: number): void {
    this.$__passTimeFrame = 0;
    this.$__effectCount = 0;
    this.$__lastTime = duration;
    this.f_superposition += stacks;
  }

  /** Called when a unit other than the holder has died. */
  f_onCardDead(_dead: CardGameObject): void {}

  f_disposeSelf(): void {
    this.battle.$_buff.f_removeBuff(this.$_buffId, this.$_targetId);
  }
  /** Called once by `Buffs`, when the buff ends. */
  f_dispose(): void {
    this.isEnded = true;
    this.$__buffEff?.f_pool();
    this.$__buffEff = null;
    this.gainedAttributes?.f_pool();
    this.gainedAttributes = null;
  }
}
