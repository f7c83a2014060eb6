import { attrs, byKey, column, ints, ints2 } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';
import type { KeysObject } from '../../framework/util/KeysObject';

/** Kinds of skills. A combination skill replaces a hero's anger skill while a suitable partner fights on his side. */
export const SkillSubType = { NORMAL: 1, ANGER: 2, COMBINATION: 3, PASSIVE: 4 } as const;

export function findRow<T>(rows: KeysObject<number, T>, id: number, message: string): T | undefined {
  const row = rows.f_get(id);
  if (!row) Manager_T.$_log.f_trace(LogType_T.$_ERROR, message + id);
  return row;
}

// Columns that are texts and are parsed when the table is loaded

const toInteger = (t: string | undefined) => Number.parseInt(t ?? '', 10) || 0;

/** A hit can be divided into several smaller ones: their number, and the milliseconds between them. Example: 3_150 */
const repeatedHits = column(
  (t) => {
    const [count, space] = t.split('_');
    return { count: toInteger(count), space: toInteger(space), toString: () => t };
  },
  (t) => (/^(\d+_\d+)?$/.test(t) ? undefined : `"${t}" must have the form "count_milliseconds", such as "3_150"`),
);

/** Name of a sound, and its delay in milliseconds. Example: hit_1,200 */
const sound = column(
  (t) => {
    const [name, delay] = t.split(',');
    return { name, delay: toInteger(delay), toString: () => t };
  },
  (t) =>
    /^([\w-]+(,\d+)?)?$/.test(t) ? undefined : `"${t}" must have the form "sound,milliseconds", such as "hit_1,200"`,
);

/** Locations of cards (`Hero_location_type`). An empty text stands for all of them. Example: 1,3 */
const locations = column((t) => {
  const set = t ? new Set(t.split(',')) : null;
  return { has: (location: number) => !set || set.has(String(location)), isAny: !set, toString: () => t };
});

/** Ids of skills. The braces have no meaning. Example: {101}|{102} */
const skillIds = column((t) => (t ? ArrayUtil_T.f_parseStringToArray(t, '|') : []));

/**
 * Values for a condition that compares a left quantity with a right one, such as the HP of two units. It is enough if
 * the condition is met for one of the values.
 */
export interface Threshold {
  /**
   * If true, the difference of the two quantities is compared with each value. If false, each value is a ratio per
   * 10,000, and the left quantity is compared with this ratio of the right one.
   */
  isDifference: boolean;
  values: readonly number[];
}
/**
 * A `Threshold`. With "1:100|200", the difference is compared with 100 and with 200. With "2:5000", the left quantity
 * is compared with 50 % of the right one.
 */
const threshold = column(
  (t): Threshold & { toString(): string } => {
    const [mode, values = ''] = t.split(':');
    const numbers = values.split('|').map((v) => (v.trim() ? Number(v) : Number.NaN));
    return { isDifference: Number(mode) === 1, values: numbers, toString: () => t };
  },
  (t) =>
    /^(\d+:-?\d+(\|-?\d+)*)?$/.test(t)
      ? undefined
      : `"${t}" must have the form "mode:number|number", such as "1:100|200"`,
);

// Skills

/** Row of a normal attack, an anger skill or a combination skill. `$_flyToPos` and `$_paramType` are not used. */
export class SkillCVO extends row({
  id: i32,
  f_skillName: text,
  $_skillIcon: i32,
  /** 1 physical, 2 magic. */
  $_ackType: i8,
  f_desc: text,
  /** Value of `SkillSubType`. The caster's figure plays the action "atk1", "atk2" or "atk3" accordingly. */
  f_skillSubType: i8,
  /** Anger that the caster gains by using the skill. */
  $_angerAdd: i32,
  /** Animation of the projectile. If it is empty, the skill hits immediately. */
  $_flyEffectResources: text,
  /** Path of the projectile. It begins with "1" for a straight line; any other text stands for an arc. */
  $_flyEffectBallistic: text,
  /** Speed in pixels per second. */
  $_flySpeed: i16,
  $_flyToPos: i8,
  /** True if the projectile also hits other targets of the skill on its way. */
  $_flyHitOther: bool,
  /** True if the projectile disappears when it reaches its main target. */
  $_flyHitDisappear: bool,
  // Start of the projectile, in pixels from the caster's feet
  $_flyOffestX: i32,
  $_flyOffestY: i32,
  $_hitEffectResources: text,
  /** Height of the hit effect on the figure: 1 feet, 2 body, 3 head. */
  $_hitEffectPos: i8,
  /** 1 to draw the hit effect in front of the figures, otherwise behind them. */
  $_hitEffectLayer: i8,
  /** Maximum distance in pixels from which the caster uses the skill. */
  $_ackDis: i32,
  /** If `$_hurtNum` is 1, the projectile also hits units within this distance of its target, in pixels. */
  $_ackScope: i16,
  /** 1 if the projectile also hits the units around its target. */
  $_hurtNum: i8,
  $_paramType: i8,
  /** Damage or healing per 10,000 of the caster's attack. */
  $_hurtSet: i32,
  $_multHurt: repeatedHits,
  /** 1 if a hit knocks the target back, 2 if it knocks it up, otherwise 0. */
  $_specialEffect: i8,
  /** Buffs that the skill may add: ids of `SkillTriggerCVO`. */
  $_relationBuff: ints,
  /** True if the ground shakes when the skill hits. */
  $_shake: bool,
  $_skillSound: sound,
  $_flySound: sound,
  $_hitSound: sound,
  /** Additional attributes of the caster while the damage of this skill is computed. */
  $_attackAttrAdds: attrs,
  /** Additional attributes of the target while the damage of this skill is computed. */
  $_attackedAttrAdds: attrs,
  /** Side of the targets: a value of `BattleSkillChoice2`. */
  $_targetChoice2: i8,
  /** Order in which targets are selected: a value of `TargetOrder`. */
  $_targetRange2: i8,
  /** Number of targets; 0 for a random number of targets. */
  $_targetNums: i8,
  /** 3 if one projectile flies to the middle of all targets, otherwise one flies to each target. */
  $_hitEffectType2: i8,
  /** Attributes that the skill may add to its hits: ids of `SkillExtendAddCVO`. */
  $_relationExtends: ints,
  /** Id of `SummonCVO`; 0 if the skill summons no units. */
  $_summonId: i32,
}) {
  get $_multHurtNum(): number {
    return this.$_multHurt.count;
  }
  get $_multHurtDelayTime(): number {
    return this.$_multHurt.space;
  }
  get $_skillMusic(): string {
    return this.$_skillSound.name;
  }
  get $_skillMusicDelay(): number {
    return this.$_skillSound.delay;
  }
  get $_flyMusic(): string {
    return this.$_flySound.name;
  }
  get $_flyMusicDelay(): number {
    return this.$_flySound.delay;
  }
  get $_hitMusic(): string {
    return this.$_hitSound.name;
  }
  get $_hitMusicDelay(): number {
    return this.$_hitSound.delay;
  }

  get f_isSummonSkill(): boolean {
    return this.$_summonId > 0;
  }
  get f_isCombineSkill(): boolean {
    return this.f_skillSubType === SkillSubType.COMBINATION;
  }
}

export class SkillDicCVO extends row({ $_cvos: byKey(SkillCVO, (r) => r.id) }) {
  f_getCVO(id: number): SkillCVO | undefined {
    return findRow(this.$_cvos, id, '找不到技能id:');
  }
}

// Buffs and attributes that skills add

/** Condition that compares a left and a right quantity. `equation.ts` tests it. */
const equation = {
  /** Unit whose quantity is on the left: 0 for no comparison, 1 for the caster, otherwise the target. */
  $_equationL: i8,
  /** Quantity on the left, such as HP: a value of `SkillTiggerType1`. */
  $_equationL1: i8,
  /** Greater, less or equal: a value of `SkillTiggerType2`. */
  $_equation: i8,
  /**
   * Unit whose quantity is on the right: 0 for no unit, 1 for the caster, otherwise the target. Without a unit, the
   * right quantity is 0.
   */
  $_equationR: i8,
  /** Quantity on the right: a value of `SkillTiggerType1`. */
  $_equationR1: i8,
  $_equationValue: threshold,
};

/** A trigger: a buff that a skill may add, with its chance, its condition and the units that get it. */
export class SkillTriggerCVO extends row({
  id: i32,
  /** 1 to add the buff before the skill's hits, 0 to add it after the hits or after a summon. */
  $_timing: i8,
  /** Chance in percent. */
  $_ratio: i8,
  /** 0: no condition. 1: the skill must not have missed the target, and the equation must be true. */
  $_condition: i8,
  ...equation,
  /** Units that can get the buff: 1 the caster, 2 each target, 3 the caster's side, 4 the side of the first target. */
  $_targetSelectType1: i8,
  /**
   * Only for a whole side: locations of the cards that can get the buff. This column is only used if
   * `$_targetSelectType3` is 0, 1 or 4.
   */
  $_targetSelectType2: locations,
  /** Only for a whole side: number of the rule in `SkillTriggerUtil` that selects some of these units, 0 to 8. */
  $_targetSelectType3: i8,
  /** Number of units that a random selection or the rule "most HP" selects; 0 for all. */
  $_targetNums: i8,
  /** Id of the buff. */
  $_behavior: i32,
}) {}

export class SkillTriggerDicCVO extends row({ $_cvos: byKey(SkillTriggerCVO, (r) => r.id) }) {
  f_getCVO(id: number): SkillTriggerCVO | undefined {
    return findRow(this.$_cvos, id, '技能触发器找不到id:');
  }
}

/** An extension: attributes that a skill adds to its hits by chance if the equation is true. */
export class SkillExtendAddCVO extends row({
  id: i32,
  /** Chance in percent. */
  $_ratio: i8,
  ...equation,
  /** Additional attributes of the caster. */
  $_attackAttrAdds: attrs,
  /** Additional attributes of the target. */
  $_attackedAttrAdds: attrs,
}) {}

export class SkillExtendAddDicCVO extends row({ $_cvos: byKey(SkillExtendAddCVO, (r) => r.id) }) {
  f_getCVO(id: number): SkillExtendAddCVO | undefined {
    return findRow(this.$_cvos, id, '技能额外条件伤害找不到id:');
  }
}

// Passive skills

const ANGER_SKILL = '{anger_skill}';

/** Row of a passive skill. `$_increase` and `$_specialLev` are not used. */
export class PassiveSkillCVO extends row({
  id: i32,
  $_name: text,
  /** Description. "{anger_skill}" is replaced by the names of the skills in `$_skillId`. */
  $_des0: text,
  /** Hero screens mark the passive skill with a tag, unless this is 0. */
  $_tfType: i8,
  /** True if the passive skill only adds attributes and has no effect on hits. */
  $_isAttr: bool,
  /** Skills of the owner that trigger the passive skill, if the condition is `$_SKILL_TRIGGER`. */
  $_skillId: skillIds,
  /** Additional damage of the skill that triggers the passive skill, per 10,000. */
  $_percent: i16,
  $_increase: attrs,
  /** Chance in percent; 0 for always. */
  $_rate: i8,
  /** Event that triggers the passive skill: a constant of `PassiveSkillDicCvo`. */
  $_condition: i8,
  /** Parameter of the condition, described at the constants of `PassiveSkillDicCvo`. */
  $_condParam: i32,
  /** Cool-down in seconds of battle time. */
  cd: i16,
  /** Buffs that the passive skill adds, as pairs of a target (`BuffTarget` in `SkillEffects.ts`) and the buff's id. */
  $_buffData: ints2,
  /** Attributes that the passive skill adds to its owner. */
  $_attrVO: attrs,
  /** Other heroes of the line-up who gain the same attributes: 0 none, 1 all, 2 those of the owner's camp. */
  $_attrRange: i8,
  $_skillIcon: text,
  /** Effect that a special passive skill shows while it is active. */
  $_psEffectResource: text,
  /** Colour of the name. */
  $_color: text,
  /** Frame of the icon: 2 to 7; any other number stands for the usual frame. */
  $_iconBack: i8,
  /**
   * Type of a special passive skill, which has its own class in `passives/`: a value of `PassSkillType`. 0 for all
   * other passive skills.
   */
  $_special: i8,
  $_specialLev: i8,
  /** Parameters of the special passive skill. The comment on each class describes them. */
  $_specialParam: text,
}) {
  private description?: string;

  get f_skillName(): string {
    return this.$_name;
  }
  get f_skillSubType(): number {
    return SkillSubType.PASSIVE;
  }
  get f_isBattlePassive(): boolean {
    return this.$_skillId.length > 0 || this.$_buffData.length > 0;
  }

  get des(): string {
    this.description ??= this.describe();
    return this.description;
  }
  get f_desc(): string {
    return this.des;
  }
  f_getDesc(_?: unknown): string {
    return this.des;
  }
  private describe(): string {
    const skills = this.$_skillId.slice(0, 2).map((id) => GameManager.cvo.f_getSkill().f_getCVO(id)?.f_skillName);
    if (!skills.length || skills.includes(undefined)) return this.$_des0;
    return this.$_des0.replace(ANGER_SKILL, () => skills.join('】【'));
  }
}

export class PassiveSkillDicCvo extends row({ $_cvos: byKey(PassiveSkillCVO, (r) => r.id) }) {
  // Events that trigger a passive skill
  /** The owner attacks. */
  static readonly $_ATTACK_TRIGGER = 1;
  /** The owner is attacked. */
  static readonly $_ATTACKED_TRIGGER = 2;
  /** The owner uses one of the skills in `$_skillId`. */
  static readonly $_SKILL_TRIGGER = 3;
  /** The owner dodges an attack. */
  static readonly $_DODGE_TRIGGER = 4;
  /** The owner has attacked `$_condParam` times. */
  static readonly $_COUNT_TRIGGER = 5;
  /** The owner is attacked and will have at most `$_condParam` percent of its HP left. */
  static readonly $_HPLESS_TRIGGER = 6;
  /** For skills with a class in `passives`. The class decides when the skill acts. */
  static readonly $_COUNT_TRIGGER2 = 7;

  override f_parse(b: Parameters<SkillDicCVO['f_parse']>[0]): void {
    super.f_parse(b);
    for (const skill of this.$_cvos.f_values) {
      const fault = skill.$_isAttr
        ? !skill.$_attrVO.f_keys.length && '，isAttr字段为1，attr字段又空'
        : !skill.$_condition && '，isAttr字段为0，condition字段又0';
      if (fault) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `被动技能不成效，id:${skill.id}${fault}`);
    }
  }
  f_getCvo(id: number): PassiveSkillCVO | undefined {
    return findRow(this.$_cvos, id, '找不到被动技能id:');
  }
}

// Summons

export interface SummonBuffGroup {
  /** Number of units that get the buffs, selected at random; 0 for all units of the summon. */
  targetType: number;
  buffList: readonly number[];
}

/**
 * Buffs that summoned units get. They depend on how often the summoner has already summoned: in "1_0-501,502+2-503",
 * all units of its first summon get the buffs 501 and 502, and two of them also get 503.
 */
export class SummonBuffInfo {
  /** Index 1 has the buffs for the summoner's first summon, index 2 those for its second, and so on. */
  $_buffList: (readonly SummonBuffGroup[] | undefined)[] = [];

  f_parse(text: string): void {
    this.$_buffList = [];
    for (const entry of text.split('|')) {
      const [count, list = ''] = entry.split('_');
      if (!/^\d+$/.test(count)) continue;
      const groups = list.split('+').map((group) => group.split('-'));
      // An entry with a group that is not valid adds no buffs.
      this.$_buffList[Number(count)] = groups.every(([, buffs]) => buffs)
        ? groups.map(([type, buffs]) => ({ targetType: toInteger(type), buffList: buffs.split(',').map(toInteger) }))
        : [];
    }
  }
  /**
   * Returns the buffs for the units of a summon. `count` is 1 for the summoner's first summon. If the list ends before
   * this summon, returns the last entry.
   */
  f_getBuffs(count: number): readonly SummonBuffGroup[] | undefined {
    return this.$_buffList[Math.min(count, this.$_buffList.length - 1)];
  }
}

const summonBuffs = column(
  (t) => {
    if (!t) return null;
    const info = new SummonBuffInfo();
    info.f_parse(t);
    return Object.assign(info, { toString: () => t });
  },
  (t) =>
    /^(\d+_\d+-[\d,]+(\+\d+-[\d,]+)*(\||$))*$/.test(t)
      ? undefined
      : `"${t}" must contain the number of the summon, the number of units and their buffs, such as "1_0-501,502"`,
);

export class SummonCVO extends row({
  id: i32,
  /** Cards of the summoned units. */
  $_monsters: ints,
  $_effectId: text,
  /** Height of the effect on the summoned figures: 1 feet, 2 body, 3 head. */
  $_effectPos: i8,
  /** 1 if a unit can only summon again when all units of its last summon are dead. */
  $_condi: i8,
  $_buffInfo: summonBuffs,
}) {
  f_getBuffs(count: number): readonly SummonBuffGroup[] | undefined {
    return this.$_buffInfo?.f_getBuffs(count);
  }
}

export class SummonDicCVO extends row({ $_cvos: byKey(SummonCVO, (r) => r.id) }) {
  f_getCVO(id: number): SummonCVO | undefined {
    return findRow(this.$_cvos, id, '召唤物配置找不到, id: ');
  }
}
