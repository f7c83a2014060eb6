import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { type Container, EventType, type Shape, type TouchEvent } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { type CallBackInfo_T, replaceCallback } from '../../framework/CallBackInfo_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts, type View_T } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { GraphicsUtil_T } from '../../framework/util/GraphicsUtil_T';

/** Both x and y of the centre of an effect, in pixels. */
const EFFECT_CENTRE = 256;

/** The background, the portrait or the frame. Shows either an image, an animated figure or an effect. */
interface Slot {
  layer: Container;
  image: ImageRemote_T | null;
  figure: SkeletalAnimation | null;
  effect: Animation_T | null;
}

/**
 * A player's round portrait: background, portrait clipped to a circle, and frame, with optional level, red dot and
 * caption. The background, the portrait and the frame are in the first of its three layers, the other parts in the
 * third. Images are created when first needed, then hidden instead of removed.
 */
export class HeadIcon2 extends Container_T {
  static readonly $_SIZE = 100;
  static readonly $_SIZE_H = 50;
  static readonly $_DRAW_LEV = 1;

  declare $__remoteLayer: Container;
  declare $__kuangLayer: Container;
  declare $__commLayer: Container;
  declare $__iconId: number;
  declare $__iconBackId: number;
  declare $__showDef: boolean;
  declare $__sex: number;
  declare $__lev: number;
  declare $__onlyBg: boolean;
  declare private background: Slot;
  declare private portrait: Slot;
  declare private frame: Slot;
  declare private circle: Shape;
  declare private isPortraitVisible: boolean;
  declare $__txtBack: Image_T | null;
  declare $__txt: Text_T | null;
  declare $__changeTxt: Text_T | null;
  declare $_redPoint: Image_T | null;
  declare $__fun: CallBackInfo_T | null;

  override f_initLayer(): void {
    this.$__remoteLayer = this.f_createLayer();
    this.$__kuangLayer = this.f_createLayer();
    this.$__commLayer = this.f_createLayer();
  }

  override f_start(): void {
    super.f_start();
    this.$__iconId = 0;
    this.$__iconBackId = 0;
    this.$__showDef = true;
    this.$__sex = 0;
    this.$__lev = 0;
    this.$__onlyBg = false;
    this.isPortraitVisible = true;
    this.$__txtBack = null;
    this.$__txt = null;
    this.$__changeTxt = null;
    this.$_redPoint = null;
    this.$__fun = null;
    this.background = this.createSlot();
    this.portrait = this.createSlot();
    this.frame = this.createSlot();
    const half = HeadIcon2.$_SIZE_H;
    this.circle = this.$__remoteLayer.addChild(GraphicsUtil_T.f_createCircleShape(half, half, half));
    this.portrait.layer.mask = this.circle;
    this.f_addEvent();
  }
  private createSlot(): Slot {
    const layer = this.$__remoteLayer.addChild(Manager_T.$_pool.f_createDisplayObjectContainer());
    return { layer, image: null, figure: null, effect: null };
  }

  // Content

  f_setData(icon: number, back: number, showDefault = true): void {
    this.$__iconId = icon;
    this.$__iconBackId = back;
    this.$__showDef = showDefault;
    this.$__onlyBg = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Sets the sex of the player (1 male, 2 female). Some portraits depend on it. Call `f_setData` afterwards. */
  f_setSex(sex: number): void {
    this.$__sex = sex;
  }
  get f_sex(): number {
    return this.$__sex || (models.$_role?.$_career ?? 0);
  }
  /** 0 hides the level. */
  f_setLev(level: number): void {
    this.$__lev = level;
    this.f_invalidate(HeadIcon2.$_DRAW_LEV);
  }
  /** Shows only the default background. */
  f_clearIcon(): void {
    this.$__onlyBg = true;
    this.$__sex = 0;
    this.$__iconId = 0;
    this.$__iconBackId = 0;
    this.$__showDef = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** `fun` is called with the event and this portrait when it is tapped. */
  f___click(fun: (e: TouchEvent, icon: HeadIcon2) => void, target: unknown): void {
    this.$__fun = replaceCallback(this.$__fun, fun, target);
  }
  f_setRedVisible(v: boolean): void {
    if (v && !this.$_redPoint) {
      this.$_redPoint = Manager_T.$_component.f_createImage(Pic.RED, 70, 0);
      this.f_addChild(this.$_redPoint, this.$__commLayer);
    } else if (!v && this.$_redPoint) {
      this.f_removeChild(this.$_redPoint, true);
      this.$_redPoint = null;
    }
  }
  /** Shows or hides the image of the portrait. Animated portraits, the frame and the background stay visible. */
  f_setHeadIconVisible(v: boolean): void {
    this.isPortraitVisible = v;
    if (this.portrait.image) this.portrait.image.alpha = v ? 1 : 0;
  }
  /** Adds the caption which says that the portrait can be changed. */
  f_dwChange(): void {
    if (this.$__changeTxt) return;
    this.$__changeTxt = Manager_T.$_component.f_createText(10, 75, 80, 26, GameColor.$_SELF_NAME, 16, 'center', 2, 0);
    this.$__changeTxt.f_text = word('commonIV158');
    this.f_addChild(this.$__changeTxt, this.$__commLayer);
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    if (this.$__onlyBg) {
      this.f_dwBg();
      return;
    }
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_dwD();
    if (this.f_isInvalid(HeadIcon2.$_DRAW_LEV)) this.f_dwLev();
  }

  f_dwD(): void {
    const model = models.f_icon;
    const table = GameManager.cvo.f_getIcon();
    const sex = this.f_sex;
    this.f_updatePath(this.background, model.f_getIconBack2Path(sex, this.$__iconBackId));

    const icon = table.f_getIcon(this.$__iconId);
    this.show(this.portrait, icon?.$_dragon, icon?.$_eff, () => model.f_getIconPath(sex, this.$__iconId));
    const back = table.f_getIconBack(this.$__iconBackId);
    this.show(this.frame, back?.$_kdragon, back?.$_keff, () => model.f_getIconBackPath(sex, this.$__iconBackId));
  }
  /** Shows the figure, the effect or the image, whichever is given first, and hides the other two. */
  private show(slot: Slot, figure?: string, effect?: string, image?: () => PathInfo_T | null): void {
    this.f_showDragon(slot, figure);
    this.f_showAnim(slot, figure ? '' : effect);
    this.f_updatePath(slot, figure || effect ? null : image?.());
  }

  f_updatePath(slot: Slot, path?: PathInfo_T | null): void {
    if (!path) {
      if (slot.image) slot.image.visible = false;
      return;
    }
    if (!slot.image) {
      slot.image = Manager_T.$_component.f_createImageRemote();
      slot.image.$_isAutoResize = true;
      slot.image.f_setCompleteFun(this.f___onImageLoaded, this);
      this.f_addChild(slot.image, slot.layer);
      this.f_setHeadIconVisible(this.isPortraitVisible);
    }
    slot.image.visible = true;
    slot.image.f_url = path;
  }
  f___onImageLoaded(_loader: unknown, image: ImageRemote_T): void {
    image.f_move((HeadIcon2.$_SIZE - image.width) >> 1, (HeadIcon2.$_SIZE - image.height) >> 1);
  }

  f_showDragon(slot: Slot, name?: string): void {
    if (!name) {
      if (slot.figure) slot.figure.visible = false;
      return;
    }
    slot.figure ??= this.addToMiddle(slot, SkeletalAnimation.f_create<SkeletalAnimation>());
    slot.figure.f_path = GameManager.$_path.f_getClothesPath(name);
    slot.figure.f_play(FigureAction.$_STAND);
    slot.figure.visible = true;
  }

  f_showAnim(slot: Slot, name?: string): void {
    if (!name) {
      if (slot.effect) slot.effect.visible = false;
      return;
    }
    slot.effect ??= this.addToMiddle(slot, GameManager.$_animation.f_createEffect(name, false));
    slot.effect.visible = true;
    const cvo = GameManager.cvo.f_getAnimation().f_getCVO(name);
    cvo.$_offsetX = EFFECT_CENTRE;
    cvo.$_offsetY = EFFECT_CENTRE;
    const gcType = this.f_getAnimationGCType(cvo.$_stayMemory);
    const path = GameManager.$_path.f_getEffectPath(name);
    slot.effect.f_update(path, cvo, ResPriorityType_T.$_LOWER, gcType, true, false);
  }
  f_getAnimationGCType(stayMemory: number): number | undefined {
    return GameManager.$_animation.f_getAnimationGCType(stayMemory);
  }

  private addToMiddle<T extends View_T>(slot: Slot, display: T): T {
    display.touchEnabled = false;
    display.f_move(HeadIcon2.$_SIZE_H, HeadIcon2.$_SIZE_H);
    return this.f_addChild(display, slot.layer);
  }

  f_dwBg(): void {
    this.showLevel(false);
    this.show(this.portrait);
    this.show(this.frame);
    this.f_updatePath(this.background, models.f_icon.f_getIconBack2Path(0, 0));
  }

  f_dwLev(): void {
    if (this.$__lev && !this.$__txt) {
      this.$__txtBack = Manager_T.$_component.f_createImage(Pic.TRACK, -8, 72, 44, 28);
      this.$__txt = Manager_T.$_component.f_createText(-8, 72, 44, 26, GameColor.$_SELF_NAME, 20);
      this.f_addChild(this.$__txtBack, this.$__commLayer);
      this.f_addChild(this.$__txt, this.$__commLayer);
    }
    if (this.$__txt) this.$__txt.f_text = String(this.$__lev);
    this.showLevel(!!this.$__lev);
  }
  private showLevel(v: boolean): void {
    if (this.$__txtBack) this.$__txtBack.visible = v;
    if (this.$__txt) this.$__txt.visible = v;
  }

  // Touches

  f_addEvent(): void {
    this.$__remoteLayer.touchEnabled = true;
    this.$__remoteLayer.on(EventType.TOUCH_TAP, this.f____touchTap, this);
  }
  f_removeEvent(): void {
    this.$__remoteLayer.off(EventType.TOUCH_TAP, this.f____touchTap, this);
  }
  f____touchTap(e: TouchEvent): void {
    this.$__fun?.f_runCallBack(e, this);
  }

  // Release

  protected override release(): void {
    this.f_disposeSelf();
    super.release();
  }
  f_disposeSelf(): void {
    // Do nothing at a second call. The pool may already have given the objects below to new owners.
    if (!this.$__remoteLayer) return;
    this.f_removeEvent();
    this.$__fun = replaceCallback(this.$__fun, null);
    this.f_removeChildren();
    Manager_T.$_pool.f_pushShape(this.circle);
    for (const { layer } of [this.background, this.portrait, this.frame]) {
      Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    }
    clearParts(this, '$__remoteLayer', '$__kuangLayer', '$__commLayer');
  }
}
