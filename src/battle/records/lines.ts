import { models } from '../../core/registry/models';

/**
 * A battle record is a list of lines, one for each event. A line consists of its type, the battle time in milliseconds
 * and the fields of its type, separated by "|". The numbers of the types must not change, because players exchange
 * their records.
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

/** Text format of a field. */
interface Field<T> {
  readonly initial: T;
  write(value: T): string;
  /** Parses the field. `text` is undefined if the line has fewer fields. */
  read(text: string | undefined): T;
}
type FieldsOf<T> = { [K in keyof T]: Field<T[K]> };

const toNumber = (text: string | undefined) => (text === undefined ? Number.NaN : Number(text));
const exact: Field<number> = { initial: 0, write: String, read: toNumber };
/** Rounds to an integer. */
const whole: Field<number> = { ...exact, write: (value) => String(Math.round(value) || 0) };
const one: Field<number> = { ...whole, initial: 1 };
const wholeOr = (other: number): Field<number> => ({ ...whole, read: (text) => toNumber(text) || other });
const flag: Field<boolean> = {
  initial: false,
  write: (value) => (value ? '1' : '0'),
  read: (text) => toNumber(text) === 1,
};
const plain: Field<string> = { initial: '', write: (value) => value, read: (text = '') => text };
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
  /** True if a field is not a number, because the line is damaged. */
  get isBroken(): boolean {
    return Object.values(this).some((value) => Number.isNaN(value));
  }
}

/** Returns a class for one type of line, with these fields in this order. */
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
  $_sceneId: whole,
  $_camerStartX: whole,
  $_playRate: whole,
  /** Time limit in milliseconds; 0 if there is none. */
  $_battleTime: whole,
  $_bossLevel: wholeOr(1),
  $_maxBossLevel: wholeOr(1),
}) {}

export class BattleRecordTeam extends line(BattleRecodeType.$_TEAM, {
  /** 1 for the player's side. */
  $_teamSign: exact,
  $_teamStr: plain,
}) {}

export class BattleRecordAction extends line(BattleRecodeType.$_ACTION, { $_objId: whole, $_actNameInex: whole }) {}

export class BattleRecordSkillEffect extends line(BattleRecodeType.$_EFFECT, {
  $_attackId: whole,
  $_attackedIds: ids,
  $_skillId: whole,
  $_skillType: whole,
  $_attackkey: whole,
}) {}

export class BattleRecordBuff extends line(BattleRecodeType.$_BUFF, {
  $_targetId: whole,
  $_sourceId: whole,
  $_buffId: whole,
  $_isAdd: whole,
  /** 0 for buffs of passive skills. */
  $_rate: wholeOr(0),
}) {}

export class BattleRecordBuffAction extends line(BattleRecodeType.$_BUFF_ACTION, {
  $_targetId: whole,
  $_buffId: whole,
  $_sourceId: whole,
  $_attrKey: whole,
  $_attrValue: whole,
}) {}

export class BattleRecordSct extends line(BattleRecodeType.SCT, {
  $_objId: whole,
  $_sctType: whole,
  $_sctValue: whole,
}) {}

export class BattleRecordMove extends line(BattleRecodeType.$_MOVE, {
  $_objId: whole,
  $_des: whole,
  $_time: whole,
  $_moveType: whole,
}) {}

export class BattleRecordSpeed extends line(BattleRecodeType.$_SPEED, { $_speed: one, $_isSlow: flag }) {}

export class BattleRecordBlood extends line(BattleRecodeType.$_BLOOD, { $_objId: whole, hp: whole, $_anger: whole }) {}

export class BattleRecordAttack extends line(BattleRecodeType.$_ATTACK, {
  $_attack: whole,
  $_attacked: whole,
  $_skillId: whole,
  $_attackSctType: whole,
  $_attackedSctType: whole,
  /** HP that attacker and target lose. */
  $_attackHurt: whole,
  $_attackedHurt: whole,
}) {}

export class BattleRecordCamera extends line(BattleRecodeType.$_CAMERA, { $_isLock: flag }) {}

export class BattleRecordCombination extends line(BattleRecodeType.$_COMBINATION, {
  /** Models of the two heroes. */
  id1: whole,
  id2: whole,
  $_skillId: whole,
  $_isSelf: flag,
}) {}

export class BattleRecordJinglingAtk extends line(BattleRecodeType.$_JINGLING_ATK, { id: whole, $_skillId: whole }) {}

export class BattleRecordResult extends line(BattleRecodeType.$_BATTLE_RESULT, {
  $_atkerRid: wholeOr(0),
  $_deferRid: wholeOr(0),
  $_isWin: wholeOr(0),
}) {}

const classes = [
  ...[BattleRecordInit, BattleRecordTeam, BattleRecordAction, BattleRecordSkillEffect, BattleRecordBuff],
  ...[BattleRecordBuffAction, BattleRecordSct, BattleRecordMove, BattleRecordSpeed, BattleRecordBlood],
  ...[BattleRecordAttack, BattleRecordCamera, BattleRecordCombination, BattleRecordJinglingAtk, BattleRecordResult],
] as const;
export type AnyRecord = InstanceType<(typeof classes)[number]>;

/** Classes by the type of the line. */
export const $_recordDic: ReadonlyMap<number, new () => AnyRecord> = new Map(
  Object.values(BattleRecodeType).map((type, i) => [type, classes[i]]),
);
