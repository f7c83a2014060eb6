import { ConditionVO } from '../../core/config/ConditionVO';
import { column, ints } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { FULL_RATE } from '../../core/config/rates';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, row, rows, text } from '../../framework/layout';

const condition = column((t) => (t ? new ConditionVO(t) : undefined));

/** A level of a trial. */
export class NShilianCVO extends row({
  /** Number of the level, 1-based for each trial. */
  id: i16,
  /** Trial type. */
  $_type: i8,
  /** Not used. `f_getStartLvSub` decides when the player chooses a blessing. */
  $_canChooseBuff: bool,
  $_bossIds: ints,
  /** Reward for clearing the level for the first time. */
  $_rewardFirst: gains,
  /** Reward for clearing the level, once a day. */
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
/** Ids of the rows in `NShilianOtherCVO`. The accessors at the end of `NShilianCVODic` describe them. */
export const TrialConstant = {
  CAMP_TRIALS_LEVEL: 1,
  MAX_CAMP_LEVELS: 2,
  BLESSING_INTERVAL: 4,
  MIN_HERO_LEVEL: 5,
  RESULT_SECONDS: 6,
  LENDING_REWARD: 7,
  HELP_REWARD: 8,
  MAX_HELPER_POWER: 9,
  BLESSING_SECONDS: 14,
  BLESSING_SPACING: 15,
  LEVELS_LOST: 16,
} as const;

const levelRows = list(rows(NShilianCVO));
const rankRows = list(rows(NShilianRankRewardCVO));
const buffRows = list(rows(NShilianBuffCVO));
const constantRows = list(rows(NShilianOtherCVO));

const BLESSING_CHOICES = 3;
type Levels = ReadonlyMap<number, NShilianCVO>;

export class NShilianCVODic {
  /** The levels of each trial type, in ascending order. */
  private readonly levels = new Map<number, Levels>();
  private ranks: NShilianRankRewardCVO[] = [];
  private buffs = new Map<number, NShilianBuffCVO>();
  private constants = new Map<number, string>();

  f_parse(b: ByteArrayExtend_T): void {
    const all = levelRows.read(b).sort((x, y) => x.id - y.id);
    for (const type of new Set(all.map(({ $_type }) => $_type))) {
      this.levels.set(type, new Map(all.filter(({ $_type }) => $_type === type).map((one) => [one.id, one])));
    }
    this.ranks = rankRows.read(b);
    this.buffs = new Map(buffRows.read(b).map((one) => [one.id, one]));
    this.constants = new Map(constantRows.read(b).map(({ id, $_value }) => [id, $_value]));
  }

  // Levels

  f_getLvCVOMap(type: number): Levels {
    return this.levels.get(type) ?? new Map();
  }
  /** Returns a level. If `level` is 0, returns the first one. */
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
    const remaining = [...this.buffs.keys()];
    const chosen: number[] = [];
    while (chosen.length < BLESSING_CHOICES && remaining.length) {
      chosen.push(...remaining.splice(Math.floor((10 * Math.random()) % remaining.length), 1));
    }
    return chosen.sort((a, b) => (`${a}` < `${b}` ? -1 : 1));
  }

  // Constants

  private number(id: number): number {
    return Number.parseInt(this.constants.get(id) ?? '', 10) || 0;
  }
  /** Level of the normal trial that the player must clear to unlock the camp trials. */
  get f_campOpenLvCond(): number {
    return this.number(TrialConstant.CAMP_TRIALS_LEVEL);
  }
  /** Maximum number of levels in a run through a camp trial. */
  get f_dailyLvLimit(): number {
    return this.number(TrialConstant.MAX_CAMP_LEVELS);
  }
  /**
   * Number of levels after which the player chooses a new blessing. The first run of a day also begins this many levels
   * below the highest cleared one.
   */
  get f_getStartLvSub(): number {
    return this.number(TrialConstant.BLESSING_INTERVAL);
  }
  /** Minimum level of the heroes in the team. */
  get f_battleHeroLvLimit(): number {
    return this.number(TrialConstant.MIN_HERO_LEVEL);
  }
  /** Seconds after which the result screen closes by itself and the next fight begins. */
  get f_battleWaitSecond(): number {
    return this.number(TrialConstant.RESULT_SECONDS);
  }
  /** Reward for lending a hero. */
  get f_paiGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.constants.get(TrialConstant.LENDING_REWARD));
  }
  /** Reward for each friend who has borrowed the lent hero. */
  get f_zhiGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.constants.get(TrialConstant.HELP_REWARD));
  }
  /** Returns the maximum power of a borrowed hero. `power` is that of the player's strongest hero. */
  f_getHelpFightLimit(power: number): number {
    return (this.number(TrialConstant.MAX_HELPER_POWER) * power) / FULL_RATE;
  }
  /** Seconds after which the client chooses a blessing if the player has not done so between two fights. */
  get f_buffTipCloseTime(): number {
    return this.number(TrialConstant.BLESSING_SECONDS);
  }
  /** Not used, see `f_getStartLvSub`. */
  get f_buffSpacintLv(): number {
    return this.number(TrialConstant.BLESSING_SPACING);
  }
  /** After a defeat, the next run on the same day begins this many levels below the one that the player lost. */
  get f_backLv(): number {
    return this.number(TrialConstant.LEVELS_LOST);
  }
}
