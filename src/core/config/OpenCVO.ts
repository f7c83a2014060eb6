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
  /** Day since the server's opening from which the feature can be open. */
  $_serverDay: i8,
  /** Above 0 if the feature is listed in the preview of coming features. */
  $_showLv: i8,
  $_desc: text,
  /** If several features open at the next level, the home screen announces the one with value 1. */
  $_showId: i8,
  $_showPos: text,
  $_icon: text,
  $_title: text,
  $_condSource: text,
  $_sysName: text,
  $_sysDesc: text,
  $_sysIcon: text,
  /** Description that is shown until the feature opens. */
  $_unlockDesc: text,
  $_openSource: text,
  $_openTitle: text,
}) {
  static readonly $_GUILD = 2;
  static readonly $_ARENA = 3;
  static readonly $_GWARD_VIEW = 5;
  static readonly $_VIVO = 6;
  static readonly $_MOLONG = 8;
  static readonly $_MXWF = 9;
  static readonly $_GUILD_BOSS = 12;
  static readonly $_DILAO = 14;
  static readonly $_SHENGDIAN = 15;
  static readonly $_TOWER_VIEW = 19;
  static readonly $_CHAT = 20;
  static readonly $_ZHAOMU_VIEW = 21;
  static readonly $_HERO = 22;
  static readonly $_HERO_LEV = 23;
  static readonly $_HERO_TUPO = 24;
  static readonly $_HERO_ZHUZHAN = 25;
  static readonly $_HERO_JIBAN = 26;
  static readonly $_EQM_QH_EQM = 27;
  static readonly $_EQM_JL_EQM = 28;
  static readonly $_HUISHOU_FJ = 29;
  static readonly $_HUISHOU_CS = 30;
  static readonly $_HECHENG = 32;
  static readonly $_SHENWEN_QIANGHUA = 33;
  static readonly $_SHENWEN_JINJIE = 34;
  static readonly $_SHENWEN_XILIAN = 35;
  static readonly $_REWARD_TASK = 39;
  static readonly $_DAILY_DUN = 40;
  static readonly $_MAOXIAN_WEIJIE = 41;
  static readonly $_BATTLE_SPEED_2 = 62;
  static readonly $_BATTLE_SPEED_3 = 63;
  static readonly $_CHAT_SHOUT = 65;
  static readonly $_DRESS = 66;
  static readonly $_ALL_COMPOSE = 67;
  static readonly $_BATTLE_SKIP = 68;
  static readonly $_EQM_QH_BW = 70;
  static readonly $_EQM_JL_BW = 71;
  static readonly $_HERO_COMPOSE = 73;
  static readonly $_HERO_EXCHANGE = 74;
  static readonly $_HERO_FENJIE = 75;
  static readonly $_WISH_POOL = 76;
  static readonly $_CHENGHAO = 77;
  static readonly $_HERO_SOUL = 78;
  static readonly $_SHARE = 79;
  static readonly $_CROSS_PVP = 80;
  static readonly $_GUILD_BATTLE = 84;
  static readonly $_GUILD_HELP = 85;
  static readonly $_JINGLING = 86;
  static readonly $_JINGLING_BOOK = 87;
  static readonly $_BRAVE = 88;
  static readonly $_WarCollege = 89;
  static readonly $_BABYBOSS = 91;
  static readonly $_CHAT_AUTO_TALK = 92;
  static readonly $_CAMP_DUN = 101;
  static readonly $_WUJIN_SHILIAN = 102;
  static readonly $_CAMP_STAMP = 103;
  static readonly $_GPOINT = 104;
  static readonly $_FFTS = 106;
  static readonly $_STAR_PLATE = 108;
  static readonly $_WEEKLY_TASK = 109;
  static readonly $_BABYBOSS_CREATE = 113;
  static readonly $_ACT_PUSH = 115;
  static readonly $_PET_DRESS = 117;
  static readonly $_PAIMAI = 120;
  static readonly $_HERO_JUEXING = 121;
  static readonly $_HERO_SANTA = 122;
  static readonly $_SHARE_MINIGAME = 123;
  static readonly $_FYYW = 124;
  static readonly $_GSCIENCE = 125;
  static readonly $_SXMJ = 126;
  static readonly $_TOP_TEAM = 127;
  static readonly $_XUANYAO = 128;
  static readonly $_SPIRIT_EQUIP = 131;
  static readonly $_SJJL = 132;
  static readonly $_GMING = 133;
  static readonly $_GTRADE = 134;

  declare $_serverCond: ConditionVO;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_serverCond = new ConditionVO(`${ConditionVO.$_OPEN_SEVER_DAY},${this.$_serverDay}`);
  }

  /**
   * Whether the feature is open. It needs its server day and one of its conditions. If that is a VIP level, the extra
   * conditions must be met, too.
   */
  f_isOpen(flag: MessageFlag = false): boolean {
    if (!this.$_serverCond.f_isSatisfy(undefined, flag)) return false;
    if (!this.$_conds.length) return true;
    if (this.$_conds.some((c) => !isVip(c) && c.f_isSatisfy())) return true;
    if (this.$_conds.some((c) => isVip(c) && c.f_isSatisfy()) && this.$_vipCondLv.every((c) => c.f_isSatisfy())) {
      return true;
    }
    if (flag) this.tellWhy(flag);
    return false;
  }
  /**
   * Tells the player which condition is missing: the first one of `$_conds` or, if he already has the VIP level that it
   * requires, those of `$_vipCondLv`.
   */
  private tellWhy(flag: MessageFlag): void {
    const [first] = this.$_conds;
    if (first.f_isSatisfy(undefined, flag)) for (const c of this.$_vipCondLv) c.f_isSatisfy(undefined, flag);
  }

  static f_isOpenOne(id: number, flag: MessageFlag = false): boolean {
    return GameManager.cvo.f_getOpen().f_getCVO(id)?.f_isOpen(flag) ?? false;
  }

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
