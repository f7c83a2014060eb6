import { QualityConst } from '../../../../core/config/QualityConst';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { ViewId } from '../../../../core/ViewId';
import { Component, getTimer, skinned, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import { LogType_T } from '../../../../framework/LogType_T';
import { Manager_T } from '../../../../framework/Manager_T';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { ZhaomuResultView } from '../../draw/views/ZhaomuResultView';
import { DxZhaomuResultSkin } from '../skins';

// Times in milliseconds

/** How long each door slides. */
const DOOR_TIME = 1000;
/** Pixels by which each door slides. */
const DOOR_DISTANCE = 60;
/** Duration of the light that fills the screen when the doors are open. */
const LIGHT_TIME = 800;
/** Maximum time to wait for pictures and effects. */
const MAX_LOADING_TIME = 1500;

class Doors extends skinned(Component, DxZhaomuResultSkin) {
  get areLoaded(): boolean {
    return [this.$_doorL, this.$_doorR, this.$_frame].every((picture) => picture.isLoaded);
  }
}

/**
 * The reveal of a targeted draw. A gate opens, and the good heroes appear from its light one after the other. The best
 * heroes (orange or better) are on large cards, which wait for a tap. The others are on small cards, which disappear by
 * themselves.
 */
export class DxZhaomuResult extends ZhaomuResultView {
  $_camp = 0;
  private doors: Doors | null = null;
  private openedAt: number = getTimer();

  protected override readonly f_maxLoadingTime = MAX_LOADING_TIME;
  protected override readonly f_growTimes = [400, 400] as const;
  protected override readonly f_showTimes = [500, 1500] as const;

  protected override f_art(name: string, type?: string): PathInfo_T {
    return name === 'beijing2' ? GameManager.$_path.f_getDxPath('eff_back3', 'jpg') : super.f_art(name, type);
  }
  protected override f_isRevealed(item: ItemsModelInfo): boolean {
    return item.f_isHeroGroup() && item.f_quality >= QualityConst.$_PURPLE;
  }
  protected override get f_hasNoEffects(): boolean {
    return false;
  }
  protected override f_makeOpening(): Animation_T {
    const effect = this.f_effect('dx_zhaomu_eff', 256, 256);
    effect.$_blendModel = 'add';
    effect.$_isStaticInterval = true;
    effect.f_move(230 - this.$_effLayer.x, 240 - this.$_effLayer.y);
    return effect;
  }
  protected override f_playHeroSound(): void {}

  override f_configUI(): void {
    this.doors = this.own(new Doors());
    Object.assign(this.$_aniLayer, { scaleX: 1, scaleY: 1 });
    Object.assign(this.$_flash, { x: 0, y: 0, width: 720, height: 1280 });
    this.$_bg.visible = false;
    this.$_aniLayer.addChildAt(this.doors, this.$_aniLayer.getChildIndex(this.$_effLayer));
    this.doors.$_doorL.url = GameManager.$_path.f_getDxPath('eff_back1');
    this.doors.$_doorR.url = GameManager.$_path.f_getDxPath('eff_back2');
    this.doors.$_frame.url = GameManager.$_path.f_getDxPath('eff_back0');
    super.f_configUI();
  }
  /** `camp` is the camp from which the player has drawn. */
  override f_setData(camp: number | ItemsModelInfo[], entries: ItemsModelInfo[] = []): void {
    this.$_camp = Number(camp);
    super.f_setData(entries);
  }

  protected override get f_isReady(): boolean {
    return (super.f_isReady && !!this.doors?.areLoaded) || getTimer() - this.openedAt > MAX_LOADING_TIME;
  }
  override f_checkStart(): void {
    if (this.doors?.$_frame.isLoaded) this.doors.$_light.visible = true;
    super.f_checkStart();
  }
  protected override f_open(): void {
    const { doors, opening } = this;
    if (!doors) return;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, 'f_checkStartEff');
    this.f_sound('dingxiangzhaomu');
    if (opening) {
      opening.visible = true;
      opening.f_gotoAndPlay(1);
    }
    const slide = (door: { x: number }, distance: number) => Tween.get(door).to({ x: door.x + distance }, DOOR_TIME);
    slide(doors.$_doorL, -DOOR_DISTANCE);
    slide(doors.$_doorR, DOOR_DISTANCE);
    this.after(DOOR_TIME, this.f_showFlash);
  }
  /** Shows the next hero. Only the first one appears with a flash, when the doors have opened. */
  override f_showFlash(): void {
    Manager_T.$_render.f_remove(this.f_showFlash, this);
    const { doors, $_flash } = this;
    if (!doors?.visible) {
      this.f_checkShowNext2();
      return;
    }
    this.stopDoors();
    doors.visible = false;
    this.f_endOpening();
    this.$_bg.visible = true;
    Object.assign($_flash, { visible: true, alpha: 1 });
    Tween.get($_flash).to({ alpha: 0.1 }, LIGHT_TIME).call(this.f_checkShowNext2, this);
  }
  override f_checkShowNext2(): void {
    super.f_checkShowNext2();
    // The reveal of a targeted draw has no skip button.
    if (this.$_btnLayer) this.$_btnLayer.visible = false;
  }
  override f_closeShowResult(): void {
    open(ViewId.DX_GAIN, this.$_camp, this.$_list, true);
    this.close();
  }

  private stopDoors(): void {
    for (const door of [this.doors?.$_doorL, this.doors?.$_doorR]) if (door) Tween.removeTweens(door);
  }
  override f_dispose(): void {
    this.stopDoors();
    super.f_dispose();
  }
}
