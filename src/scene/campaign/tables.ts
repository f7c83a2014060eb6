import { CVOUtil } from '../../core/config/CVOUtil';
import { column, texts, waves } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';

/** List of card ids: 501001|502001. The text may be in braces. */
const cardIds = column((t) => (t ? ArrayUtil_T.f_parseStringToArray(t, '|') : []));
/** Position as x and y: 120,300 */
const position = column((t) => CVOUtil.f_toIntArr(t, ','));

/** A checkpoint of the main line: its enemies, requirements and rewards. */
export class CheckPointCVO extends row({
  id: i32,
  $_name: text,
  /** Id of the next checkpoint. The last checkpoint names one that does not exist. */
  $_nextID: i32,
  $_sceneID: i32,
  /** Position on its page of the checkpoint map. */
  pos: position,
  $_page: i8,
  /** Appearance on the map: 1 for a point, 2 for a milestone (a larger point), 3 for a boss. */
  $_pointType: i8,
  /** True if a window introduces the boss before the last wave. Ignored if the boss battle has a single wave. */
  $_infoShow: bool,
  $_canSkip: bool,
  $_canExit: bool,
  /** Enemies of the idle battle. */
  $_monsters: cardIds,
  /** Milliseconds of idling before the boss can be fought. */
  $_time: i32,
  /** Power that the boss battle requires. It also requires the level `$_openLev` and the goal stars `$_ling`. */
  $_power: i32,
  $_recommendPower: i32,
  /** Enemies of the boss battle: card ids by wave. */
  $_bossIDs: waves,
  // Idle income per minute: experience, coins, the currency "intelligence" (情报), hero experience and bounty coins
  exp: i32,
  $_money: i32,
  $_qingbao: i32,
  $_heroExp: i32,
  $_rewardCoin: i32,
  /** Rewards for a victory over the boss. */
  $_gains: gains,
  $_boxGains: gains,
  /** Time limit of the boss battle, in milliseconds. */
  $_challengeTime: i32,
  $_openLev: i16,
  /** Id of the list of items that idling can also bring. */
  $_dropId: i32,
  /** Number of goal stars (`tasks/goals`) that the boss battle requires. */
  $_ling: i16,
  /** Stories that its battles tell. Each entry has the form "moment,story id". `StoryType` lists the moments. */
  $_story: mapped(
    text,
    (t) => (t ? t.split('|') : []),
    (all) => all.join('|'),
  ),
  /** Award that can be claimed once after passing the checkpoint. */
  $_stageAward: gains,
  /** Description of the award, in one or two lines. */
  $_stageAwardDesc: texts,
  $_cpDes: text,
  /** True if the result screen has a button for the next boss. */
  $_canNextFight: mapped(
    i8,
    (v) => v !== 1,
    (can) => (can ? 0 : 1),
  ),
  /** Reward that the map shows in a bubble above the checkpoint. */
  $_bubbleEffGain: gain,
  /** Name of the effect that the map shows at the checkpoint. */
  $_actEffStr: text,
  /** Link that a tap on the effect opens: its id and two arguments, separated by "|". */
  $_actLinkId: text,
  /**
   * Where the reward in the bubble flies after a victory: 0 for nowhere, 4 for the right half of the bar at the bottom,
   * other values for the left half.
   */
  $_movePos: i8,
  /** 1 if the boss battle shows the hint `$_destext`. */
  $_ishow: i8,
  $_destext: text,
}) {
  /** True if the checkpoint has an award. */
  get f_hasAward(): boolean {
    return this.$_stageAward.length > 0;
  }
}

const checkpoints = list(rows(CheckPointCVO));

export class CheckPointDicCVO {
  f_firstCVO: CheckPointCVO | undefined;
  $_maxId = 0;
  /** Ids of the checkpoints with an award. */
  $_stageList: number[] = [];
  private readonly byId = new Map<number, CheckPointCVO>();
  private readonly byPage = new Map<number, CheckPointCVO[]>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const row of checkpoints.read(b)) {
      this.f_firstCVO ??= row;
      this.$_maxId = Math.max(this.$_maxId, row.id);
      this.byId.set(row.id, row);
      if (row.f_hasAward) this.$_stageList.push(row.id);
      const page = this.byPage.get(row.$_page);
      if (page) page.push(row);
      else this.byPage.set(row.$_page, [row]);
    }
  }

  f_getCVO(id: number): CheckPointCVO | undefined {
    return this.byId.get(id);
  }
  /** Returns the checkpoints of a page of the map, in table order. */
  f_getPointList(page: number): CheckPointCVO[] | undefined {
    return this.byPage.get(page);
  }
  /** Returns the checkpoint, or the last one if the role has passed all. */
  f_getCurrent(id: number): CheckPointCVO | undefined {
    return this.f_getCVO(id) ?? this.f_getCVO(this.$_maxId);
  }
}
