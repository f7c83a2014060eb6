import { ActivityConst, HubRule } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { MapBuildCVO } from '../../scene/buildings/tables';
import { SceneConst } from '../../scene/scenes/SceneConst';
import type { CheckRed } from '../checks/CheckRed';
import { buildingMarks, sceneReds } from './buildingMarks';
import { RedEvent } from './RedConst';
import { RedId } from './RedId';

/** Several red dots can share an id. Each of them then has a key, such as the number of a battle position. */
type StatesByKey = Map<number, boolean>;

/** Red dots that are on while the red dot of any tab of an activity hub is on. */
const HUBS: readonly [red: number, hub: number][] = [
  [RedId.WELFARE, ActivityConst.$_PANEL_FULI],
  [RedId.ACTIVITIES, ActivityConst.$_PANEL_ACTIVITY],
  [RedId.THEME, ActivityConst.$_PANEL_TITLE],
  [RedId.RACE_THEME, ActivityConst.$_PANEL_TITLE_RANK],
  [RedId.THEME_2, ActivityConst.$_PANEL_TITLE2],
  [RedId.CROSS_RACE, ActivityConst.$_PANEL_CROSS_QUANMING],
];
/** The red dot of the recharge icon is on while one of these red dots is on. */
const RECHARGE: readonly [red: number, members: number[]] = [
  RedId.RECHARGE,
  [RedId.VIP, RedId.PACK_GROUP, RedId.FLASH_MONTHLY, RedId.FLASH_WEEKLY],
];

/** Unlock rules by red dot id. These red dots are only visible while their function is unlocked. */
const rulesByRed: ReadonlyMap<number, number> = new Map([
  [RedId.GUILD_GUARD, OpenCVO.$_GWARD_VIEW],
  [RedId.DRAGON_CAVE, OpenCVO.$_MOLONG],
  [RedId.WORLD_BOSS, OpenCVO.$_VIVO],
  [RedId.ACTIVITIES, HubRule.ACTIVITIES],
]);

/**
 * States of all red dots, "new" marks and bubbles above buildings, by id. The states are updated whenever the data of
 * their models change. Views show a red dot with `redDot` or `followRed`.
 */
export class RedModel extends BaseModel_T {
  /** Updates the marks of the home screen. Null while there is no home screen. */
  declare $_checkRed: CheckRed | null;
  declare $_redData: Map<number, boolean | StatesByKey>;
  /** Whether the icon with this red dot glows. */
  declare $_aniData: Map<number, boolean>;
  /**
   * Red dots that sum up others: each is on while one of the red dots in its list is on. Sorted by id. Null until first
   * used.
   */
  declare $_relativeRedObj: ReadonlyMap<number, readonly number[]> | null;
  /** All ids in the lists of `$_relativeRedObj`. Null until first used. */
  declare $_relativeIDs: ReadonlySet<number> | null;

  override f_init(): void {
    this.$_checkRed ??= null;
    this.$_redData = new Map();
    this.$_aniData = new Map();
    this.$_relativeRedObj = null;
    this.$_relativeIDs = null;
  }

  /** Updates the red dots that a model provides. Red dots of activities that are over are switched off. */
  f_follow({ reds = {} }: BaseModel_T): void {
    for (const [red, getState] of Object.entries(reds)) {
      const id = Number(red);
      if (!getState) continue;
      const state = !activities.isRedOver(id) && getState();
      if (typeof state !== 'object') this.f_setRed(id, !!state);
      else for (const key of this.keysOf(id, state)) this.f_setRed2(id, key, !!state[key]);
    }
  }

  /** Includes the keys of the previous state, so that red dots missing from the new state are switched off. */
  private keysOf(id: number, state: object): Set<number> {
    const previous = this.$_redData.get(id);
    return new Set([...(previous instanceof Map ? previous.keys() : []), ...Object.keys(state).map(Number)]);
  }

  // Setting

  f_setRed(id: number, isRed: boolean): void {
    if (!!this.$_redData.get(id) === isRed) return;
    this.$_redData.set(id, isRed);
    this.raise(RedEvent.$_RED_CHANGE, id);
    this.f_setRelativeRed(id);
  }
  /** Sets the state of one of several red dots that share the id. */
  f_setRed2(id: number, key: number, isRed: boolean): void {
    let keys = this.$_redData.get(id);
    if (!(keys instanceof Map)) {
      keys = new Map();
      this.$_redData.set(id, keys);
    }
    if ((keys.get(key) ?? false) === isRed) return;
    keys.set(key, isRed);
    this.raise(RedEvent.$_RED_CHANGE, id, key);
    this.f_setRelativeRed(id);
  }
  /** Makes all views that show this red dot read its state again. */
  f_updateRed(id: number): void {
    this.raise(RedEvent.$_RED_CHANGE, id);
  }
  f_setAni(id: number, isOn: boolean): void {
    this.$_aniData.set(id, isOn);
    this.raise(RedEvent.$_ANI_CHANGE, id);
  }

  // Queries

  f_isRed(id: number): boolean {
    const value = this.$_redData.get(id);
    return isAnyOn(value) && this.f_isOpen(id);
  }
  f_isRed2(id: number, key: number): boolean {
    const keys = this.$_redData.get(id);
    return keys instanceof Map && this.f_isOpen(id) && (keys.get(key) ?? false);
  }
  /** Returns false if the function of the red dot is locked. */
  f_isOpen(id: number): boolean {
    const rule = rulesByRed.get(id);
    return rule === undefined || OpenCVO.f_isOpenOne(rule);
  }

  // Red dots that sum up others

  get f_relativeRedObj(): ReadonlyMap<number, readonly number[]> {
    this.$_relativeRedObj ??= new Map(
      [...HUBS.map(([red, hub]) => [red, activities.f_getCurPanelRelaRedId(hub)] as const), RECHARGE].sort(
        ([a], [b]) => a - b,
      ),
    );
    return this.$_relativeRedObj;
  }
  get f_relativeRedIDs(): ReadonlySet<number> {
    this.$_relativeIDs ??= new Set([...this.f_relativeRedObj.values()].flat());
    return this.$_relativeIDs;
  }
  f_isRelativeRed(id: number): boolean {
    return this.f_relativeRedObj.get(id)?.some((member) => isAnyOn(this.$_redData.get(member))) ?? false;
  }
  /** Updates the red dots that depend on the given one. */
  f_setRelativeRed(id: number): void {
    if (!this.f_relativeRedIDs.has(id)) return;
    for (const [sum, members] of this.f_relativeRedObj) {
      if (!members.includes(id)) continue;
      const isRed = this.f_isRelativeRed(sum);
      if (this.$_redData.get(sum) === isRed) continue;
      this.$_redData.set(sum, isRed);
      this.raise(RedEvent.$_RED_CHANGE, sum);
    }
  }

  // Buildings

  f_isBuildShowRed(scene: number, building: MapBuildCVO): boolean {
    return this.isMarked('red', scene, building);
  }
  f_isBuildShowTips(scene: number, building: MapBuildCVO): boolean {
    return this.isMarked('tips', scene, building);
  }
  f_isMainBuildShowRed(building: MapBuildCVO): boolean {
    return this.isMarked('red', SceneConst.$_SCENE_TYPE_MAIN, building);
  }
  f_isMainBuildShowTips(building: MapBuildCVO): boolean {
    return this.isMarked('tips', SceneConst.$_SCENE_TYPE_MAIN, building);
  }
  f_isGuildBuildShowRed(building: MapBuildCVO): boolean {
    return this.isMarked('red', SceneConst.$_SCENE_TYPE_GUILD, building);
  }
  f_isGuildBuildShowTips(building: MapBuildCVO): boolean {
    return this.isMarked('tips', SceneConst.$_SCENE_TYPE_GUILD, building);
  }
  f_isYewaiBuildShowRed(building: MapBuildCVO): boolean {
    return this.isMarked('red', SceneConst.$_SCENE_TYPE_YEWAI, building);
  }
  f_isYewaiBuildShowTips(building: MapBuildCVO): boolean {
    return this.isMarked('tips', SceneConst.$_SCENE_TYPE_YEWAI, building);
  }
  private isMarked(kind: 'red' | 'tips', scene: number, building: MapBuildCVO): boolean {
    const mark = buildingMarks[scene]?.[building.id]?.[kind];
    if (!mark || !building.f_isOpen) return false;
    return typeof mark === 'function' ? mark() : mark.some((id) => this.f_isRed(id));
  }

  // Whole scenes

  f_isMainRed(): boolean {
    return this.isSceneRed(SceneConst.$_SCENE_TYPE_MAIN);
  }
  f_isGuildRed(): boolean {
    return !!models.f_getGuild().id && this.isSceneRed(SceneConst.$_SCENE_TYPE_GUILD);
  }
  f_isYewaiRed(): boolean {
    return this.isSceneRed(SceneConst.$_SCENE_TYPE_YEWAI);
  }
  private isSceneRed(scene: number): boolean {
    const buildings = GameManager.cvo.f_getMap().f_getCvos(scene) ?? [];
    return buildings.some((building) => this.isMarked('red', scene, building));
  }
  f_isMainRedChange(id: number): boolean {
    return sceneReds[SceneConst.$_SCENE_TYPE_MAIN].has(id);
  }
  f_isGuildRedChange(id: number): boolean {
    return sceneReds[SceneConst.$_SCENE_TYPE_GUILD].has(id);
  }
  f_isYewaiRedChange(id: number): boolean {
    if (id === RedId.ARENA && !OpenCVO.f_isOpenOne(OpenCVO.$_ARENA)) return false;
    return sceneReds[SceneConst.$_SCENE_TYPE_YEWAI].has(id);
  }
}

function isAnyOn(value: boolean | StatesByKey | undefined): boolean {
  return value instanceof Map ? [...value.values()].includes(true) : !!value;
}
