import { CVOUtil } from '../../core/config/CVOUtil';
import { column } from '../../core/config/columns';
import { GainLossVO as Gain, type GainLossVO, gain } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { ItemsCVO } from '../../items/stores/tables';
import type { CardConfigCVO } from './CardConfigCVO';

/*
 * Heroes grow in three ways. Levels cost experience and coins. A new phase raises the level limit and can unlock a
 * passive skill. A star-up costs other heroes and raises the highest phase. Each of them adds attributes.
 *
 * The rows for levels and phases depend on the card's initial star (`$_levType`). Those for star-ups depend on its star
 * type (`$_tupoType`).
 */

/** Combines two numbers into one key for a map. The second number must be below 10,000. */
const keyOf = (first: number, second: number) => 10_000 * first + second;

// Levels

export class CardLevCVO extends row({
  lev: i16,
  /** Initial star of the cards that the row applies to. */
  $_levType: i16,
  /** Minimum star for the level. */
  $_star: i16,
  /** Hero experience that the next level costs, in addition to `$_coin`. */
  exp: i32,
  /** Multiplier of the growth attributes, per 10,000. */
  $_ratio: i32,
  $_coin: i32,
  /** Minimum phase for the level. */
  $_phase: i8,
}) {
  declare private expLoss?: GainLossVO;
  declare private coinLoss?: GainLossVO;

  // The next two methods return the same object on each call and only change its amount, so callers must not keep it.

  f_getExpLoss(count: number = this.exp): GainLossVO {
    this.expLoss ??= new Gain(`hero_exp,${this.exp}`);
    this.expLoss.num = count;
    return this.expLoss;
  }
  f_getCoinLoss(count: number = this.$_coin): GainLossVO {
    this.coinLoss ??= new Gain(`coin,${this.$_coin}`);
    this.coinLoss.num = count;
    return this.coinLoss;
  }
}

const levelRows = list(rows(CardLevCVO));

export class CardLevDicCVO {
  private readonly levels = new Map<number, CardLevCVO>();
  /** Highest levels by initial star and phase. */
  private readonly highestLevels = new Map<number, number>();

  static f_toCvoKey(level: number, initialStar: number): number {
    return keyOf(level, initialStar);
  }
  static f_toLevKey(initialStar: number, phase: number): number {
    return keyOf(initialStar, phase);
  }

  f_parse(b: ByteArrayExtend_T): void {
    for (const level of levelRows.read(b)) {
      this.levels.set(CardLevDicCVO.f_toCvoKey(level.lev, level.$_levType), level);
      const key = CardLevDicCVO.f_toLevKey(level.$_levType, level.$_phase);
      this.highestLevels.set(key, Math.max(level.lev, this.highestLevels.get(key) ?? 0));
    }
  }
  f_getCVO(level: number, initialStar: number): CardLevCVO | undefined {
    return this.levels.get(CardLevDicCVO.f_toCvoKey(level, initialStar));
  }
  /** Returns the highest level that cards with this initial star can reach in this phase. */
  f_getMaxLev(initialStar: number, phase: number): number | undefined {
    return this.highestLevels.get(CardLevDicCVO.f_toLevKey(initialStar, phase));
  }
  /**
   * Returns the highest phase that a hero with this card can reach. `phase` is his present phase. The phase of a main
   * role is also limited by the player's goal stars (`tasks/goals`).
   */
  f_getMaxPhase(card: CardConfigCVO, phase: number): number {
    if (card.f_isMainRole && phase < GameManager.cvo.f_getAimTaskStar().f_maxPhase) {
      return controls.$_card.f_getMainMaxPhase(card);
    }
    return this.f_getCVO(card.$_levMax, card.$_levType)?.$_phase ?? 0;
  }
}

// Stars

/** Requirement of a star-up: a number of other heroes with a certain star, which the star-up costs. */
export class CardTupoOtherCntCVO {
  /** Index in the list of requirements. */
  $_index = 0;
  private placeholder?: ItemsCVO;

  constructor(
    readonly $_star: number,
    readonly $_count: number,
    /** 0 for any camp. */
    readonly $_camp = 0,
    /** 0 for any hero. */
    readonly $_itemBase = 0,
  ) {}

  /** Parses a text such as `5,2|6,1,3`: two heroes with 5 stars, and one hero of camp 3 with 6 stars. */
  static f_parse(text: string): CardTupoOtherCntCVO[] {
    return CVOUtil.f_toIntArr2(text).map(([star, count, camp], index) =>
      Object.assign(new CardTupoOtherCntCVO(star, count, camp), { $_index: index }),
    );
  }

  /** Item that represents the required heroes in the list of costs. */
  get f_itemsCVO(): ItemsCVO | undefined {
    if (this.$_itemBase) return GameManager.cvo.f_getItem().f_getCvo(this.$_itemBase);
    this.placeholder ??= new ItemsCVO({
      $_name: word('heroIV232', GameUtil.f_numToChina(this.$_star)),
      $_quality: GameManager.cvo.f_getCardTupoColor().f_getQuality(this.$_star),
      $_star: this.$_star,
    });
    return this.placeholder;
  }
}

const requirements = column(
  (t) => CardTupoOtherCntCVO.f_parse(t),
  (t) =>
    /^(\d+,\d+(,\d+)?(\||$))*$/.test(t)
      ? undefined
      : `"${t}" must be a list of "star,count" or "star,count,camp", separated by "|"`,
);

/** Star-up from one star to the next. */
export class CardTupoCVO extends row({
  /** Current star of the hero. */
  lev: i8,
  $_tupoType: i16,
  /** The star-up costs this many copies of the hero. */
  $_selfCnt: i32,
  /** Each copy must have had exactly this number of star-ups. */
  $_needStar: i8,
  $_otherCnts: requirements,
  /**
   * Star and number of certain other heroes that it costs, such as `4,1`. The column `$_starLossHero` of the hero's
   * card says which heroes these are.
   */
  $_starLoss: text,
  /** Items that it costs. */
  $_loss1Str: text,
  /** Money that it costs. */
  $_loss2Str: text,
  $_needLev: i16,
  /** Highest phase that the star allows. */
  $_toPhase: i8,
  /** Multiplier of the star attributes, per 10,000. */
  $_ratio: i32,
}) {
  declare private selfLoss?: GainLossVO;
  declare private loss1?: GainLossVO[];
  declare private loss2?: GainLossVO;
  /** Parsed from `$_starLoss`. */
  declare private material?: readonly [star: number, count: number];
  /** Results of `f_getOtherCntList`, by its argument. */
  declare private requirementLists: Map<number, CardTupoOtherCntCVO[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.f_initStarlossItem(this.$_starLoss);
  }
  f_initStarlossItem(text: string): void {
    const numbers = CVOUtil.f_toIntArr(text, ',');
    const [star, count] = numbers;
    this.material = numbers.length === 2 && count > 0 ? [star, count] : undefined;
    this.requirementLists = new Map();
  }

  /**
   * Returns the copies of the hero that the star-up costs, given the hero's item id. Returns the same object on each
   * call and only changes its item id, so callers must not keep it.
   */
  f_getSelfLoss(item: number): GainLossVO | undefined {
    if (this.$_selfCnt <= 0 || !item) return undefined;
    this.selfLoss ??= new Gain(`item,${item},${this.$_selfCnt}`);
    this.selfLoss.$_baseId = item;
    return this.selfLoss;
  }
  f_getLoss1(): GainLossVO[] {
    this.loss1 ??= Gain.f_parse(this.$_loss1Str);
    return this.loss1;
  }
  get f_loss2(): GainLossVO {
    this.loss2 ??= new Gain(this.$_loss2Str || 'gold,0');
    return this.loss2;
  }
  /**
   * Returns the other heroes that the star-up costs, beginning with those of `$_starLoss`. `starLossItem` is the item
   * id of these heroes, or 0 if there are none.
   */
  f_getOtherCntList(starLossItem: number): CardTupoOtherCntCVO[] {
    const item = this.material && starLossItem > 0 ? starLossItem : 0;
    let list = this.requirementLists.get(item);
    if (!list) {
      const material = this.material && item ? [new CardTupoOtherCntCVO(...this.material, 0, item)] : [];
      const others = this.$_otherCnts.map(
        ({ $_star, $_count, $_camp }) => new CardTupoOtherCntCVO($_star, $_count, $_camp),
      );
      list = [...material, ...others];
      for (const [i, requirement] of list.entries()) requirement.$_index = i;
      this.requirementLists.set(item, list);
    }
    return list;
  }
}

const starRows = list(rows(CardTupoCVO));

export class CardTupoDicCVO {
  /** Star-ups by star type and star. */
  private readonly starUps = new Map<number, Map<number, CardTupoCVO>>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const starUp of starRows.read(b)) {
      const byStar = this.starUps.get(starUp.$_tupoType) ?? new Map<number, CardTupoCVO>();
      this.starUps.set(starUp.$_tupoType, byStar.set(starUp.lev, starUp));
    }
  }
  f_getCVO(type: number, star: number): CardTupoCVO | undefined {
    return this.starUps.get(type)?.get(star);
  }
  /** Returns the highest star of a star type, or 0 if the type is unknown. */
  f_getMaxLev(type: number): number {
    return Math.max(0, ...(this.starUps.get(type)?.keys() ?? []));
  }
}

// Phases

/** A phase, and the cost of reaching the next one. */
export class CardPhaseCVO extends row({
  $_phaseLev: i8,
  $_levType: i16,
  /** Minimum star for the phase. */
  $_star: i16,
  $_lossItem: gain,
  $_lossCoin: gain,
  /** Minimum level for the next phase. */
  $_needLev: i16,
  /** Multiplier of the phase attributes, per 10,000. */
  $_ratio: i32,
}) {
  declare private losses?: GainLossVO[];

  /** Cost of the next phase, coins first. */
  get $_lossList(): GainLossVO[] {
    this.losses ??= [this.$_lossCoin, this.$_lossItem].filter((loss) => loss !== undefined);
    return this.losses;
  }
}

const phaseRows = list(rows(CardPhaseCVO));

export class CardPhaseDicCVO {
  private readonly phases = new Map<number, CardPhaseCVO>();
  /** Phases by initial star, in file order. */
  private readonly phasesByStar = new Map<number, number[]>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const phase of phaseRows.read(b)) {
      const { $_phaseLev, $_levType } = phase;
      this.phases.set(keyOf($_phaseLev, $_levType), phase);
      const phases = this.phasesByStar.get($_levType);
      if (phases) phases.push($_phaseLev);
      else this.phasesByStar.set($_levType, [$_phaseLev]);
    }
  }
  f_getCVO(phase: number, initialStar: number): CardPhaseCVO | undefined {
    return this.phases.get(keyOf(phase, initialStar));
  }
  /** Returns the highest phase of cards with this initial star, or 0 if the table has no row for them. */
  f_getMaxPhase(initialStar: number): number {
    return Math.max(0, ...(this.phasesByStar.get(initialStar) ?? []));
  }
}
