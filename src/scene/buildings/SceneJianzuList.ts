/*
 * Turns the table rows of one scene into building objects, places their display layers on the
 * map's layers and keeps their locks and marks current. `f_init` must come before `f_update`,
 * which creates no buildings while `images` is null. After that, the one-second timer and the
 * red-change event both work on the same list, and `f_disposeSelf` stops them and returns the
 * buildings to the pool.
 */
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { RedEvent } from '../../home/red/RedConst';
import type { MapImageList } from '../scenes/MapImageList';
import type { SceneCVO } from '../scenes/tables';
import { SceneJianzuItem } from './SceneJianzuItem';

/** Milliseconds between two checks whether buildings have been unlocked. */
const CHECK_INTERVAL = 1000;

/** The buildings of the current map. Each of them stands on one of the map's layers. */
export class SceneJianzuList extends PoolObject {
  readonly hashCode = nextHashCode();
  private images: MapImageList | null = null;
  private scene: SceneCVO | null = null;
  /** The buildings in drawing order. */
  f_buildings: readonly SceneJianzuItem[] = [];

  f_init(images: MapImageList): void {
    this.images = images;
    Manager_T.$_render.f_add(this.f_timerCheck, this, CHECK_INTERVAL);
  }

  f_update(scene: SceneCVO): void {
    this.f_clear();
    this.scene = scene;
    const { images } = this;
    const rows = GameManager.cvo.f_getMap().f_getCvos(scene.$_type);
    if (!images || !rows?.length) return;
    const buildings = rows.map((row) => {
      const building = Manager_T.$_pool.f_create(SceneJianzuItem);
      building.f_init(row, images);
      return building;
    });
    this.f_buildings = buildings.sort((a, b) => a.f_sortIndex - b.f_sortIndex);
    // The outer loop runs over the levels inside a building, the inner one over the buildings.
    // Every level 0 on a map layer is therefore added before any level 1, so a near picture can
    // cover a distant picture but not parts on higher levels. The first building supplies the
    // level numbers for all, so the list must not be empty here.
    for (const level of this.f_buildings[0].f_layers.keys()) {
      for (const { $_cvo, f_layers } of this.f_buildings) {
        images.f_mapImages[$_cvo.$_layerIdx]?.$_buildLayer.addChild(f_layers[level]);
      }
    }
    // Locks are settled first, since the pass over all marks that follows depends on which
    // buildings are open.
    this.f_timerCheck();
    this.f_onCheckRed();
    EventFunManager.f_addFun(models.red, RedEvent.$_RED_CHANGE, this.f_onCheckRed, this);
    this.f_checkShowGuide();
  }

  f_show(): void {
    for (const building of this.f_buildings) building.f_visible = true;
  }
  f_hide(): void {
    for (const building of this.f_buildings) building.f_visible = false;
  }
  f_checkShowGuide(): void {
    for (const building of this.f_buildings) building.f_checkShowGuide();
  }

  f_onCheckRed(): void {
    for (const building of this.f_buildings) this.checkMarks(building);
  }
  private checkMarks(building: SceneJianzuItem): void {
    const { scene } = this;
    if (!scene) return;
    const red = models.red;
    building.f_switchTips(red.f_isBuildShowTips(scene.$_type, building.$_cvo));
    building.f_switchRed(red.f_isBuildShowRed(scene.$_type, building.$_cvo));
    building.f_switchTips2();
    building.f_checkGuideTips();
  }
  /**
   * Called every second. Locks and unlocks buildings, and then updates their marks, because only open buildings have
   * marks.
   */
  f_timerCheck(): void {
    for (const building of this.f_buildings) if (building.f_updateOpen()) this.checkMarks(building);
  }

  f_clear(): void {
    // Returning early leaves no listener behind, because `f_update` adds one only after it has
    // filled the list.
    if (!this.f_buildings.length) return;
    for (const building of this.f_buildings) building.f_pool();
    this.f_buildings = [];
    EventFunManager.f_removeFunAll2(this);
  }
  override f_disposeSelf(): void {
    Manager_T.$_render.f_remove(this.f_timerCheck, this);
    this.f_clear();
    this.images = null;
    this.scene = null;
  }
}
