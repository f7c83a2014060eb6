import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { type Container, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { View_T } from '../../framework/ui/layered/View_T';
import type { SceneResCVO } from './tables';

/**
 * A layer of the map. Each layer scrolls at its own speed, and some drift by themselves, such as clouds. Effects and
 * buildings on the layer move with it.
 *
 * A drifting layer shows its picture twice, side by side, so that there is no gap.
 */
export class MapImage extends View_T {
  declare $_resId: number;
  declare $_resCvo: SceneResCVO | null;
  declare $_image: ImageRemote_T | null;
  /** Second picture of a drifting layer. */
  declare $_copy: ImageRemote_T | null;
  declare $_effects: Animation_T[];
  /** Speed at which the layer drifts now, in pixels per second: positive to the left, 0 if it does not drift. */
  declare $_loopSpeed: number;
  declare $_isStopped: boolean;
  declare private loopx: number;

  declare $_mapLayer: Container;
  declare $_effLayer: Container;
  /** Contains the buildings. */
  declare $_buildLayer: Container;
  declare $_redLayer: Container;
  /** Contains the effects and moves with the picture. */
  declare private effectBox: Container;

  override f_start(): void {
    this.$_resId = 0;
    this.$_resCvo = null;
    this.$_image = null;
    this.$_copy = null;
    this.$_effects = [];
    this.$_loopSpeed = 0;
    this.$_isStopped = false;
    this.loopx = 0;
    super.f_start();
  }
  override f_initLayer(): void {
    const layer = this.f_createLayer();
    layer.name = 'mapImage';
    layer.touchChildren = true;
    this.$_mapLayer = addLayer(layer, 'mapLayer');
    this.$_effLayer = addLayer(layer, 'effLayer');
    this.effectBox = addLayer(this.$_effLayer, 'effects');
    this.$_buildLayer = addLayer(layer, 'buildLayer');
    this.$_buildLayer.touchChildren = true;
    this.$_redLayer = addLayer(layer, 'redLayer');
  }

  get f_resId(): number {
    return this.$_resId;
  }
  get f_resCvo(): SceneResCVO | null {
    return this.$_resCvo;
  }

  /** Sets the picture. The old one stays visible until the new one has loaded. */
  f_setResId(id: number, priority: number): void {
    if (id === this.$_resId) return;
    const cvo = GameManager.cvo.f_getScene().f_getRes(id);
    this.$_resId = id;
    this.$_resCvo = cvo ?? null;
    this.stopLoop();
    this.dropEffects();
    if (!cvo) return;
    const y = cvo.f_getPosY(Manager_T.$_stage.$_contentHeight);
    this.$_image = this.showPicture(this.$_image, cvo, priority);
    this.f_addEffs(0, y);
    if (cvo.$_loopSpeed) {
      this.$_copy = this.showPicture(this.$_copy, cvo, priority);
      this.f_addEffs(this.copyX, y);
    } else {
      this.$_copy?.f_pool();
      this.$_copy = null;
    }
    this.f_drawSize();
    this.f_loopx = 0;
    this.f_startLoopMove(cvo.$_loopSpeed);
  }
  private showPicture(image: ImageRemote_T | null, cvo: SceneResCVO, priority: number): ImageRemote_T {
    const shown = image ?? Manager_T.$_component.f_createImageRemote();
    if (!image) this.$_mapLayer.addChild(shown.f_layers[0]);
    shown.$_priority = priority;
    shown.f_repaintNow = true;
    shown.f_setSize(cvo.$_width, cvo.$_height);
    shown.f_url = GameManager.$_path.f_getSceneRes(cvo.$_source);
    return shown;
  }
  f_drawSize(): void {
    const y = this.$_resCvo?.f_getPosY(Manager_T.$_stage.$_contentHeight) ?? 0;
    if (this.$_image) this.$_image.y = y;
    if (this.$_copy) this.$_copy.y = y;
    this.effectBox.y = y;
  }

  /**
   * Call when the map has been scrolled to `x`. The layer is a child of the map, so it has already moved by the same
   * distance as the map. This method corrects its position if it scrolls at another speed.
   */
  f_updateParentX(x: number): void {
    const { $_moveRatio = FULL_RATE, $_loopSpeed = 0 } = this.$_resCvo ?? {};
    const goesWithMap = $_moveRatio === FULL_RATE || ($_moveRatio === 0 && $_loopSpeed === 0);
    this.x = goesWithMap ? 0 : (-x * ($_moveRatio - FULL_RATE)) / FULL_RATE;
  }

  // Drifting

  /** Distance in pixels that the layer has drifted, up to its width. */
  get f_loopx(): number {
    return this.loopx;
  }
  set f_loopx(v: number) {
    this.loopx = v;
    const x = (this.$_resCvo?.$_loopSpeed ?? 0) < 0 ? v : -v;
    if (this.$_image) this.$_image.x = x;
    if (this.$_copy) this.$_copy.x = x + this.copyX;
    this.effectBox.x = x;
  }
  /** Distance of the second picture from the first one. */
  private get copyX(): number {
    const { $_loopSpeed = 0, $_width = 0 } = this.$_resCvo ?? {};
    return $_loopSpeed < 0 ? -$_width : $_width;
  }
  f_moveStart(): void {
    this.$_isStopped = false;
    this.f_startLoopMove(this.$_resCvo?.$_loopSpeed ?? 0);
  }
  f_moveStop(): void {
    this.$_isStopped = true;
    this.stopLoop();
  }
  f_startLoopMove(speed: number): void {
    this.stopLoop();
    const width = this.$_resCvo?.$_width ?? 0;
    if (this.$_isStopped || !speed || !width) return;
    this.$_loopSpeed = speed;
    const duration = Math.floor((width / Math.abs(speed)) * 1000);
    Tween.get(this).to({ f_loopx: width }, duration).call(this.restartLoop, this);
  }
  private restartLoop(): void {
    this.f_loopx = 0;
    this.f_startLoopMove(this.$_loopSpeed);
  }
  private stopLoop(): void {
    Tween.removeTweens(this);
    this.$_loopSpeed = 0;
  }

  // Effects

  f_addEffs(offsetX: number, y: number): void {
    const effects = this.$_resCvo?.$_effes ?? [];
    if (!effects[0]) return;
    for (const text of effects) {
      const [name, ...numbers] = text.split(',');
      if (!name) continue;
      const [ex, ey, scaleX = 1, scaleY = 1] = numbers.map(Number);
      const effect = GameManager.$_animation.f_createEffect(name, false);
      effect.f_move(ex + offsetX, ey);
      effect.scaleX = scaleX;
      effect.scaleY = scaleY;
      this.effectBox.addChild(effect.f_layers[0]);
      this.$_effects.push(effect);
    }
    this.effectBox.y = y;
  }
  private dropEffects(): void {
    for (const effect of this.$_effects) effect.f_pool();
    this.$_effects = [];
  }

  protected override release(): void {
    this.stopLoop();
    this.dropEffects();
    this.$_image?.f_pool();
    this.$_copy?.f_pool();
    this.$_image = null;
    this.$_copy = null;
    this.$_resCvo = null;
    this.$_resId = 0;
    const { $_pool } = Manager_T;
    const { effectBox, $_mapLayer, $_effLayer, $_buildLayer, $_redLayer } = this;
    for (const layer of [effectBox, $_mapLayer, $_effLayer, $_buildLayer, $_redLayer]) {
      $_pool.f_pushDisplayObjectContainer(layer);
    }
    super.release();
  }
}

function addLayer(parent: Container, name: string): Container {
  const layer = parent.addChild(Manager_T.$_pool.f_createDisplayObjectContainer());
  layer.name = name;
  return layer;
}
