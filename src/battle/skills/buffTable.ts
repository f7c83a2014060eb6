import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { findRow } from './tables';

/** Types of buffs. `buffs/` has the classes of those that do more than add attributes. */
export const BuffType = {
  $_ATTR_CHANGE: 1001,
  $_ATTR_CHANGE_INTERVAL: 1002,
  /** Stuns the holder. */
  $_VERTIGO: 2001,
  $_VERTIGO01: 200101,
  /** Prevents anger and combination skills. */
  $_SILENT: 2002,
  $_REBOUND: 2003,
  $_INVINCIBLE: 2004,
  $_INVINCIBLE01: 200401,
  /** Removes harmful buffs and prevents new ones. */
  $_PURIFY: 2005,
  $_SECKILL: 2006,
  $_ABSORB: 2007,
  $_ABSORB01: 200701,
  /** The holder fights for the other side. */
  $_ENCHANTMENT: 2008,
  $_ENCHANTMENT01: 200801,
  $_sputtering: 2009,
  $_BloodSucking: 2010,
  $_SkillReplace: 2011,
  $_SkillTriggerRate: 2012,
  $_SpeedChangeBuff: 2013,
  $_BanNormalAttackBuff: 2014,
  $_BuffAddBuff: 2015,
  $_JixianBloodSucking: 2016,
  $_HurtMaxLimit: 2017,
  $_SkillBigLimit: 2018,
  $_TimeOutKill: 2019,
  /** Revives a dead friend of the holder. */
  $_REVIVE: 2020,
  /** Enemies attack the holder first. It may also change attributes. */
  $_TAUNT: 2021,
  /** Adds another buff to enemies of the holder. */
  $_CURSE: 2022,
  // Additional damage of one kind of skills, per 10,000
  $_NORMAL_SKILL_ADD: 3001,
  $_SPECIAL_SKILL_ADD: 3002,
  $_COMBINATION_SKILL_ADD: 3003,
} as const;

/** Change of an attribute: a ratio of another attribute (`rate`, per 10,000) plus a fixed amount. */
export interface AttrChange {
  id: number;
  rate: number;
  fixed: number;
}

export class BuffCVO extends row({
  id: i32,
  $_name: text,
  des: text,
  $_icon: text,
  lev: i8,
  /** Maximum number of stacks on one unit. */
  $_superposition: i8,
  /** A unit can hold only one buff of the same group; 0 for no group. */
  $_mutexType: i8,
  /** Duration in milliseconds of battle time; -1 for endless. */
  $_lastTime: i32,
  $_isEliminate: i8,
  $_isReduceCd: i8,
  $_paramType: i8,
  /** Type and parameters: 1001_atk,100 */
  $_script: text,
  /** Unit and attribute from which the effect is computed: 2|atk. The unit is 1 for the holder, 2 for the source. */
  $_script2: text,
  $_effectId: text,
  $_effectPos: i8,
  $_effectOffsetX: i32,
  $_effectOffsetY: i32,
  /** Attacks that a stun interrupts: 1 all, 2 only great skills. */
  $_breakOff: i8,
  $_canAttackType: i8,
  /** Milliseconds between two actions; 0 to act immediately. */
  $_doEffectSpace: i16,
  /** Number of actions; 0 for no limit. */
  $_doEffectTotal: i8,
  $_doEffectResource: text,
  $_doEffectPos: i8,
  $_doEffectOffsetX: i32,
  $_doEffectOffsetY: i32,
  $_itemBase: i32,
  /** True for a helpful buff, false for a harmful one. */
  $_gain: bool,
  $_canAddToJl: bool,
}) {
  $_scriptId = 0;
  $_scriptValue = '';
  $_scriptId2 = 0;
  $_scriptValue2 = '';
  private attrs?: AttrVO;
  private changes?: AttrChange[];

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    // Only the first two parts count. Underscores inside names of attributes do not separate parts.
    const [type, value = ''] = this.$_script.split(/_(?![a-z])|(?<![a-z])_/);
    const [whose, attribute = ''] = this.$_script2.split('|');
    this.$_scriptId = Number(type) || 0;
    this.$_scriptValue = value;
    this.$_scriptId2 = Number(whose) || 0;
    this.$_scriptValue2 = attribute;
  }

  /** The parameters as attributes. */
  get f_attrs(): AttrVO {
    this.attrs ??= CVOUtil.f_toAttrVO(this.$_scriptValue);
    return this.attrs;
  }
  /** The parameters as changes: hp,1000+50 */
  get f_changes(): readonly AttrChange[] {
    this.changes ??= this.$_scriptValue.split('|').flatMap((entry) => {
      const [key, amount = ''] = entry.split(',');
      const [rate, fixed] = amount.split('+').map((n) => Number(n) || 0);
      const id = GameManager.cvo.f_getAttr().f_getNumberKey(key);
      return id === undefined ? [] : { id, rate, fixed: fixed ?? 0 };
    });
    return this.changes;
  }
}

export class BuffDicCVO extends row({ $_cvos: byKey(BuffCVO, (r) => r.id) }) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const buff of this.$_cvos.f_values) {
      const isIdle = !buff.$_doEffectSpace && !buff.$_doEffectTotal;
      if (buff.$_scriptId === BuffType.$_ATTR_CHANGE_INTERVAL && isIdle)
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, `Buff不成效，id:${buff.id}`);
    }
  }
  f_getCVO(id: number): BuffCVO | undefined {
    return findRow(this.$_cvos, id, '找不到buffID为');
  }
}
