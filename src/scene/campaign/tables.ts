import { CVOUtil } from '../../core/config/CVOUtil';
import { column, texts, waves } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';

/** Ids of cards, with or without braces: {501001|502001} */
const foes = column((t) => (t ? ArrayUtil_T.f_parseStringToArray(t, '|') : []));
/** x and y: 120,300 */
const place = column((t) => CVOUtil.f_toIntArr(t, ','));

/** A checkpoint of the main line: its enemies, requirements and rewards. */
export class CheckPointCVO extends row({
  id: i32,
  $_name: text,
  /** Id of the next checkpoint. After the last one no such row exists. */
  $_nextID: i32,
  $_sceneID: i32,
  /** Position on its page of the map. */
  pos: place,
  $_page: i8,
  /** Appearance on the map: 1 for a point, 2 for a marker, 3 for a boss. */
  $_pointType: i8,
  /** True if a window introduces the last boss. Ignored if the battle has a single wave. */
  $_infoShow: bool,
  $_canSkip: bool,
  $_canExit: bool,
  /** Enemies of the idle battle. */
  $_monsters: foes,
  /** Milliseconds of idling before the boss can be fought. */
  $_time: i32,
  /** Required power. Level and goal stars are `$_openLev` and `$_ling`. */
  $_power: i32,
  $_recommendPower: i32,
  /** Bosses: card ids by wave. */
  $_bossIDs: waves,
  // Income per minute of idling
  exp: i32,
  $_money: i32,
  $_qingbao: i32,
  $_heroExp: i32,
  $_rewardCoin: i32,
  /** Rewards for a victory over the boss. */
  $_gains: gains,
  $_boxGains: gains,
  /** Time limit of the boss battle in milliseconds. */
  $_challengeTime: i32,
  $_openLev: i16,
  /** Id of additional drops from idling. */
  $_dropId: i32,
  /** Required number of goal stars. */
  $_ling: i16,
  /** Stories of its battles: "moment,story" each, see `StoryType`. */
  $_story: mapped(
    text,
    (t) => (t ? t.split('|') : []),
    (all) => all.join('|'),
  ),
  /** Award that can be claimed once after passing the checkpoint. */
  $_stageAward: gains,
  /** One or two lines of text. */
  $_stageAwardDesc: texts,
  $_cpDes: text,
  /** True if the result screen has a button for the next boss. */
  $_canNextFight: mapped(
    i8,
    (v) => v !== 1,
    (can) => (can ? 0 : 1),
  ),
  /** Parts above the checkpoint on the map: a reward in a bubble, and an effect with a link. */
  $_bubbleEffGain: gain,
  $_actEffStr: text,
  /** Id and two arguments of the link. */
  $_actLinkId: text,
  /** Destination of the reward at the lower edge of the screen: 0 none, 4 right, otherwise left. */
  $_movePos: i8,
  /** 1: the fight shows the hint in `$_destext`. */
  $_ishow: i8,
  $_destext: text,
}) {
  /** True if the checkpoint has an award. */
  get f_hasAward(): boolean {
    return this.$_stageAward.length > 0;
  }
}

const block = list(rows(CheckPointCVO));

export class CheckPointDicCVO {
  f_firstCVO: CheckPointCVO | undefined;
  $_maxId = 0;
  /** Ids of the checkpoints with an award. */
  $_stageList: number[] = [];
  private readonly byId = new Map<number, CheckPointCVO>();
  private readonly byPage = new Map<number, CheckPointCVO[]>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const one of block.read(b)) {
      this.f_firstCVO ??= one;
      this.$_maxId = Math.max(this.$_maxId, one.id);
      this.byId.set(one.id, one);
      if (one.f_hasAward) this.$_stageList.push(one.id);
      const page = this.byPage.get(one.$_page);
      if (page) page.push(one);
      else this.byPage.set(one.$_page, [one]);
    }
  }

  f_getCVO(id: number): CheckPointCVO | undefined {
    return this.byId.get(id);
  }
  /** Returns the checkpoints of a page in their order. */
  f_getPointList(page: number): CheckPointCVO[] | undefined {
    return this.byPage.get(page);
  }
  /** Returns the checkpoint, or the last one if the role has passed all. */
  f_getCurrent(id: number): CheckPointCVO | undefined {
    return this.f_getCVO(id) ?? this.f_getCVO(this.$_maxId);
  }
}
