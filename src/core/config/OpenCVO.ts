import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';
import { GameManager } from '../GameManager';
import type { MessageFlag } from './ConditionConst';
import { ConditionVO, conditions } from './ConditionVO';
import { byKey } from './columns';

/** An unlock rule: when a feature opens and how that is announced. */
export class OpenCVO extends row({
  id: i16,
  /** The feature opens if one of these is met. */
  $_conds: conditions,
  /** If only a VIP condition of `$_conds` is met, these must be met as well. */
  $_vipCondLv: conditions,
  /** First day on which the feature can be open. Day 1 is the day on which the server opened. */
  $_serverDay: i8,
  /** Role level from which the level-up screen lists the feature. Features with 0 are never announced. */
  $_showLv: i8,
  $_desc: text,
  /** If several features open at the next level, the home screen announces the one with value 1. */
  $_showId: i8,
  /** Place on the home screen to which the icon flies when the feature opens: `home/preview/OpenIconPos.ts`. */
  $_showPos: text,
  /** Icon of the feature, on the button of the home screen that announces it. */
  $_icon: text,
  /** Picture of the feature's name on this button. */
  $_title: text,
  /** Not used by the client. */
  $_condSource: text,
  // Name, description and icon in the preview of coming features
  $_sysName: text,
  $_sysDesc: text,
  $_sysIcon: text,
  /** Description that is shown until the feature opens. */
  $_unlockDesc: text,
  /** Large icon for the windows that announce and celebrate the feature. */
  $_openSource: text,
  /** Large picture of the name for these windows. */
  $_openTitle: text,
}) {
  // Ids of the rules

  /** Guild */
  static readonly $_GUILD = 2;
  /** Arena */
  static readonly $_ARENA = 3;
  /** Rankings */
  static readonly RANKINGS = 4;
  /** Guild guard */
  static readonly $_GWARD_VIEW = 5;
  /** World bosses */
  static readonly $_VIVO = 6;
  /** World bosses for VIPs */
  static readonly VIP_BOSS = 7;
  /** Dragon cave */
  static readonly $_MOLONG = 8;
  /** Adventure */
  static readonly $_MXWF = 9;
  /** Guild boss */
  static readonly $_GUILD_BOSS = 12;
  /** Dungeon crawl */
  static readonly $_DILAO = 14;
  /** Sanctuaries */
  static readonly $_SHENGDIAN = 15;
  /** Daily tasks and achievements */
  static readonly DAILY_TASKS = 17;
  /** Endless tower */
  static readonly TOWER = 18;
  /** Bag, in spite of the name */
  static readonly $_TOWER_VIEW = 19;
  /** Chat */
  static readonly $_CHAT = 20;
  /** Recruiting */
  static readonly $_ZHAOMU_VIEW = 21;
  /** Hero screen */
  static readonly $_HERO = 22;
  /** Hero level-up */
  static readonly $_HERO_LEV = 23;
  /** Hero star-up */
  static readonly $_HERO_TUPO = 24;
  /** Assistants */
  static readonly $_HERO_ZHUZHAN = 25;
  /** Bonds between heroes */
  static readonly $_HERO_JIBAN = 26;
  /** Strengthening of equipment */
  static readonly $_EQM_QH_EQM = 27;
  /** Refining of equipment */
  static readonly $_EQM_JL_EQM = 28;
  /** Composing and decomposing of items */
  static readonly $_HUISHOU_FJ = 29;
  /** Rebirth */
  static readonly $_HUISHOU_CS = 30;
  /** Friends */
  static readonly FRIENDS = 31;
  /** Composing of an item in its tip */
  static readonly $_HECHENG = 32;
  /** Runes */
  static readonly $_SHENWEN_QIANGHUA = 33;
  /** Better grades of runes */
  static readonly $_SHENWEN_JINJIE = 34;
  /** Re-rolling of runes */
  static readonly $_SHENWEN_XILIAN = 35;
  /** Bounty board */
  static readonly $_REWARD_TASK = 39;
  /** Daily dungeons */
  static readonly $_DAILY_DUN = 40;
  /** Adventure ranks */
  static readonly $_MAOXIAN_WEIJIE = 41;
  /** Quick fights */
  static readonly QUICK_FIGHT = 45;
  /** Battles at double speed */
  static readonly $_BATTLE_SPEED_2 = 62;
  /** Battles at triple speed */
  static readonly $_BATTLE_SPEED_3 = 63;
  /** First recharge */
  static readonly FIRST_CHARGE = 64;
  /** Writing in the chat channels */
  static readonly $_CHAT_SHOUT = 65;
  /** Costumes */
  static readonly $_DRESS = 66;
  /** Recycling screen, and composing everything at once */
  static readonly $_ALL_COMPOSE = 67;
  /** Skipping of battles */
  static readonly $_BATTLE_SKIP = 68;
  /** Strengthening of treasures */
  static readonly $_EQM_QH_BW = 70;
  /** Refining of treasures */
  static readonly $_EQM_JL_BW = 71;
  /** Composing of heroes */
  static readonly $_HERO_COMPOSE = 73;
  /** Exchange of heroes */
  static readonly $_HERO_EXCHANGE = 74;
  /** Decomposing of heroes */
  static readonly $_HERO_FENJIE = 75;
  /** Wishing pool */
  static readonly $_WISH_POOL = 76;
  /** Titles */
  static readonly $_CHENGHAO = 77;
  /** War souls */
  static readonly $_HERO_SOUL = 78;
  /** Sharing of a hero */
  static readonly $_SHARE = 79;
  /** Cross-server ladder */
  static readonly $_CROSS_PVP = 80;
  /** Guild war */
  static readonly $_GUILD_BATTLE = 84;
  /** Guild help */
  static readonly $_GUILD_HELP = 85;
  /** Spirits */
  static readonly $_JINGLING = 86;
  /** Collection of spirits */
  static readonly $_JINGLING_BOOK = 87;
  /** Battle pass */
  static readonly $_BRAVE = 88;
  /** War college */
  static readonly $_WarCollege = 89;
  /** Treasure bosses that come again regularly */
  static readonly $_BABYBOSS = 91;
  /** Greeting that the client sends to the world chat at a level-up */
  static readonly $_CHAT_AUTO_TALK = 92;
  /** Portraits */
  static readonly PORTRAIT = 93;
  /** Camp dungeons */
  static readonly $_CAMP_DUN = 101;
  /** Endless trial */
  static readonly $_WUJIN_SHILIAN = 102;
  /** Camp stamps */
  static readonly $_CAMP_STAMP = 103;
  /** Stronghold contest */
  static readonly $_GPOINT = 104;
  /** Suggestions to recharge */
  static readonly $_FFTS = 106;
  /** Astrolabe */
  static readonly $_STAR_PLATE = 108;
  /** Weekly tasks */
  static readonly $_WEEKLY_TASK = 109;
  /** Weekly cards */
  static readonly WEEK_CARD = 111;
  /** Treasure bosses for new roles */
  static readonly $_BABYBOSS_CREATE = 113;
  /** Mascot */
  static readonly $_ACT_PUSH = 115;
  /** Pets */
  static readonly $_PET_DRESS = 117;
  /** Auction */
  static readonly $_PAIMAI = 120;
  /** Awakening of positions */
  static readonly $_HERO_JUEXING = 121;
  /** Growth beyond ten stars */
  static readonly $_HERO_SANTA = 122;
  /** Invitation of friends */
  static readonly $_SHARE_MINIGAME = 123;
  /** Seal map */
  static readonly $_FYYW = 124;
  /** Guild technologies */
  static readonly $_GSCIENCE = 125;
  /** Dream boss */
  static readonly $_SXMJ = 126;
  /** Team contest */
  static readonly $_TOP_TEAM = 127;
  /** Window that presents the best players */
  static readonly $_XUANYAO = 128;
  /** Spirit equipment */
  static readonly $_SPIRIT_EQUIP = 131;
  /** Bonus windows (times when a mode costs less or gives more) */
  static readonly $_SJJL = 132;
  /** Guild mining */
  static readonly $_GMING = 133;
  /** Guild escort */
  static readonly $_GTRADE = 134;

  declare $_serverCond: ConditionVO;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_serverCond = new ConditionVO(`${ConditionVO.$_OPEN_SEVER_DAY},${this.$_serverDay}`);
  }

  /**
   * Whether the feature is open. For this, the day in `$_serverDay` must have come, and one of `$_conds` must be met.
   * If only a VIP condition is met, the extra conditions in `$_vipCondLv` must be met as well.
   */
  f_isOpen(flag: MessageFlag = false): boolean {
    if (!this.$_serverCond.f_isSatisfy(undefined, flag)) return false;
    if (!this.$_conds.length) return true;
    if (this.$_conds.some((c) => !isVip(c) && c.f_isSatisfy())) return true;
    if (this.$_conds.some((c) => isVip(c) && c.f_isSatisfy()) && this.$_vipCondLv.every((c) => c.f_isSatisfy())) {
      return true;
    }
    if (flag) this.showReason(flag);
    return false;
  }
  /**
   * Tells the player why the feature is locked. If he does not meet the first condition in `$_conds`, he is told so.
   * Otherwise, he is told which conditions in `$_vipCondLv` he does not meet.
   */
  private showReason(flag: MessageFlag): void {
    const [first] = this.$_conds;
    if (first.f_isSatisfy(undefined, flag)) for (const c of this.$_vipCondLv) c.f_isSatisfy(undefined, flag);
  }

  /** Whether the feature with this rule is open. Returns false if the rule does not exist. */
  static f_isOpenOne(id: number, flag: MessageFlag = false): boolean {
    return GameManager.cvo.f_getOpen().f_getCVO(id)?.f_isOpen(flag) ?? false;
  }

  /** Describes the condition that the player must meet first. */
  f_getOpenDesc(flag: MessageFlag): string {
    if (!this.$_serverCond.f_isSatisfy()) return this.$_serverCond.f_getDesc(flag);
    return (this.$_conds[0] ?? this.$_vipCondLv[0])?.f_getDesc(flag) ?? '';
  }
  /** Returns the value of the first condition of this type, or 0. */
  f_getOpenLimit(type: string): number {
    return this.$_conds.find((c) => c.$_type === type)?.$_value ?? 0;
  }
}

function isVip(c: ConditionVO): boolean {
  return c.$_type === ConditionVO.$_VIP;
}

export class OpenDicCVO extends row({ $_data: byKey(OpenCVO, (r) => r.id) }) {
  f_getCVO(id: number): OpenCVO | undefined {
    return this.$_data.f_get(id);
  }
  f_getAllCvo(): KeysObject<number, OpenCVO> {
    return this.$_data;
  }
}
