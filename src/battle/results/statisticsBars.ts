import type { Image, Label } from '../../engine';
import type { BattleHurtStatistics } from '../engine/Battle';

const WIDTH = 96;

/** Three values with a bar each. */
export interface StatisticsParts {
  readonly $__txt1: Label;
  readonly $__txt2: Label;
  readonly $__txt3: Label;
  readonly $__progress1: Image;
  readonly $__progress2: Image;
  readonly $__progress3: Image;
}
/** Statistics of a unit with the maximum values of its side. */
export interface DamageRecord extends BattleHurtStatistics {
  $_attackMax: number;
  $_addMax: number;
  $_hurtMax: number;
}

/** Draws the values. Without a record the bars and texts are empty. */
export function drawStatistics(parts: StatisticsParts, done: DamageRecord | null | undefined): void {
  const bar = (text: Label, progress: Image, value = 0, max = 0) => {
    text.text = done ? `${(value / 1000).toFixed(2)}K` : '';
    progress.visible = value > 0 && max > 0;
    progress.width = max > 0 ? (value / max) * WIDTH : 0;
  };
  bar(parts.$__txt1, parts.$__progress1, done?.$_attack, done?.$_attackMax);
  bar(parts.$__txt2, parts.$__progress2, done?.$_hpAdd, done?.$_addMax);
  bar(parts.$__txt3, parts.$__progress3, done?.$_hurt, done?.$_hurtMax);
}
