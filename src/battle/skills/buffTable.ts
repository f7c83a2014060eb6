import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { found } from './tables';

/** What a buff does; the classes of those that do more than count attributes stand in `buffs/`. */
export const BuffType = {
  $_ATTR_CHANGE: 1001,
  $_ATTR_CHANGE_INTERVAL: 1002,
  /** A stun. */
  $_VERTIGO: 2001,
  $_VERTIGO01: 200101,
  /** No anger or combination skill. */
  $_SILENT: 2002,
  $_REBOUND: 2003,
  $_INVINCIBLE: 2004,
  $_INVINCIBLE01: 200401,
  /** Takes harmful buffs off, and keeps them off. */
  $_PURIFY: 2005,
  $_SECKILL: 2006,
  $_ABSORB: 2007,
  $_ABSORB01: 200701,
  /** The holder counts for the other side. */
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
  /** Brings a fallen friend of the holder back. */
  $_REVIVE: 2020,
  /** Enemies aim at the holder; it may also change attributes. */
  $_TAUNT: 2021,
  /** Hands another buff to enemies of the holder. */
  $_CURSE: 2022,
  // More damage with such skills, in 10000ths
  $_NORMAL_SKILL_ADD: 3001,
  $_SPECIAL_SKILL_ADD: 3002,
  $_COMBINATION_SKILL_ADD: 3003,
} as const;

/** A change of an attribute: so many 10000ths of another, and a fixed amount. */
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
  /** The most stacks on one unit. */
  $_superposition: i8,
  /** Of these a unit holds one; 0 for any number. */
  $_mutexType: i8,
  /** Milliseconds of battle time; -1 for ever. */
  $_lastTime: i32,
  $_isEliminate: i8,
  $_isReduceCd: i8,
  $_paramType: i8,
  /** Its type and what that needs to know: 1001_atk,100 */
  $_script: text,
  /** Whose attribute a class reads (1 the holder's, 2 the giver's), and which: 2|atk */
  $_script2: text,
  $_effectId: text,
  $_effectPos: i8,
  $_effectOffsetX: i32,
  $_effectOffsetY: i32,
  /** When a stun lands: 1 ends any attack, 2 only a great one. */
  $_breakOff: i8,
  $_canAttackType: i8,
  /** Milliseconds between two actions; 0 acts at once. */
  $_doEffectSpace: i16,
  /** How many actions; 0 for any number. */
  $_doEffectTotal: i8,
  $_doEffectResource: text,
  $_doEffectPos: i8,
  $_doEffectOffsetX: i32,
  $_doEffectOffsetY: i32,
  $_itemBase: i32,
  /** It does its holder good. */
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
    // A third part counts for nothing; but some attributes have a "_" in their names.
    const [type, value = ''] = this.$_script.split(/_(?![a-z])|(?<![a-z])_/);
    const [whose, attribute = ''] = this.$_script2.split('|');
    this.$_scriptId = Number(type) || 0;
    this.$_scriptValue = value;
    this.$_scriptId2 = Number(whose) || 0;
    this.$_scriptValue2 = attribute;
  }

  /** Its value as attributes. */
  get f_attrs(): AttrVO {
    this.attrs ??= CVOUtil.f_toAttrVO(this.$_scriptValue);
    return this.attrs;
  }
  /** Its value as changes: hp,1000+50 */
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
    return found(this.$_cvos, id, '找不到buffID为');
  }
}
