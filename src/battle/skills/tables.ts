import { attrs, byKey, column, ints, ints2 } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { ArrayUtil_T } from '../../framework/util/ArrayUtil_T';
import type { KeysObject } from '../../framework/util/KeysObject';

export const SkillSubType = { NORMAL: 1, ANGER: 2, COMBINATION: 3, PASSIVE: 4 } as const;

export function findRow<T>(rows: KeysObject<number, T>, id: number, missing: string): T | undefined {
  const row = rows.f_get(id);
  if (!row) Manager_T.$_log.f_trace(LogType_T.$_ERROR, missing + id);
  return row;
}

// Columns that contain formatted texts

const toInteger = (t: string | undefined) => Number.parseInt(t ?? '', 10) || 0;

/** Number of repeated hits, and the milliseconds between them: 3_150 */
const repeatedHits = column(
  (t) => {
    const [count, space] = t.split('_');
    return { count: toInteger(count), space: toInteger(space), toString: () => t };
  },
  (t) => (/^(\d+_\d+)?$/.test(t) ? undefined : `"${t}" must have the form "count_milliseconds", such as "3_150"`),
);

/** Name of a sound, and its delay in milliseconds: hit_1,200 */
const sound = column(
  (t) => {
    const [name, delay] = t.split(',');
    return { name, delay: toInteger(delay), toString: () => t };
  },
  (t) =>
    /^([\w-]+(,\d+)?)?$/.test(t) ? undefined : `"${t}" must have the form "sound,milliseconds", such as "hit_1,200"`,
);

/** Positions of a line-up: 1,3. An empty text stands for all of them. */
const places = column((t) => {
  const set = t ? new Set(t.split(',')) : null;
  return { has: (place: number) => !set || set.has(String(place)), isAny: !set, toString: () => t };
});

/** Ids of skills in a passive skill: {101}|{102} */
const skillIds = column((t) => (t ? ArrayUtil_T.f_parseStringToArray(t, '|') : []));

export interface Threshold {
  /** True to subtract the right quantity from the left one. False to multiply the right one by the value. */
  isDifference: boolean;
  values: readonly number[];
}
/**
 * Values that two quantities are compared with: "1:100|200" is their difference, "2:5000" compares the left one with 50
 * % of the right one.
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

export class SkillCVO extends row({
  id: i32,
  f_skillName: text,
  $_skillIcon: i32,
  /** 1 physical, 2 magic. */
  $_ackType: i8,
  f_desc: text,
  /** Value of `SkillSubType`. The caster's action is "atk" with this number. */
  f_skillSubType: i8,
  /** Anger that the caster gains by using the skill. */
  $_angerAdd: i32,
  $_flyEffectResources: text,
  /** Begins with 1 for a straight line; otherwise an arc. */
  $_flyEffectBallistic: text,
  /** Speed in pixels per second. */
  $_flySpeed: i16,
  $_flyToPos: i8,
  /** True if the projectile also hits other targets of the skill on its way. */
  $_flyHitOther: bool,
  $_flyHitDisappear: bool,
  $_flyOffestX: i32,
  $_flyOffestY: i32,
  $_hitEffectResources: text,
  $_hitEffectPos: i8,
  /** 1 in front of the figures, otherwise behind them. */
  $_hitEffectLayer: i8,
  /** Range in pixels. */
  $_ackDis: i32,
  $_ackScope: i16,
  /** 1: the projectile also hits units around its target. */
  $_hurtNum: i8,
  $_paramType: i8,
  /** Damage per 10,000 of the attack. Buffs of the skill also get this value. */
  $_hurtSet: i32,
  $_multHurt: repeatedHits,
  /** Effect of a hit: 1 knocks the target back, 2 up. */
  $_specialEffect: i8,
  /** Ids of `SkillTriggerCVO`. */
  $_relationBuff: ints,
  $_shake: bool,
  $_skillSound: sound,
  $_flySound: sound,
  $_hitSound: sound,
  /** Additional attributes during its hits. */
  $_attackAttrAdds: attrs,
  $_attackedAttrAdds: attrs,
  /** Value of `BattleSkillChoice2`. */
  $_targetChoice2: i8,
  /** Order in which targets are selected, see `TargetOrder`. */
  $_targetRange2: i8,
  /** Number of targets; 0 for a random number of targets. */
  $_targetNums: i8,
  /** 3: one projectile flies to the middle of all targets. */
  $_hitEffectType2: i8,
  /** Ids of `SkillExtendAddCVO`. */
  $_relationExtends: ints,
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

/** Comparison of two quantities, see `equation.ts`. */
const equation = {
  /** Unit whose quantity is compared: 0 for no comparison, 1 for the caster, otherwise the target. */
  $_equationL: i8,
  $_equationL1: i8,
  $_equation: i8,
  $_equationR: i8,
  $_equationR1: i8,
  $_equationValue: threshold,
};

/** A buff that a skill may add. */
export class SkillTriggerCVO extends row({
  id: i32,
  /** 1 before the hits, 0 after them and after a summon. */
  $_timing: i8,
  /** Chance in percent. */
  $_ratio: i8,
  /** 0 none, 1 the equation. */
  $_condition: i8,
  ...equation,
  /** Possible units: 1 the caster, 2 each target, 3 the caster's side, 4 the target's side. */
  $_targetSelectType1: i8,
  $_targetSelectType2: places,
  /** Selection from these units, 0 to 8, see `SkillTriggerUtil`. */
  $_targetSelectType3: i8,
  $_targetNums: i8,
  /** Id of the buff. */
  $_behavior: i32,
}) {}

export class SkillTriggerDicCVO extends row({ $_cvos: byKey(SkillTriggerCVO, (r) => r.id) }) {
  f_getCVO(id: number): SkillTriggerCVO | undefined {
    return findRow(this.$_cvos, id, '技能触发器找不到id:');
  }
}

/** Attributes that a skill adds to its hits. */
export class SkillExtendAddCVO extends row({
  id: i32,
  /** Chance in percent. */
  $_ratio: i8,
  ...equation,
  $_attackAttrAdds: attrs,
  $_attackedAttrAdds: attrs,
}) {}

export class SkillExtendAddDicCVO extends row({ $_cvos: byKey(SkillExtendAddCVO, (r) => r.id) }) {
  f_getCVO(id: number): SkillExtendAddCVO | undefined {
    return findRow(this.$_cvos, id, '技能额外条件伤害找不到id:');
  }
}

// Passive skills

const ANGER_SKILL = '{anger_skill}';

export class PassiveSkillCVO extends row({
  id: i32,
  $_name: text,
  /** "{anger_skill}" is replaced by the names of the skills in `$_skillId`. */
  $_des0: text,
  /** Tag in the lists of phases; 0 for none. */
  $_tfType: i8,
  /** True if it only adds attributes. */
  $_isAttr: bool,
  $_skillId: skillIds,
  /** Additional damage of the skill that triggers it, per 10,000. */
  $_percent: i16,
  $_increase: attrs,
  /** Chance in percent; 0 for always. */
  $_rate: i8,
  /** Condition that triggers it: a constant of `PassiveSkillDicCvo`. */
  $_condition: i8,
  $_condParam: i32,
  /** Cool-down in seconds of battle time. */
  cd: i16,
  /** Pairs of target and buff. */
  $_buffData: ints2,
  $_attrVO: attrs,
  /** Other heroes who gain the attributes: 1 all battle heroes, 2 those of the same camp. */
  $_attrRange: i8,
  $_skillIcon: text,
  $_psEffectResource: text,
  $_color: text,
  $_iconBack: i8,
  /** Value of `PassSkillType`; 0 for none. */
  $_special: i8,
  $_specialLev: i8,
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
  static readonly $_ATTACK_TRIGGER = 1;
  static readonly $_ATTACKED_TRIGGER = 2;
  static readonly $_SKILL_TRIGGER = 3;
  static readonly $_DODGE_TRIGGER = 4;
  /** After a certain number of hits by the owner. */
  static readonly $_COUNT_TRIGGER = 5;
  /** The owner is hit and its HP fall to a certain percentage. */
  static readonly $_HPLESS_TRIGGER = 6;
  /** For special passive skills, which are not triggered by hits. */
  static readonly $_COUNT_TRIGGER2 = 7;

  override f_parse(b: Parameters<SkillDicCVO['f_parse']>[0]): void {
    super.f_parse(b);
    for (const skill of this.$_cvos.f_values) {
      const idle = skill.$_isAttr
        ? !skill.$_attrVO.f_keys.length && '，isAttr字段为1，attr字段又空'
        : !skill.$_condition && '，isAttr字段为0，condition字段又0';
      if (idle) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `被动技能不成效，id:${skill.id}${idle}`);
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
 * Buffs of summoned units by the number of the summon. In "1_0-501,502+2-503", all units of the first summon get 501
 * and 502, and two of them get 503.
 */
export class SummonBuffInfo {
  /** Indexed by the number of the summon. */
  $_buffList: (readonly SummonBuffGroup[] | undefined)[] = [];

  f_parse(text: string): void {
    this.$_buffList = [];
    for (const entry of text.split('|')) {
      const [count, groups] = entry.split('_');
      if (!groups || !/^\d+$/.test(count)) continue;
      this.$_buffList[Number(count)] = groups.split('+').flatMap((group) => {
        const [type, buffs] = group.split('-');
        return buffs ? { targetType: toInteger(type), buffList: buffs.split(',').map(toInteger) } : [];
      });
    }
  }
  /** Summons beyond the last entry use the last entry. Summons without an entry get no buffs. */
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
      : `"${t}" must have the form "summon_count-buff,buff", such as "1_0-501,502"`,
);

export class SummonCVO extends row({
  id: i32,
  $_monsters: ints,
  $_effectId: text,
  $_effectPos: i8,
  /** Condition: 1 if no unit of the last summon may be alive; otherwise none. */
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
