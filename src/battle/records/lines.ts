import { models } from '../../core/registry/models';

/**
 * Types of lines. A battle record is a list of lines, one for each event of the battle. A line consists of its type,
 * the battle time in milliseconds and the fields of this type, separated by "|". The numbers must not change, because
 * players with different versions of the client exchange records.
 */
export const BattleRecodeType = {
  $_INIT: 1,
  $_TEAM: 2,
  $_ACTION: 3,
  $_EFFECT: 4,
  $_BUFF: 5,
  $_BUFF_ACTION: 6,
  SCT: 7,
  $_MOVE: 8,
  $_SPEED: 9,
  $_BLOOD: 10,
  $_ATTACK: 11,
  $_CAMERA: 12,
  $_COMBINATION: 13,
  $_JINGLING_ATK: 14,
  $_BATTLE_RESULT: 15,
} as const;

/** Describes how a field is written as text and read from it. */
interface Field<T> {
  /** Value of the field in a new line. */
  readonly initial: T;
  write(value: T): string;
  /** Parses the field. `text` is undefined if the line has fewer fields. */
  read(text: string | undefined): T;
}
type FieldsOf<T> = { [K in keyof T]: Field<T[K]> };

const toNumber = (text: string | undefined) => (text === undefined ? Number.NaN : Number(text));
/** Any number, written without rounding. */
const exact: Field<number> = { initial: 0, write: String, read: toNumber };
/** A number that is rounded to an integer when it is written. */
const integer: Field<number> = { ...exact, write: (value) => String(Math.round(value) || 0) };
/** An integer. If it is missing, damaged or 0, the value is `other`. */
const integerOr = (other: number): Field<number> => ({ ...integer, read: (text) => toNumber(text) || other });
const flag: Field<boolean> = {
  initial: false,
  write: (value) => (value ? '1' : '0'),
  read: (text) => toNumber(text) === 1,
};
const textField: Field<string> = { initial: '', write: (value) => value, read: (text = '') => text };
const ids: Field<readonly number[]> = {
  initial: [],
  write: (value) => value.join('+'),
  read: (text = '') => text.split('+').flatMap((id) => (id ? Math.round(Number(id)) : [])),
};

/** A line of a battle record. */
export abstract class BattleRecord {
  readonly $_type: number = 0;
  $_recordTime = models.f_getBattle().$_battlePassTime;
  protected $_writeValue: string[] = [];
  protected $_readValue: string[] = [];
  protected $_readIndex = 0;

  f_write(): string {
    this.$_writeValue = [];
    this.f_writeSame();
    this.f_writeDifferent();
    return this.$_writeValue.join('|');
  }
  private f_writeSame(): void {
    this.$_writeValue.push(String(this.$_type), String(this.$_recordTime));
  }
  protected f_writeDifferent(): void {}

  f_read(line: string): void {
    this.$_readValue = line.split('|');
    this.$_recordTime = toNumber(this.$_readValue[1]);
    this.$_readIndex = 2;
    this.f_readDifferent();
    this.$_readValue = [];
  }
  protected f_readDifferent(): void {}
  /** True if the line is damaged. One of its fields is then not a number. */
  get isBroken(): boolean {
    return Object.values(this).some((value) => Number.isNaN(value));
  }
}

/** Returns the base class for a type of line. `fields` are the fields in the order in which they are written. */
function line<T extends object>(type: number, fields: FieldsOf<T>): new (values?: Partial<T>) => BattleRecord & T {
  const entries = Object.entries(fields) as [keyof T, Field<unknown>][];
  class Line extends BattleRecord {
    override readonly $_type = type;

    constructor(values?: Partial<T>) {
      super();
      for (const [name, field] of entries) Object.assign(this, { [name]: field.initial });
      Object.assign(this, values);
    }
    protected override f_writeDifferent(): void {
      for (const [name, field] of entries) this.$_writeValue.push(field.write((this as unknown as T)[name]));
    }
    protected override f_readDifferent(): void {
      for (const [name, field] of entries) {
        Object.assign(this, { [name]: field.read(this.$_readValue[this.$_readIndex++]) });
      }
    }
  }
  return Line as unknown as new (
    values?: Partial<T>,
  ) => BattleRecord & T;
}

export class BattleRecordInit extends line(BattleRecodeType.$_INIT, {
  $_sceneId: integer,
  $_camerStartX: integer,
  $_playRate: integer,
  /** Time limit in milliseconds; 0 if there is none. */
  $_battleTime: integer,
  $_bossLevel: integerOr(1),
  $_maxBossLevel: integerOr(1),
}) {}

export class BattleRecordTeam extends line(BattleRecodeType.$_TEAM, {
  /** 1 for the player's side. */
  $_teamSign: exact,
  $_teamStr: textField,
}) {}

export class BattleRecordAction extends line(BattleRecodeType.$_ACTION, { $_objId: integer, $_actNameInex: integer }) {}

export class BattleRecordSkillEffect extends line(BattleRecodeType.$_EFFECT, {
  $_attackId: integer,
  $_attackedIds: ids,
  $_skillId: integer,
  $_skillType: integer,
  $_attackkey: integer,
}) {}

export class BattleRecordBuff extends line(BattleRecodeType.$_BUFF, {
  $_targetId: integer,
  $_sourceId: integer,
  $_buffId: integer,
  $_isAdd: integer,
  /**
   * For buffs from active skills, the damage rate (`$_hurtSet`) of the skill. 1 for the initial buffs of a unit,
   * otherwise 0. The effect of the buff does not depend on this value.
   */
  $_rate: integerOr(0),
}) {}

export class BattleRecordBuffAction extends line(BattleRecodeType.$_BUFF_ACTION, {
  $_targetId: integer,
  $_buffId: integer,
  $_sourceId: integer,
  $_attrKey: integer,
  $_attrValue: integer,
}) {}

export class BattleRecordSct extends line(BattleRecodeType.SCT, {
  $_objId: integer,
  $_sctType: integer,
  $_sctValue: integer,
}) {}

export class BattleRecordMove extends line(BattleRecodeType.$_MOVE, {
  $_objId: integer,
  $_des: integer,
  $_time: integer,
  $_moveType: integer,
}) {}

export class BattleRecordSpeed extends line(BattleRecodeType.$_SPEED, {
  $_speed: { ...integer, initial: 1 },
  $_isSlow: flag,
}) {}

export class BattleRecordBlood extends line(BattleRecodeType.$_BLOOD, {
  $_objId: integer,
  hp: integer,
  $_anger: integer,
}) {}

export class BattleRecordAttack extends line(BattleRecodeType.$_ATTACK, {
  $_attack: integer,
  $_attacked: integer,
  $_skillId: integer,
  $_attackSctType: integer,
  $_attackedSctType: integer,
  /** HP that the attacker loses. */
  $_attackHurt: integer,
  /** HP that the target loses. */
  $_attackedHurt: integer,
}) {}

export class BattleRecordCamera extends line(BattleRecodeType.$_CAMERA, { $_isLock: flag }) {}

/** Two heroes use a skill together. `id1` and `id2` are the ids of their figures (`$_modelID`). */
export class BattleRecordCombination extends line(BattleRecodeType.$_COMBINATION, {
  id1: integer,
  id2: integer,
  $_skillId: integer,
  $_isSelf: flag,
}) {}

export class BattleRecordJinglingAtk extends line(BattleRecodeType.$_JINGLING_ATK, {
  id: integer,
  $_skillId: integer,
}) {}

export class BattleRecordResult extends line(BattleRecodeType.$_BATTLE_RESULT, {
  $_atkerRid: integerOr(0),
  $_deferRid: integerOr(0),
  $_isWin: integerOr(0),
}) {}

const classes = [
  BattleRecordInit,
  BattleRecordTeam,
  BattleRecordAction,
  BattleRecordSkillEffect,
  BattleRecordBuff,
  BattleRecordBuffAction,
  BattleRecordSct,
  BattleRecordMove,
  BattleRecordSpeed,
  BattleRecordBlood,
  BattleRecordAttack,
  BattleRecordCamera,
  BattleRecordCombination,
  BattleRecordJinglingAtk,
  BattleRecordResult,
] as const;
export type AnyRecord = InstanceType<(typeof classes)[number]>;

/** Classes by the type of the line. */
export const $_recordDic: ReadonlyMap<number, new () => AnyRecord> = new Map(
  Object.values(BattleRecodeType).map((type, i) => [type, classes[i]]),
);
