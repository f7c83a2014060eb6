import { CVOUtil } from '../../core/config/CVOUtil';
import { column, texts, waves } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';

/** With or without braces: {501001|502001} */
const foes = column((t) => (t ? ArrayUtil_T.f_parseStringToArray(t, '|') : []));
/** x and y: 120,300 */
const place = column((t) => CVOUtil.f_toIntArr(t, ','));

/** A stage of the main line: whom its idle battle and its boss battle fight, what it asks for and what it brings. */
export class CheckPointCVO extends row({
  id: i32,
  $_name: text,
  /** Behind the last one there is none with this id. */
  $_nextID: i32,
  $_sceneID: i32,
  /** On its page of the map. */
  pos: place,
  $_page: i8,
  /** On the map: 1 a point, 2 a marker, 3 a boss. */
  $_pointType: i8,
  /** The last of several bosses is introduced. */
  $_infoShow: bool,
  $_canSkip: bool,
  $_canExit: bool,
  /** Whom the idle battle fights. */
  $_monsters: foes,
  /** Milliseconds of idling before its boss can be fought. */
  $_time: i32,
  /** What the boss asks for, beside a level and goal stars below. */
  $_power: i32,
  $_recommendPower: i32,
  /** Card ids by wave. */
  $_bossIDs: waves,
  // What a minute of idling brings
  exp: i32,
  $_money: i32,
  $_qingbao: i32,
  $_heroExp: i32,
  $_rewardCoin: i32,
  /** For its boss. */
  $_gains: gains,
  $_boxGains: gains,
  /** Milliseconds for the boss battle. */
  $_challengeTime: i32,
  $_openLev: i16,
  /** What idling may bring besides, a drop. */
  $_dropId: i32,
  /** The goal stars that its boss asks for. */
  $_ling: i16,
  /** What its battles tell: a moment, a comma and a story each. */
  $_story: mapped(
    text,
    (t) => (t ? t.split('|') : []),
    (all) => all.join('|'),
  ),
  /** Once, for whoever has passed it. */
  $_stageAward: gains,
  /** One or two lines. */
  $_stageAwardDesc: texts,
  $_cpDes: text,
  /** The player may go on to the next boss from the result. */
  $_canNextFight: mapped(
    i8,
    (v) => v !== 1,
    (can) => (can ? 0 : 1),
  ),
  /** Shown over it on the map: a reward, and an effect that leads to a link. */
  $_bubbleEffGain: gain,
  $_actEffStr: text,
  /** The link and two arguments. */
  $_actLinkId: text,
  /** To which place at the foot of the screen that reward flies: 0 none, 4 the right one, else the left one. */
  $_movePos: i8,
  /** 1: its fight gives a hint, this one. */
  $_ishow: i8,
  $_destext: text,
}) {
  /** Some hold a reward for whoever has come so far. */
  get f_hasAward(): boolean {
    return this.$_stageAward.length > 0;
  }
}

const block = list(rows(CheckPointCVO));

export class CheckPointDicCVO {
  f_firstCVO: CheckPointCVO | undefined;
  $_maxId = 0;
  /** Those with an award. */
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
  /** In the order of the way. */
  f_getPointList(page: number): CheckPointCVO[] | undefined {
    return this.byPage.get(page);
  }
  /** That row, or the last one for whoever has passed them all. */
  f_getCurrent(id: number): CheckPointCVO | undefined {
    return this.f_getCVO(id) ?? this.f_getCVO(this.$_maxId);
  }
}
