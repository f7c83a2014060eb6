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
  /** Returns how many heroes of the camp the team must contain. */
  f_getNeed(difficulty: number): number {
    return Number(this.f_getInfo(CampDunLabel.NEED).split(',')[difficulty - 1] ?? 0);
  }
  /** Returns the picture with the name of a difficulty. */
  f_getPicture(difficulty: number): string {
    return `${this.f_getInfo(CampDunLabel.NAMES).split('|')[difficulty - 1]}_png`;
  }
}

/** Weekdays, separated by commas. */
const days: Column<string[]> = {
  ...column((t) => t.split(',').filter(Boolean)),
  write: (b, all) => text.write(b, String(all)),
};

/** Rules of a camp's dungeon. */
export class CampDunOpenCVO extends row({
  /** The camp. */
  $_type: i8,
  /** Name of the camp. */
  $_name: text,
  /** Weekdays on which it is open: 1 (Monday) to 7 (Sunday). */
  $_weeks: days,
  /** Bonus for heroes of the camp. */
  $_addAttr: attrs,
  /** How much the attack of heroes of the other two camps is reduced, in percent. */
  $_deffRadio: i16,
  $_campIcon: picture,
  $_campLabel: picture,
  /** Name of the dungeon. */
  $_dunName: text,
  /** Icon for the reduced attack. */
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

const cardsOf = (column: readonly string[]) => column.filter(Boolean).map(Number);

/** A difficulty of a camp's dungeon. */
export class CampDunChapterCVO extends row({
  id: i16,
  /** The camp. */
  $_type: i8,
  /** The difficulty, 1-based. */
  $_diff: i8,
  /** Cards of the first wave of enemies. */
  $_monster1: texts,
  /** Cards of the second wave. */
  $_monster2: texts,
  $_baseReward: gains,
  /** Reward for the first victory. */
  $_firstKill: gains,
  $_killReward: gains,
  /** Time limit in seconds. */
  $_challTime: i16,
  $_scene: i32,
  /** Reward for the first victory, as the list of difficulties shows it. */
  $_firstShow: gains,
  /** Effect around each reward of the first victory, empty if there is none. */
  $_rewardEff: texts,
  /** Reward for a sweep, as the list shows it. */
  $_showReward: gains,
  /** Figure of the boss. */
  $_bossRes: text,
  /** Recommended power. */
  $_power: i32,
}) {
  get f_monster1Ids(): number[] {
    return cardsOf(this.$_monster1);
  }
  get f_monster2Ids(): number[] {
    return cardsOf(this.$_monster2);
  }
  get f_allMonster(): number[] {
    return [...this.f_monster1Ids, ...this.f_monster2Ids];
  }
}
export class CampDunChapterDicCVO {
  private chapters: readonly CampDunChapterCVO[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    this.chapters = list(rows(CampDunChapterCVO)).read(b);
  }
  f_getInfo(id: number): CampDunChapterCVO | undefined {
    return this.chapters.find((row) => row.id === id);
  }
  f_getCampData(camp: number): CampDunChapterCVO[] {
    return this.chapters.filter(({ $_type }) => $_type === camp);
  }
  f_getMapData(camp: number, difficulty: number): CampDunChapterCVO | undefined {
    return this.chapters.findLast(({ $_type, $_diff }) => $_type === camp && $_diff === difficulty);
  }
}

/** Reward for the damage of a lost fight. */
export class CampDunAwardCVO extends row({
  id: i16,
  /** The camp. */
  $_type: i8,
  /** The difficulty. */
  $_diff: i8,
  /** Minimum damage. */
  $_minHit: i32,
  /** Maximum damage, 0 for no limit. */
  $_maxHit: i32,
  $_reward: gains,
}) {}
export class CampDunAwardDicCVO {
  private awards: readonly CampDunAwardCVO[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    this.awards = list(rows(CampDunAwardCVO)).read(b);
  }
  f_getInfo(id: number): CampDunAwardCVO | undefined {
    return this.awards.find((row) => row.id === id);
  }
  f_getInfoByHit(camp: number, difficulty: number, damage: number): CampDunAwardCVO | undefined {
    const awards = this.awards.filter(({ $_type, $_diff }) => $_type === camp && $_diff === difficulty);
    return awards.find((row) => row.$_minHit <= damage && (!row.$_maxHit || damage <= row.$_maxHit)) ?? awards.at(-1);
  }
}
