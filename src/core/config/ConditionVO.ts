import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { serverClock } from '../net/serverTime';
import { models } from '../registry/models';
import type { RoleInfo } from '../role/RoleInfo';
import { FloatMsg } from '../ui/FloatMsg';
import { ConditionConst, type MessageFlag } from './ConditionConst';
import { column } from './columns';

/** Value in the condition of a feature that never opens, such as "lev,999". */
const NEVER = 999;

/**
 * One condition in a table row: a type and its numbers, such as "lev,30" or "open_day,3,5". In a list, the conditions
 * are separated by "|".
 */
export class ConditionVO {
  static readonly $_LEVEL = 'lev';
  static readonly $_LEV_MAX = 'lev_max';
  static readonly $_POWER = 'fc';
  static readonly $_ZHAOMU_SCORE = 'zhaomu_score';
  static readonly $_VIP = 'vip';
  static readonly $_CHECK_POINTS = 'checkpoints';
  static readonly $_NEW_HAND = 'new_hand';
  static readonly $_VIVO_PASS = 'vivo_pass';
  static readonly $_OPEN_SEVER_DAY = 'open_day';
  static readonly $_ADVENTURE_LEV = 'adventure_lev';
  static readonly $_MONKEY_XYB_SCORE = 'xyzp_score';
  static readonly $_ARENA_RANK = 'arena_rank';
  static readonly $_CHARGE = 'charge';
  static readonly $_CHARGE_GOLD = 'charge_gold';
  static readonly $_TOWER_CELL = 'tower_cell';
  static readonly $_USE_COUNT = 'use_count';
  static readonly $_GUILD_LEVEL = 'guild_level';
  static readonly $_TUPO_LEV = 'tupo';
  static readonly $_ACC_CHARGE = 'acc_charge';

  /** Undefined for an empty text. Such a condition is always met. */
  $_type?: string;
  $_value = 0;
  $_value2 = 0;

  constructor(text = '') {
    if (!text) return;
    const [type, first, second] = text.split(',');
    this.$_type = type;
    this.$_value = number(first);
    const hasSecond = conditionTypes.get(type)?.second;
    if (hasSecond === 'required' || (hasSecond && second)) this.$_value2 = number(second);
  }

  toString(): string {
    return [this.$_type, this.$_value, ...(this.$_value2 ? [this.$_value2] : [])].join();
  }

  f_isSatisfy(role: RoleInfo | null = models.$_role, flag: MessageFlag = false): boolean {
    if (!role) return false;
    if (this.$_type === undefined) return true;
    const type = conditionTypes.get(this.$_type);
    if (!type?.isMet) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `ConditionVO: 没有条件类型 ${this.$_type}`);
      return false;
    }
    const isMet = type.isMet(this, role);
    if (!isMet && flag) {
      FloatMsg.f_show(this.f_getDesc(this.$_type === ConditionVO.$_GUILD_LEVEL ? ConditionConst.$_GUILD_LEVEL : flag));
    }
    return isMet;
  }

  f_getDesc(flag: MessageFlag = true): string {
    const base = conditionTypes.get(this.$_type ?? '')?.textId;
    if (!base) return Manager_T.$_lang.f_getContent('conditionIV1');
    if (this.$_type !== ConditionVO.$_VIVO_PASS) return this.f_getLangDesc(base, flag, this.$_value);
    return this.f_getLangDesc(base, flag, GameManager.cvo.f_getVivo().f_getCVO(this.$_value)?.$_name ?? '');
  }

  /**
   * Describes the condition. `base` is the number of the general text. If `flag` is a number from `ConditionConst`, the
   * text with the number `base + flag` is used instead, if it exists.
   */
  f_getLangDesc(base: number, flag: MessageFlag, ...args: unknown[]): string {
    const lang = Manager_T.$_lang;
    if (args[0] === NEVER) return lang.f_getContent('conditionIV2');
    const special = typeof flag === 'number' ? lang.f_getContent2(`conditionIV${base + flag}`, ...args) : undefined;
    return special ?? lang.f_getContent(`conditionIV${base}`, ...args);
  }

  /** Parses a list of conditions. It is empty for an empty text and for "0". */
  static f_parse(text: string | null | undefined): ConditionVO[] {
    if (!text || text === '0') return [];
    return text
      .split('|')
      .filter(Boolean)
      .map((piece) => new ConditionVO(piece));
  }
  static f_parseOne(text: string | null | undefined): ConditionVO | undefined {
    return ConditionVO.f_parse(text)[0];
  }

  /** Whether all conditions are met. With `flag`, the player is told about the last condition that is not met. */
  static f_isAllSatisfy(
    list: readonly ConditionVO[] | null | undefined,
    role?: RoleInfo | null,
    flag: MessageFlag = false,
  ): boolean {
    return !list?.findLast((c) => !c.f_isSatisfy(role ?? undefined, flag));
  }
  /** Whether all conditions are met. If not, calls `callBack` with the last condition that is not met. */
  static f_isAllSatisfy2(
    list: readonly ConditionVO[] | null | undefined,
    callBack: (failed: ConditionVO) => void,
    thisObject?: unknown,
  ): boolean {
    const failed = list?.findLast((c) => !c.f_isSatisfy());
    if (failed) callBack.call(thisObject, failed);
    return !failed;
  }

  /** Returns the last condition of this type. */
  static f_getCondVoByType(list: readonly ConditionVO[] | null | undefined, type: string): ConditionVO | undefined {
    return list?.findLast((c) => c.$_type === type);
  }
}

interface ConditionType {
  /** Set if conditions of this type have a second number. */
  second?: 'optional' | 'required';
  /** Number of the text that describes the condition: 1000 for `conditionIV1000` in the language table. */
  textId?: number;
  /** Conditions without this function are never met. */
  isMet?(condition: ConditionVO, role: RoleInfo): boolean;
}

const ownRole = () => models.$_role;

const conditionTypes = new Map<string, ConditionType>([
  [
    ConditionVO.$_LEVEL,
    {
      second: 'optional',
      textId: 1000,
      // Ignore an upper limit that is below the lower one.
      isMet: ({ $_value, $_value2 }, { f_level }) =>
        f_level >= $_value && !($_value2 && $_value2 >= $_value && f_level > $_value2),
    },
  ],
  [ConditionVO.$_LEV_MAX, { textId: 2000, isMet: (c, role) => role.f_level <= c.$_value }],
  [ConditionVO.$_POWER, { textId: 3000, isMet: (c, role) => role.f_fight >= c.$_value }],
  [ConditionVO.$_ZHAOMU_SCORE, { textId: 4000, isMet: (c) => models.f_zhaomu.f_score >= c.$_value }],
  [ConditionVO.$_VIP, { textId: 5000, isMet: (c, role) => role.f_vipLevel >= c.$_value }],
  [ConditionVO.$_CHECK_POINTS, { textId: 6000, isMet: (c) => (ownRole()?.f_checkPoint ?? 0) >= c.$_value }],
  [ConditionVO.$_NEW_HAND, { textId: 7000, isMet: (c) => models.f_getGuide().f_isPass(c.$_value) }],
  [
    ConditionVO.$_VIVO_PASS,
    { textId: 8000, isMet: (c) => !!models.f_getVivo().$_passInfos.f_get(c.$_value)?.$_isPass },
  ],
  [
    ConditionVO.$_OPEN_SEVER_DAY,
    {
      second: 'optional',
      textId: 9000,
      isMet({ $_value, $_value2 }) {
        const day = serverClock().f_getServerOpenDay();
        return day >= $_value && ($_value2 === 0 || day <= $_value2);
      },
    },
  ],
  [ConditionVO.$_ADVENTURE_LEV, { textId: 10000, isMet: (c) => models.f_getMaoXian().$_level >= c.$_value }],
  [ConditionVO.$_MONKEY_XYB_SCORE, { textId: 11000, isMet: () => false }],
  [
    ConditionVO.$_ARENA_RANK,
    {
      isMet(c) {
        const rank = models.f_getArena().$_rank;
        return rank > 0 && rank <= c.$_value;
      },
    },
  ],
  // The condition is in real money, and `f_chargeAll` in diamonds: 10 for each unit of money.
  [ConditionVO.$_CHARGE, { isMet: (c) => (ownRole()?.f_chargeAll ?? 0) >= 10 * c.$_value }],
  [ConditionVO.$_CHARGE_GOLD, { isMet: (c, role) => role.f_chargeAll >= c.$_value }],
  [ConditionVO.$_TOWER_CELL, { isMet: (c) => models.f_getDungeon().f_towerId >= c.$_value }],
  [
    ConditionVO.$_USE_COUNT,
    { second: 'required', isMet: (c) => models.f_getItems().f_getUseCount(c.$_value) < c.$_value2 },
  ],
  [
    ConditionVO.$_GUILD_LEVEL,
    {
      textId: 1000,
      isMet(c) {
        const { id, lev } = models.f_getGuild();
        return !!id && !!lev && lev >= c.$_value;
      },
    },
  ],
  [ConditionVO.$_TUPO_LEV, {}],
  [ConditionVO.$_ACC_CHARGE, {}],
]);

/** Returns NaN for a missing number, so that the condition is never met. */
function number(text: string | undefined): number {
  return text?.trim() ? Number(text) : Number.NaN;
}

/** Column type for a list of conditions. */
export const conditions = column(ConditionVO.f_parse, (text) => {
  for (const piece of text.split('|')) {
    const { $_type, $_value, $_value2 } = new ConditionVO(piece);
    if (!$_type || piece === '0') continue;
    if (!conditionTypes.get($_type)?.isMet) return `holds the unknown condition "${piece}"`;
    if (Number.isNaN($_value + $_value2)) return `lacks a number in "${piece}"`;
  }
});
