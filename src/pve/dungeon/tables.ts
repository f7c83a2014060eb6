import { conditions } from '../../core/config/ConditionVO';
import { type Column, column, ints2, waves } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, list, markup, row, rows, text } from '../../framework/layout';

/** Name of an image. The table stores it without "_png". */
export const picture: Column<string> = {
  ...column((name) => `${name}_png`),
  write: (b, name) => text.write(b, name.replace(/_png$/, '')),
};
/** Effect for each item, empty if there is none. */
const effects = column((names) => names.split('|'));

/** A difficulty of a daily dungeon. Values that apply to the whole dungeon are read from its first difficulty. */
export class DungeonDailyCVO extends row({
  id: i32,
  $_diff: i32,
  $_name: text,
  $_icon: i32,
  $_nodepic: i32,
  /** Banner image of the dungeon. */
  $_nodeintro: text,
  /** Time limit in milliseconds. */
  $_time: i32,
  /** The first condition is the role level that the views show. */
  $_enterCond: conditions,
  $_bossIDs: waves,
  $_gain: gains,
  /** Number of entries (fights or sweeps) a day, price of a paid entry, and number of free ones. */
  $_count: i32,
  $_loss: gains,
  $_freeCount: i32,
  $_sceneId: i16,
  fc: i32,
  $_diffRes: picture,
  $_diffLabel: text,
  $_canSkip: bool,
  $_canExit: bool,
}) {
  /** Number of free entries a day, including those of the privilege. */
  get f_freeCount(): number {
    return this.$_freeCount + models.f_getTequan().f_getDailyDunFreeCnt();
  }
  /** Required role level. */
  get f_level(): number {
    return this.$_enterCond[0]?.$_value ?? 0;
  }
}
/** A daily dungeon with its required role level. */
export interface DungeonDailyTypeCVO {
  id: number;
  $_cvo: DungeonDailyCVO;
  $_level: number;
}

const DIFFICULTIES = 10_000;
const OPENS_AT = 20;
const dailyRows = list(rows(DungeonDailyCVO));

export class DungeonDailyCvoDic {
  private readonly $_data = new Map<number, DungeonDailyCVO>();
  private readonly $_mapData = new Map<number, DungeonDailyCVO[]>();
  private $_typeArr: DungeonDailyTypeCVO[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    for (const one of dailyRows.read(b)) {
      this.$_data.set(this.f_getDunID(one.id, one.$_diff), one);
      this.$_mapData.set(one.id, [...this.f_getMapData(one.id), one]);
      if (one.$_diff === 1) this.$_typeArr.push({ id: one.id, $_cvo: one, $_level: one.f_level || OPENS_AT });
    }
    this.$_typeArr = this.$_typeArr.sort((a, b) => a.$_level - b.$_level);
  }

  f_getDunID(type: number, difficulty: number): number {
    return type * DIFFICULTIES + difficulty;
  }
  f_getDailyDunCvo(key: number): DungeonDailyCVO | undefined {
    return this.$_data.get(key);
  }
  f_getDailyDunInfo(type: number, difficulty: number): DungeonDailyCVO | undefined {
    return this.f_getDailyDunCvo(this.f_getDunID(type, difficulty));
  }
  /** Returns all difficulties of a dungeon. */
  f_getMapData(type: number): readonly DungeonDailyCVO[] {
    return this.$_mapData.get(type) ?? [];
  }
  f_getDiffArr(type: number): number[] {
    return this.f_getMapData(type).map(({ $_diff }) => $_diff);
  }
  f_getTypeAmount(type: number): number {
    return this.f_getMapData(type).length;
  }
  /** Returns the dungeons, sorted by required level. */
  f_getIconInfo(): readonly DungeonDailyTypeCVO[] {
    return this.$_typeArr;
  }
  /** Returns the number of entries a day, including those of the privilege. */
  f_getDailyEnterCount(type: number): number {
    const own = this.f_getDailyDunInfo(type, 1)?.$_count ?? 0;
    const privileges = models.f_getTequan();
    return own + privileges.f_getDailyDunCnt() + privileges.f_getDailyDunFreeCnt();
  }
}

/** A floor of the endless tower. */
export class DungeonTowerCVO extends row({
  id: i32,
  $_name: text,
  /** Recommended power. */
  $_showCombat: i32,
  /** Special reward, empty for most floors. */
  $_specAward: gains,
  /** Time limit in milliseconds. */
  $_challengeTime: i32,
  /** Required checkpoint of the campaign, 0 if there is none. */
  $_condition: i32,
  /** Figure on the floor. */
  $_monsterID: i32,
  $_bossIDs: waves,
  $_gain: gains,
  $_sceneId: i16,
  $_canSkip: bool,
  $_canExit: bool,
  /** 1 if a speech bubble with `$_des` appears after this floor. */
  $_ishow: i8,
  $_des: markup,
  $_gain_eff: effects,
  $_buffIds: ints2,
  /** Whether the tower fund is offered after this floor. */
  $_showTip: bool,
}) {
  get f_isNotPass(): boolean {
    return models.f_getDungeon().f_towerId < this.id;
  }
  /** Name of the required checkpoint, undefined if the player has passed it or none is required. */
  get f_missing(): string | undefined {
    const current = models.$_role?.$_curBattleCheckPoint ?? 0;
    if (!this.$_condition || current > this.$_condition) return undefined;
    return GameManager.cvo.f_getCheckPoint().f_getCVO(this.$_condition)?.$_name ?? '';
  }
}

const towerRows = list(rows(DungeonTowerCVO));

export class DungeonTowerCvoDic {
  private readonly $_data = new Map<number, DungeonTowerCVO>();
  $_missionIds: readonly number[] = [];
  /** Floors with a special reward. */
  $_specIds: readonly number[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    const all = towerRows.read(b);
    for (const one of all) this.$_data.set(one.id, one);
    this.$_missionIds = all.map(({ id }) => id);
    this.$_specIds = all.filter(({ $_specAward }) => $_specAward.length).map(({ id }) => id);
  }
  f_getCVO(floor: number): DungeonTowerCVO | undefined {
    return this.$_data.get(floor);
  }
  f_getAllCVO(): DungeonTowerCVO[] {
    return [...this.$_data.values()];
  }
}
