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
/** Effects around the icons of several items, in the order of the items. Empty for items without an effect. */
const effects = column((names) => names.split('|'));

/**
 * A difficulty of a daily dungeon. Values of the whole dungeon, such as its banner, are read from the first difficulty.
 */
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
  /** Number of sweeps a day, without those of the privilege card. */
  $_count: i32,
  /** Price of a sweep after the free ones. */
  $_loss: gains,
  /** Number of free sweeps a day, without those of the privilege card. */
  $_freeCount: i32,
  $_sceneId: i16,
  /** Required power. */
  fc: i32,
  $_diffRes: picture,
  $_diffLabel: text,
  $_canSkip: bool,
  $_canExit: bool,
}) {
  /** Number of free sweeps a day, including those of the privilege card. */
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

/** `f_getDunID` multiplies the type of a dungeon by this number and adds the difficulty. */
const IDS_PER_TYPE = 10_000;
/** Required role level of a dungeon without conditions. */
const DEFAULT_LEVEL = 20;
const dailyRows = list(rows(DungeonDailyCVO));

export class DungeonDailyCvoDic {
  private readonly $_data = new Map<number, DungeonDailyCVO>();
  private readonly $_mapData = new Map<number, DungeonDailyCVO[]>();
  private $_typeArr: DungeonDailyTypeCVO[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    for (const row of dailyRows.read(b)) {
      this.$_data.set(this.f_getDunID(row.id, row.$_diff), row);
      this.$_mapData.set(row.id, [...this.f_getMapData(row.id), row]);
      if (row.$_diff === 1) this.$_typeArr.push({ id: row.id, $_cvo: row, $_level: row.f_level || DEFAULT_LEVEL });
    }
    this.$_typeArr = this.$_typeArr.sort((a, b) => a.$_level - b.$_level);
  }

  /** Returns an id for a difficulty of a dungeon. */
  f_getDunID(type: number, difficulty: number): number {
    return type * IDS_PER_TYPE + difficulty;
  }
  /** `id` is the result of `f_getDunID`. */
  f_getDailyDunCvo(id: number): DungeonDailyCVO | undefined {
    return this.$_data.get(id);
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
  /** Returns the number of difficulties of a dungeon. */
  f_getTypeAmount(type: number): number {
    return this.f_getMapData(type).length;
  }
  /** Returns the dungeons, sorted by required level. */
  f_getIconInfo(): readonly DungeonDailyTypeCVO[] {
    return this.$_typeArr;
  }
  /** Returns the number of sweeps a day, including those of the privilege card. */
  f_getDailyEnterCount(type: number): number {
    const regular = this.f_getDailyDunInfo(type, 1)?.$_count ?? 0;
    const privileges = models.f_getTequan();
    return regular + privileges.f_getDailyDunCnt() + privileges.f_getDailyDunFreeCnt();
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
  /** Card whose figure stands on the floor. */
  $_monsterID: i32,
  $_bossIDs: waves,
  $_gain: gains,
  $_sceneId: i16,
  $_canSkip: bool,
  $_canExit: bool,
  /** 1 if a speech bubble with `$_des` appears after this floor. */
  $_ishow: i8,
  $_des: markup,
  /** Effects around the icons of the special reward. */
  $_gain_eff: effects,
  $_buffIds: ints2,
  /** True if the tower fund is offered after this floor. */
  $_showTip: bool,
}) {
  get f_isNotPass(): boolean {
    return models.f_getDungeon().f_towerId < this.id;
  }
  /** Name of the required checkpoint. Undefined if the player has passed it or if the floor requires none. */
  get f_missing(): string | undefined {
    const current = models.$_role?.$_curBattleCheckPoint ?? 0;
    if (!this.$_condition || current > this.$_condition) return undefined;
    return GameManager.cvo.f_getCheckPoint().f_getCVO(this.$_condition)?.$_name ?? '';
  }
}

const towerRows = list(rows(DungeonTowerCVO));

export class DungeonTowerCvoDic {
  private readonly $_data = new Map<number, DungeonTowerCVO>();
  /** Ids of all floors. */
  $_missionIds: readonly number[] = [];
  /** Floors with a special reward. */
  $_specIds: readonly number[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    const floors = towerRows.read(b);
    for (const floor of floors) this.$_data.set(floor.id, floor);
    this.$_missionIds = floors.map(({ id }) => id);
    this.$_specIds = floors.filter(({ $_specAward }) => $_specAward.length).map(({ id }) => id);
  }
  f_getCVO(floor: number): DungeonTowerCVO | undefined {
    return this.$_data.get(floor);
  }
  f_getAllCVO(): DungeonTowerCVO[] {
    return [...this.$_data.values()];
  }
}
