import { ConditionVO } from '../../core/config/ConditionVO';
import { column, ints } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, row, rows, text } from '../../framework/layout';

const condition = column((t) => (t ? new ConditionVO(t) : undefined));

/** A level of a trial. */
export class NShilianCVO extends row({
  /** Number of the level, 1-based for each trial. */
  id: i16,
  $_type: i8,
  $_canChooseBuff: bool,
  $_bossIds: ints,
  /** Reward for clearing the level for the first time. */
  $_rewardFirst: gains,
  /** Reward for each run. */
  $_rewardAdd: gains,
  /** Time limit in seconds. */
  $_timeLimit: i16,
  $_sceneId: i16,
  $_cond: condition,
}) {
  get f_isOk(): boolean {
    return !this.$_cond || this.$_cond.f_isSatisfy();
  }
}
/** Rewards for a range of ranks. */
export class NShilianRankRewardCVO extends row({ $_typeId: i8, $_rank1: i16, $_rank2: i16, $_reward: gains }) {}
/** A blessing that strengthens the team. */
export class NShilianBuffCVO extends row({ id: i32, $_desc: text, $_icon: text, $_buffName: text }) {}
export class NShilianOtherCVO extends row({ id: i16, $_value: text }) {}

const levelRows = list(rows(NShilianCVO));
const rankRows = list(rows(NShilianRankRewardCVO));
const buffRows = list(rows(NShilianBuffCVO));
const otherRows = list(rows(NShilianOtherCVO));

const OFFER = 3;
type Levels = ReadonlyMap<number, NShilianCVO>;

export class NShilianCVODic {
  /** By trial type, in ascending order. */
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
  /** Returns a level. Returns the first one for 0. */
  f_getLvCVO(type: number, level: number): NShilianCVO | undefined {
    return this.levels.get(type)?.get(level || 1);
  }
  f_maxLv(type: number): number {
    return [...this.f_getLvCVOMap(type).keys()].at(-1) ?? 0;
  }
  /** Returns the highest level that the player can fight before the first locked one. */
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
  /** Returns three different blessings at random. */
  f_getBuffRandomList(): number[] {
    const left = [...this.buffs.keys()];
    const offer: number[] = [];
    while (offer.length < OFFER && left.length) {
      offer.push(...left.splice(Math.floor((10 * Math.random()) % left.length), 1));
    }
    return offer.sort((a, b) => (`${a}` < `${b}` ? -1 : 1));
  }

  // Constants

  private number(id: number): number {
    return Number.parseInt(this.others.get(id) ?? '', 10) || 0;
  }
  /** Level of the normal trial that unlocks the camp trials. */
  get f_campOpenLvCond(): number {
    return this.number(1);
  }
  /** Maximum number of levels in a run through a camp trial. */
  get f_dailyLvLimit(): number {
    return this.number(2);
  }
  /** Number of levels between two blessings. A new day's run also begins this far below the highest level. */
  get f_getStartLvSub(): number {
    return this.number(4);
  }
  get f_battleHeroLvLimit(): number {
    return this.number(5);
  }
  /** Seconds until the result closes automatically. */
  get f_battleWaitSecond(): number {
    return this.number(6);
  }
  /** Rewards for lending a hero, and for each time that a friend has used it. */
  get f_paiGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.others.get(7));
  }
  get f_zhiGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.others.get(8));
  }
  /** Returns the maximum power of a borrowed hero. */
  f_getHelpFightLimit(power: number): number {
    return (this.number(9) * power) / 10_000;
  }
  /** Seconds after which a blessing is chosen automatically between two fights. */
  get f_buffTipCloseTime(): number {
    return this.number(14);
  }
  get f_buffSpacintLv(): number {
    return this.number(15);
  }
  /** Number of levels by which the next run begins lower after a defeat. */
  get f_backLv(): number {
    return this.number(16);
  }
}
