import { ConditionVO } from '../../core/config/ConditionVO';
import { column, ints } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, row, rows, text } from '../../framework/layout';

const condition = column((t) => (t ? new ConditionVO(t) : undefined));

/** A level of one of the trials. */
export class NShilianCVO extends row({
  /** Within its trial, from 1 on. */
  id: i16,
  $_type: i8,
  $_canChooseBuff: bool,
  $_bossIds: ints,
  /** For whoever clears it for the first time. */
  $_rewardFirst: gains,
  /** What it adds to the rewards of a run. */
  $_rewardAdd: gains,
  /** Seconds. */
  $_timeLimit: i16,
  $_sceneId: i16,
  $_cond: condition,
}) {
  get f_isOk(): boolean {
    return !this.$_cond || this.$_cond.f_isSatisfy();
  }
}
/** What places from one to another of a trial's ranking get. */
export class NShilianRankRewardCVO extends row({ $_typeId: i8, $_rank1: i16, $_rank2: i16, $_reward: gains }) {}
/** A blessing that a run can have. */
export class NShilianBuffCVO extends row({ id: i32, $_desc: text, $_icon: text, $_buffName: text }) {}
export class NShilianOtherCVO extends row({ id: i16, $_value: text }) {}

const levelRows = list(rows(NShilianCVO));
const rankRows = list(rows(NShilianRankRewardCVO));
const buffRows = list(rows(NShilianBuffCVO));
const otherRows = list(rows(NShilianOtherCVO));

const OFFER = 3;
type Levels = ReadonlyMap<number, NShilianCVO>;

export class NShilianCVODic {
  /** By trial, in rising order. */
  private readonly levels = new Map<number, Levels>();
  private ranks: NShilianRankRewardCVO[] = [];
  private buffs = new Map<number, NShilianBuffCVO>();
  private others = new Map<number, string>();

  f_parse(b: ByteArrayExtend_T): void {
    const all = levelRows.read(b).sort((x, y) => x.id - y.id);
    for (const type of new Set(all.map(({ $_type }) => $_type))) {
      this.levels.set(type, new Map(all.filter(({ $_type }) => $_type === type).map((one) => [one.id, one])));
    }
    this.ranks = rankRows.read(b);
    this.buffs = new Map(buffRows.read(b).map((one) => [one.id, one]));
    this.others = new Map(otherRows.read(b).map(({ id, $_value }) => [id, $_value]));
  }

  // Levels

  f_getLvCVOMap(type: number): Levels {
    return this.levels.get(type) ?? new Map();
  }
  /** Before the first one stands the first one. */
  f_getLvCVO(type: number, level: number): NShilianCVO | undefined {
    return this.levels.get(type)?.get(level || 1);
  }
  f_maxLv(type: number): number {
    return [...this.f_getLvCVOMap(type).keys()].at(-1) ?? 0;
  }
  /** The highest level before one that the player may not fight yet. */
  f_maxCondLv(type: number): number {
    for (const one of this.f_getLvCVOMap(type).values()) if (!one.f_isOk) return Math.max(1, one.id - 1);
    return this.f_maxLv(type);
  }

  // Rankings

  f_getRankRewardList(type: number): NShilianRankRewardCVO[] {
    return this.ranks.filter(({ $_typeId }) => $_typeId === type);
  }
  f_getRankRewardCVO(type: number, index: number): NShilianRankRewardCVO | undefined {
    return this.f_getRankRewardList(type)[index];
  }

  // Blessings

  f_getBuffCVO(id: number): NShilianBuffCVO | undefined {
    return this.buffs.get(id);
  }
  /** Three different ones to choose from. */
  f_getBuffRandomList(): number[] {
    const left = [...this.buffs.keys()];
    const offer: number[] = [];
    while (offer.length < OFFER && left.length) {
      offer.push(...left.splice(Math.floor((10 * Math.random()) % left.length), 1));
    }
    return offer.sort((a, b) => (`${a}` < `${b}` ? -1 : 1));
  }

  // Single values

  private number(id: number): number {
    return Number.parseInt(this.others.get(id) ?? '', 10) || 0;
  }
  /** The level of the normal trial with which those of the camps open. */
  get f_campOpenLvCond(): number {
    return this.number(1);
  }
  /** So many levels a run through the trial of a camp can have. */
  get f_dailyLvLimit(): number {
    return this.number(2);
  }
  /** A run begins so far below the highest level; after as many levels the next blessing is due. */
  get f_getStartLvSub(): number {
    return this.number(4);
  }
  get f_battleHeroLvLimit(): number {
    return this.number(5);
  }
  /** Seconds for which a result stays. */
  get f_battleWaitSecond(): number {
    return this.number(6);
  }
  /** What the player gets for lending a hero, and for each time that he has helped. */
  get f_paiGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.others.get(7));
  }
  get f_zhiGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.others.get(8));
  }
  /** The fighting power that a borrowed hero may have. */
  f_getHelpFightLimit(power: number): number {
    return (this.number(9) * power) / 10_000;
  }
  /** Seconds after which a blessing chooses itself between two fights. */
  get f_buffTipCloseTime(): number {
    return this.number(14);
  }
  get f_buffSpacintLv(): number {
    return this.number(15);
  }
  /** Who has been beaten begins his next run so many levels lower. */
  get f_backLv(): number {
    return this.number(16);
  }
}
