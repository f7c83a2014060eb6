import { CVOUtil } from '../../../core/config/CVOUtil';
import { attrs } from '../../../core/config/columns';
import { GainLossVO } from '../../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../../framework/ByteArrayExtend_T';
import { word } from '../../../framework/LangManager_T';
import { i8, i16, i32, list, row, rows, text } from '../../../framework/layout';
import { HeroConst } from '../../cards/HeroConst';

/**
 * A level of awakening. Each press of the button costs items and brings some progress. When the progress is complete,
 * the battle position reaches the level, and its hero gains the attributes.
 */
export class HeroJueXingCVO extends row({
  /** 0 for the position of the main role, 1 for the others. */
  $_type: i8,
  /** Level, beginning with 1. */
  lv: i8,
  /** Number of items that one press costs. */
  $_costNumOnce: i32,
  $_attrAdd: attrs,
  /** Progress that completes the level. */
  $_maxNum: i32,
}) {}

/** A constant of awakening: see `AwakeningLabel`. */
export class JueXingLabelCVO extends row({ id: i16, $_value: text }) {}
/** Ids of the constants. */
export const AwakeningLabel = {
  /**
   * Number of stars that a hero needs to awaken his position. Only the stars that his card has from the start count,
   * not those from star-ups. For the main role, all stars count.
   */
  STAR: 1,
  /** Id of the item that awakening costs. */
  ITEM: 2,
  /**
   * Constants 4 to 7 are ranges of the progress in percent, such as `0,20`. Each range has its own text. There is a
   * fifth text for a progress that is higher than all ranges.
   */
  FIRST_BOUND: 4,
  /** Price in diamonds for a missing item. */
  GOLD: 9,
} as const;
/** Number of the first text that describes the progress, as in `heroIV273`. The others follow it. */
const FIRST_PROGRESS_TEXT = 273;
const PROGRESS_TEXTS = 5;

const levelRows = list(rows(HeroJueXingCVO));
const labelRows = list(rows(JueXingLabelCVO));

export class HeroJueXingDicCVO {
  /** Levels by type (0 for the main role's position, 1 for the others) and level. */
  private readonly levels: Map<number, HeroJueXingCVO>[] = [new Map(), new Map()];
  private readonly labels = new Map<number, string>();
  private cost?: GainLossVO;

  f_parse(b: ByteArrayExtend_T): void {
    for (const level of levelRows.read(b)) {
      this.levels[level.$_type] ??= new Map();
      this.levels[level.$_type].set(level.lv, level);
    }
    for (const { id, $_value } of labelRows.read(b)) this.labels.set(id, $_value);
  }

  private ofPosition(position: number): Map<number, HeroJueXingCVO> {
    return this.levels[position === HeroConst.$_HERO_POS_MASTER ? 0 : 1];
  }
  f_getCVO(position: number, level: number): HeroJueXingCVO | undefined {
    return this.ofPosition(position).get(level);
  }
  f_getMaxLv(position: number): number {
    return Math.max(0, ...this.ofPosition(position).keys());
  }
  /** Returns the next level of a position, or the current one if it is the last. */
  f_getNext(position: number, level: number): HeroJueXingCVO | undefined {
    return this.f_getCVO(position, level + 1) ?? this.f_getCVO(position, level);
  }
  /** Returns how many items a press costs at a position that has this level. */
  f_getCostOnce(position: number, level: number): number {
    return this.f_getNext(position, level)?.$_costNumOnce ?? 0;
  }

  private number(label: number): number {
    return Number(this.labels.get(label)) || 0;
  }
  get f_juexingLimit(): number {
    return this.number(AwakeningLabel.STAR);
  }
  /** Cost of awakening. Returns the same object every time. Callers set its `num` before they use it. */
  get f_costGain(): GainLossVO {
    this.cost ??= new GainLossVO(`item,${this.number(AwakeningLabel.ITEM)},1`);
    return this.cost;
  }
  /** Price in diamonds for one missing item. */
  get f_costGold(): GainLossVO {
    return new GainLossVO(`gold,${this.number(AwakeningLabel.GOLD)}`);
  }

  /** Returns a text that describes how close the next level is. */
  f_getDesc(percent: number): string {
    const bounds = Array.from(
      { length: PROGRESS_TEXTS - 1 },
      (_, i) => this.labels.get(AwakeningLabel.FIRST_BOUND + i) ?? '',
    );
    const found = bounds.findIndex((bound) => percent <= (CVOUtil.f_toIntArr(bound, ',')[1] ?? 0));
    const index = found < 0 ? PROGRESS_TEXTS - 1 : found;
    return word('heroIV272', word(`heroIV${FIRST_PROGRESS_TEXT + index}`));
  }
}
