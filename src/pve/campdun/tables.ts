import { attrs, byKey, type Column, column, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';
import { picture } from '../dungeon/tables';
import { CampDunLabel } from './CampDunConst';

export class CampDungeonConstDicCVO extends row({ f_labelObj: byKey(LabelCVO, (r) => r.id) }) {
  /** `key` is one of `CampDunLabel`. */
  f_getInfo(key: number): string {
    return this.f_labelObj.f_get(key)?.$_valueStr ?? '';
  }
  get f_attempts(): number {
    return Number(this.f_getInfo(CampDunLabel.ATTEMPTS));
  }
  /** Returns the required number of heroes of the camp. */
  f_getNeed(difficulty: number): number {
    return Number(this.f_getInfo(CampDunLabel.NEED).split(',')[difficulty - 1] ?? 0);
  }
  f_getPicture(difficulty: number): string {
    return `${this.f_getInfo(CampDunLabel.NAMES).split('|')[difficulty - 1]}_png`;
  }
}

/** Separated by commas. */
const days: Column<string[]> = {
  ...column((t) => t.split(',').filter(Boolean)),
  write: (b, all) => text.write(b, String(all)),
};

/** Rules of a camp's dungeon. */
export class CampDunOpenCVO extends row({
  $_type: i8,
  $_name: text,
  /** Weekdays on which it is open: 1 (Monday) to 7 (Sunday). */
  $_weeks: days,
  /** Bonus for heroes of the camp. */
  $_addAttr: attrs,
  /** How much the attack of heroes of the other two camps is reduced, in percent. */
  $_deffRadio: i16,
  $_campIcon: picture,
  $_campLabel: picture,
  $_dunName: text,
  $_debuffIcon: picture,
}) {}
export class CampDunOpenDicCVO extends row({ rows: byKey(CampDunOpenCVO, (r) => r.$_type) }) {
  f_getInfo(camp: number): CampDunOpenCVO | undefined {
    return this.rows.f_get(camp);
  }
  f_getAllInfo(): KeysObject<number, CampDunOpenCVO> {
    return this.rows;
  }
}

const cards = (all: readonly string[]) => all.filter(Boolean).map(Number);

/** A difficulty of a camp's dungeon. */
export class CampDunChapterCVO extends row({
  id: i16,
  $_type: i8,
  $_diff: i8,
  /** Cards of the first and the second wave. */
  $_monster1: texts,
  $_monster2: texts,
  $_baseReward: gains,
  $_firstKill: gains,
  $_killReward: gains,
  /** Time limit in seconds. */
  $_challTime: i16,
  $_scene: i32,
  /** Rewards in the list: for the first victory, and for each sweep. */
  $_firstShow: gains,
  /** Effect around each reward of the first victory, empty if there is none. */
  $_rewardEff: texts,
  $_showReward: gains,
  /** Figure of the boss. */
  $_bossRes: text,
  $_power: i32,
}) {
  get f_monster1Ids(): number[] {
    return cards(this.$_monster1);
  }
  get f_monster2Ids(): number[] {
    return cards(this.$_monster2);
  }
  get f_allMonster(): number[] {
    return [...this.f_monster1Ids, ...this.f_monster2Ids];
  }
}
export class CampDunChapterDicCVO {
  private all: readonly CampDunChapterCVO[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    this.all = list(rows(CampDunChapterCVO)).read(b);
  }
  f_getInfo(id: number): CampDunChapterCVO | undefined {
    return this.all.find((one) => one.id === id);
  }
  f_getCampData(camp: number): CampDunChapterCVO[] {
    return this.all.filter(({ $_type }) => $_type === camp);
  }
  f_getMapData(camp: number, difficulty: number): CampDunChapterCVO | undefined {
    return this.all.findLast(({ $_type, $_diff }) => $_type === camp && $_diff === difficulty);
  }
}

/** Reward for the damage of a lost fight. A maximum of 0 means no upper limit. */
export class CampDunAwardCVO extends row({
  id: i16,
  $_type: i8,
  $_diff: i8,
  $_minHit: i32,
  $_maxHit: i32,
  $_reward: gains,
}) {}
export class CampDunAwardDicCVO {
  private all: readonly CampDunAwardCVO[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    this.all = list(rows(CampDunAwardCVO)).read(b);
  }
  f_getInfo(id: number): CampDunAwardCVO | undefined {
    return this.all.find((one) => one.id === id);
  }
  f_getInfoByHit(camp: number, difficulty: number, damage: number): CampDunAwardCVO | undefined {
    const bands = this.all.filter(({ $_type, $_diff }) => $_type === camp && $_diff === difficulty);
    return bands.find((one) => one.$_minHit <= damage && (!one.$_maxHit || damage <= one.$_maxHit)) ?? bands.at(-1);
  }
}
