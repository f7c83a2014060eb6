import { type Image, type Label, Rect } from '../../engine';
import type { BattleHurtStatistics } from '../engine/Battle';

/** Size of a full bar. */
export const BAR = { width: 96, height: 14 };

/** Texts and bars for damage, regained HP and damage taken. */
export interface StatisticsParts {
  readonly $__txt1: Label;
  readonly $__txt2: Label;
  readonly $__txt3: Label;
  readonly $__progress1: Image;
  readonly $__progress2: Image;
  readonly $__progress3: Image;
}
/** Statistics of a unit, with the maximum values among the units of its side. */
export interface DamageRecord extends BattleHurtStatistics {
  $_attackMax: number;
  $_addMax: number;
  $_hurtMax: number;
}

/** Draws the values. Without a record, bars and texts are empty. */
export function drawStatistics(parts: StatisticsParts, record: DamageRecord | null | undefined): void {
  const bar = (text: Label, progress: Image, value = 0, max = 0) => {
    text.text = record ? `${(value / 1000).toFixed(2)}K` : '';
    progress.visible = value > 0 && max > 0;
    progress.mask = new Rect(0, 0, max > 0 ? (value / max) * BAR.width : 0, BAR.height);
  };
  bar(parts.$__txt1, parts.$__progress1, record?.$_attack, record?.$_attackMax);
  bar(parts.$__txt2, parts.$__progress2, record?.$_hpAdd, record?.$_addMax);
  bar(parts.$__txt3, parts.$__progress3, record?.$_hurt, record?.$_hurtMax);
}
