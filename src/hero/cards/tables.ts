import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey } from '../../core/config/columns';
import { type GainLossVO, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i32, list, map, row, rows, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

/** Ids of the constants in `CardLabelDicCVO`. */
export const CardLabel = {
  /** Seconds until the player can share a hero in the chat again. */
  SHARE_PAUSE: 1,
  /** The tip of this item opens if a main role has the maximum number of stars, but the next phase needs more. */
  MAIN_ROLE_ITEM: 2,
  /** From this hero level on, a tap adds a single level. */
  ONE_BY_ONE: 4,
  /**
   * If the player has this many heroes with the same number of stars outside the line-up, the bag offers to decompose
   * heroes. `2,20|3,30` means 20 heroes with two stars or 30 heroes with three stars.
   */
  DECOMPOSE: 5,
  /** Card of the enemies in demonstrations of combination skills. */
  TARGET: 6,
  /** `SLOT + n` is the id of the constant with the item that is shown as an example for the empty equipment slot n. */
  SLOT: 100,
} as const;

export class CardLabelDicCVO extends row({ $_labels: byKey(LabelCVO, (r) => r.id) }) {
  f_getCVO(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
}

// Hero book

export class CardHeroBookCVO extends row({
  $_camp: i8,
  /** The hero's location, in spite of the name. */
  $_quality: i8,
  $_card_id: i32,
  $_item_id: i32,
  /** Diamonds that the player can claim after getting the hero. */
  $_money: i32,
  /** Attributes of the hero at his highest level. */
  $_attr: attrs,
  /** Power of the hero at his highest level. */
  fc: i32,
}) {}

const bookRows = list(rows(CardHeroBookCVO));

export class CardHeroBookDicCVO {
  private readonly entries = new Map<number, CardHeroBookCVO>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const entry of bookRows.read(b)) this.entries.set(entry.$_card_id, entry);
  }
  /** Returns the heroes of a camp, or of all camps if `camp` is 0, that have this location. */
  f_getCVOs(camp: number, location: number): CardHeroBookCVO[] {
    const isInCamp = (entry: CardHeroBookCVO) => !camp || entry.$_camp === camp;
    return [...this.entries.values()].filter((entry) => isInCamp(entry) && entry.$_quality === location);
  }
  f_getCVO(card: number): CardHeroBookCVO | undefined {
    return this.entries.get(card);
  }
  f_getAll(): CardHeroBookCVO[] {
    return [...this.entries.values()];
  }
  f_getCardIDArr(): number[] {
    return [...this.entries.keys()];
  }
  f_getCardIDArrByCamp(camp: number): number[] {
    return [...this.entries.values()].filter((entry) => entry.$_camp === camp).map((entry) => entry.$_card_id);
  }
}

// Quality

export class CardTupoColorCVO extends row({ $_star: i8, $_grade: i8 }) {}

const starGrades = map(i8, i8);

/** Quality grades of heroes, by star. */
export class CardTupoColorDicCVO {
  private grades = new Map<number, number>();
  private lastStar = 0;
  private lowest = 0;
  private highest = 0;

  f_parse(b: ByteArrayExtend_T): void {
    this.grades = new Map([...starGrades.read(b)].filter(([, grade]) => grade >= 0));
    this.lastStar = Math.max(0, ...this.grades.keys());
    this.highest = Math.max(0, ...this.grades.values());
    this.lowest = Math.min(this.highest, ...this.grades.values());
  }
  /**
   * Returns the grade of a hero with this many stars. If the table has no row for this number, returns the highest
   * grade for numbers above the last row, and the lowest grade for all others.
   */
  f_getQuality(star: number): number {
    return this.grades.get(star) || (star > this.lastStar ? this.highest : this.lowest);
  }
}

export class CardQualityCVO extends row({
  /** Letter, C to SSS. */
  $_quality: text,
  /** Rank of the letter. A better quality has a higher rank. */
  $_realZizi: i8,
  /** Number in the name of the frame image: `comN2_diamond_4_png`. */
  $_colorZizi: i8,
}) {}

export class CardQualityDicCVO extends row({ $_letters: byKey(CardQualityCVO, (r) => r.$_quality) }) {
  /** Returns whether `letter` ranks above `reference`. Known letters rank above unknown ones. */
  f_isBest(reference: string, letter: string): boolean {
    return this.compare(reference, letter, 1);
  }
  f_isBestOrEquals(reference: string, letter: string): boolean {
    return this.compare(reference, letter, 0);
  }
  private compare(reference: string, letter: string, minDifference: number): boolean {
    const rank = this.$_letters.f_get(letter)?.$_realZizi;
    const other = this.$_letters.f_get(reference)?.$_realZizi;
    return rank !== undefined && (other === undefined || rank - other >= minDifference);
  }
  f_getRealZizi(letter: string): number {
    return this.$_letters.f_get(letter)?.$_realZizi ?? 0;
  }
  f_getColorZizi(letter: string): number {
    return this.$_letters.f_get(letter)?.$_colorZizi ?? 0;
  }
}

// Exchange: on a tab of the screen "hero house", the player turns a hero into another one with the same stars. This
// costs material heroes, which are usually copies of the new hero.

/** Cost of an exchange, by the star of the hero that is exchanged. */
export class CardExchangeMaCVO extends row({
  $_targetStar: i8,
  /** Star that the material heroes must have. */
  $_maStar: i8,
  /** Number of material heroes. */
  $_maCount: i8,
  $_loss: gains,
}) {}

export class CardExchangeMaDicCVO extends row({ $_rows: byKey(CardExchangeMaCVO, (r) => r.$_targetStar) }) {
  f_getAllInfo(): KeysObject<number, CardExchangeMaCVO> {
    return this.$_rows;
  }
  f_getInfo(star: number): CardExchangeMaCVO | undefined {
    return this.$_rows.f_get(star);
  }
}

/** A card into which heroes can be exchanged. */
export class CardExchangeCVO extends row({
  $_targetBaseId: i32,
  /** Card of the heroes to whom the row applies; 0 for all heroes without a row of their own. */
  $_starMatId: i32,
  /**
   * Card, star and number of the material heroes, such as `109,5,1`. If `$_starMatId` is 0, star, number and `$_loss`
   * are read from `CardExchangeMaCVO`.
   */
  $_targetMaterial: text,
  $_loss: gains,
}) {
  f_isNormal(): boolean {
    return this.$_starMatId === 0;
  }
  private get material(): number[] {
    return CVOUtil.f_toIntArr(this.$_targetMaterial, ',');
  }
  private byStar(star: number): CardExchangeMaCVO | undefined {
    return GameManager.cvo.f_getCardExchangeMa().f_getInfo(star);
  }
  f_getTargetMaId(_star?: number): number {
    return this.material[0] ?? 0;
  }
  f_getTargetMaStar(star: number): number {
    return (this.f_isNormal() ? this.byStar(star)?.$_maStar : this.material[1]) ?? 0;
  }
  f_getTargetMaNum(star: number): number {
    return (this.f_isNormal() ? this.byStar(star)?.$_maCount : this.material[2]) ?? 0;
  }
  f_getLoss(star: number): GainLossVO[] {
    return (this.f_isNormal() ? this.byStar(star)?.$_loss : this.$_loss) ?? [];
  }
}

/** A target has several rows if the cost depends on the hero that is exchanged. */
export class CardExchangeDicCVO extends row({ $_rows: list(rows(CardExchangeCVO)) }) {
  /** Returns the row for exchanging a hero with the card `card` into the card `target`. */
  f_getInfo(target: number, card: number): CardExchangeCVO | undefined {
    const isTarget = (row: CardExchangeCVO) => row.$_targetBaseId === target;
    return this.f_getLimitIndexInfo(card).findLast(isTarget) ?? this.f_getLimitIndexInfo(0).findLast(isTarget);
  }
  /** Returns the cards into which any hero can be exchanged. */
  f_getNoLimitInfo(): number[] {
    return this.f_getLimitInfo(0);
  }
  /** Returns the target cards of the rows whose `$_starMatId` is `card`. */
  f_getLimitInfo(card: number): number[] {
    return this.f_getLimitIndexInfo(card).map((target) => target.$_targetBaseId);
  }
  f_getLimitIndexInfo(card: number): CardExchangeCVO[] {
    return this.$_rows.filter((target) => target.$_starMatId === card);
  }
}
