import { byKey, byPair, type Column, column, ints, waves } from '../../core/config/columns';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { bool, i8, i16, i32, row, text } from '../../framework/layout';
import { StageType } from './CrawlConst';

/**
 * Conditions for the three stars, each with its limit. "win,1|nodead,0|time,60" gives one star each for a victory (1),
 * for no dead heroes (0), and for a fight of at most 60 seconds.
 */
const conditions: Column<Readonly<Partial<Record<string, number>>>> = column((t) =>
  Object.fromEntries(
    t
      .split('|')
      .filter(Boolean)
      .map((condition) => condition.split(','))
      .map(([key, value]) => [key, Number.parseInt(value, 10)]),
  ),
);

/** A stage of the dungeon crawl. */
export class DungeonDiLaoCVO extends row({
  $_diff: i8,
  id: i16,
  /** One of `StageType`. */
  $_type: i8,
  $_name: text,
  $_combat: i32,
  /** Time limit in milliseconds. */
  $_time: i32,
  /** Model id of the card that represents the stage. */
  $_icon: text,
  /** Card ids of the enemies in each wave. */
  $_bossIds: waves,
  $_sceneId: i16,
  $_drop: i32,
  $_conditionData: conditions,
  $_des: text,
  $_canSkip: bool,
  $_canExit: bool,
  /** Buffs that the stage sells if it is a shop. */
  $_buffId: ints,
}) {
  get isBattle(): boolean {
    return this.$_type !== StageType.CHEST && this.$_type !== StageType.SHOP;
  }
  /** The possible rewards. `isCertain` is true for guaranteed ones. */
  get f_drops(): readonly { gain: GainLossVO; isCertain: boolean }[] {
    const table = GameManager.cvo.f_getDrop();
    const chances = table.f_getMax(this.$_drop) ?? [];
    return (table.f_getCvo(this.$_drop) ?? []).map((gain, i) => ({ gain, isCertain: chances[i] >= FULL_RATE }));
  }
}

export class DungeonDiLaoCvoDict extends row({
  rows: byPair(
    DungeonDiLaoCVO,
    (r) => r.$_diff,
    (r) => r.id,
  ),
}) {
  f_getCvo(difficulty: number, stage: number): DungeonDiLaoCVO | undefined {
    return this.rows[difficulty]?.[stage];
  }
  /** Returns all stages of a difficulty by id. */
  f_getMapCvo(difficulty: number): Readonly<Record<number, DungeonDiLaoCVO>> {
    return this.rows[difficulty] ?? {};
  }
}

const OWN = 1;
/** Price and appearance of a buff in the crawl. Its effect is in the general buff table. */
export class DiLaoBuffCVO extends row({
  id: i32,
  /** Price in stars. */
  $_price: i8,
  $_quality: i8,
  $_icon: text,
  /** 1 for buffs on the player's heroes. All other values mean the enemies. */
  $_side: i8,
}) {}
export class DiLaoBuffCvoDict extends row({ rows: byKey(DiLaoBuffCVO, (r) => r.id) }) {
  f_getIcon(buff: number): string {
    return this.rows.f_get(buff)?.$_icon ?? '';
  }
  f_getIsSelf(buff: number): boolean {
    return this.rows.f_get(buff)?.$_side === OWN;
  }
  f_getPrice(buff: number): number {
    return this.rows.f_get(buff)?.$_price ?? 0;
  }
  f_getQuality(buff: number): number {
    return this.rows.f_get(buff)?.$_quality ?? 0;
  }
}

export class DiLaoConstDicCVO extends row({ rows: byKey(LabelCVO, (r) => r.id) }) {
  /** Returns the value of a constant. `id` is one of `CrawlLabel`. */
  f_getInfo(id: number): string {
    return this.rows.f_get(id)?.$_valueStr ?? '';
  }
}
/** Ids of the constants in `DiLaoConstDicCVO`. */
export const CrawlLabel = { RESET_ITEM: 7 } as const;

const texts = column((t) => t.split('|').filter(Boolean));
/** A difficulty of the crawl. */
export class DiLaoDiffCVO extends row({
  id: i8,
  $_minFight: i32,
  $_maxFight: i32,
  /** Difficulties that the player can choose after this one. The next two columns have one value for each of them. */
  $_selectDiff: ints,
  $_icon: texts,
  /** Bonus on the rewards in percent. */
  $_awardRatio: ints,
}) {}
export class DiLaoDiffDicCVO extends row({ rows: byKey(DiLaoDiffCVO, (r) => r.id) }) {
  f_getInfo(difficulty: number): DiLaoDiffCVO | undefined {
    return this.rows.f_get(difficulty);
  }
}
