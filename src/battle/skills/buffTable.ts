import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { findRow } from './tables';

/** Types of buffs. The holder is the unit that has the buff. `Buffs.ts` lists the types that have their own class. */
export const BuffType = {
  /** Changes attributes as long as the buff lasts. */
  $_ATTR_CHANGE: 1001,
  /** Changes HP, anger or other attributes repeatedly. */
  $_ATTR_CHANGE_INTERVAL: 1002,
  /** Stuns the holder. */
  $_VERTIGO: 2001,
  /** Stuns the holder when all units that it has summoned are dead. */
  $_VERTIGO01: 200101,
  /** Prevents anger skills and combination skills. */
  $_SILENT: 2002,
  /** Reflects damage. */
  $_REBOUND: 2003,
  $_INVINCIBLE: 2004,
  /** Makes the holder invincible until all units that it has summoned are dead. */
  $_INVINCIBLE01: 200401,
  /** Removes harmful buffs and prevents new ones. */
  $_PURIFY: 2005,
  /** The holder may kill a target instantly. */
  $_SECKILL: 2006,
  /** Absorbs a certain amount of damage. */
  $_ABSORB: 2007,
  /** Reduces the damage of a certain number of hits. */
  $_ABSORB01: 200701,
  /** The holder fights for the other side. */
  $_ENCHANTMENT: 2008,
  /** The holder walks to the other side and back. */
  $_ENCHANTMENT01: 200801,
  /** The holder's hits also damage the units beside the target. */
  $_sputtering: 2009,
  /** The holder's hits heal it. */
  $_BloodSucking: 2010,
  /** May replace a skill of the holder by another one. */
  $_SkillReplace: 2011,
  /** Increases the chance that a skill of the holder adds a certain buff or attribute. */
  $_SkillTriggerRate: 2012,
  $_SpeedChangeBuff: 2013,
  /** Prevents normal attacks. */
  $_BanNormalAttackBuff: 2014,
  /** The holder does more damage to units that have a certain buff. */
  $_BuffAddBuff: 2015,
  /** The holder's hits heal it. The effect grows as its HP fall. */
  $_JixianBloodSucking: 2016,
  /** Limits the damage of each hit on the holder. */
  $_HurtMaxLimit: 2017,
  /** Has the same effect as `$_SILENT`. */
  $_SkillBigLimit: 2018,
  /** Kills the holder after some time. */
  $_TimeOutKill: 2019,
  // Additional damage of the holder's normal attacks, anger skills and combination skills, per 10,000
  $_NORMAL_SKILL_ADD: 3001,
  $_SPECIAL_SKILL_ADD: 3002,
  $_COMBINATION_SKILL_ADD: 3003,
} as const;

/**
 * Change of an attribute. The amount is `fixed`, plus `rate` / 10,000 of another attribute, which the buff names in
 * `$_script2`.
 */
export interface AttrChange {
  /** Attribute that changes: a value of `AttrType`. */
  id: number;
  rate: number;
  fixed: number;
}

/** Row of a buff. `$_isEliminate`, `$_isReduceCd`, `$_paramType`, `$_canAttackType` and `$_itemBase` are not used. */
export class BuffCVO extends row({
  id: i32,
  $_name: text,
  des: text,
  $_icon: text,
  lev: i8,
  /** Maximum number of stacks on one unit. */
  $_superposition: i8,
  /** Group of the buff; 0 for none. A unit can have only one buff of each group. */
  $_mutexType: i8,
  /** Duration in milliseconds of battle time; -1 for endless. */
  $_lastTime: i32,
  $_isEliminate: i8,
  $_isReduceCd: i8,
  $_paramType: i8,
  /** Type and parameters, such as 1001_atk,100 */
  $_script: text,
  /**
   * Unit and attribute from which the strength of the buff is computed, such as 2|atk. The unit is 1 for the holder, 2
   * for the unit that has added the buff.
   */
  $_script2: text,
  /** Effect that is shown on the holder while the buff lasts. */
  $_effectId: text,
  /** Height of the effect on the figure: 1 feet, 2 body, 3 head. */
  $_effectPos: i8,
  $_effectOffsetX: i32,
  $_effectOffsetY: i32,
  /** Attacks that a stun interrupts: 1 all, 2 only anger skills and combination skills. */
  $_breakOff: i8,
  $_canAttackType: i8,
  /** Milliseconds between two actions. If 0, the buff acts at most once, immediately. */
  $_doEffectSpace: i16,
  /**
   * Number of actions after which the buff ends; 0 for no limit. The limit does not apply to endless buffs. If both
   * this number and `$_doEffectSpace` are 0, the buff never acts.
   */
  $_doEffectTotal: i8,
  /** Effect that is shown on the holder each time the buff acts. */
  $_doEffectResource: text,
  $_doEffectPos: i8,
  $_doEffectOffsetX: i32,
  $_doEffectOffsetY: i32,
  $_itemBase: i32,
  /** True for a helpful buff, false for a harmful one. */
  $_gain: bool,
  /** True if spirits can get the buff, too. */
  $_canAddToJl: bool,
}) {
  /** Type of the buff, from `$_script`: a value of `BuffType`. */
  $_scriptId = 0;
  /** Parameters, from `$_script`. */
  $_scriptValue = '';
  /** Unit, from `$_script2`. */
  $_scriptId2 = 0;
  /** Attribute, from `$_script2`. */
  $_scriptValue2 = '';
  private attrs?: AttrVO;
  private changes?: AttrChange[];

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    // Text after a second underscore is ignored.
    const [type, value = ''] = this.$_script.split('_');
    const [unit, attribute = ''] = this.$_script2.split('|');
    this.$_scriptId = Number(type) || 0;
    this.$_scriptValue = value;
    this.$_scriptId2 = Number(unit) || 0;
    this.$_scriptValue2 = attribute;
  }

  /** Returns the parameters as attributes. */
  get f_attrs(): AttrVO {
    this.attrs ??= CVOUtil.f_toAttrVO(this.$_scriptValue);
    return this.attrs;
  }
  /** Returns the parameters as changes of attributes. Example: nowHp,1000+50 */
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
      const neverActs = !buff.$_doEffectSpace && !buff.$_doEffectTotal;
      if (buff.$_scriptId === BuffType.$_ATTR_CHANGE_INTERVAL && neverActs)
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, `Buff不成效，id:${buff.id}`);
    }
  }
  f_getCVO(id: number): BuffCVO | undefined {
    return findRow(this.$_cvos, id, '找不到buffID为');
  }
}
