import { GameManager } from '../../core/GameManager';
import { type Container, EventType, type Shape, type TouchEvent } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/skin/GameColor';
import { GraphicsUtil_T } from '../../framework/util/GraphicsUtil_T';

/** The point of an effect's pictures that lies on the middle of the portrait. */
const EFFECT_MIDDLE = 256;

/** One of the three pictures: a still one, a figure or an effect, of which one shows. */
interface Slot {
  layer: Container;
  isClipped: boolean;
  still: ImageRemote_T | null;
  figure: SkeletalAnimation | null;
  effect: Animation_T | null;
}

/**
 * A player's round portrait: a background, the portrait clipped to a circle and a frame, with the level, a red dot and a
 * caption if asked for. Its owner hosts the three layers and says what to show; displays are made when first needed and
 * then hidden rather than dropped.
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
  declare private slots: { background: Slot; portrait: Slot; frame: Slot };
  declare private masks: Shape[];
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
    this.masks = [];
    const slot = (isClipped = false): Slot => {
      const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
      this.$__remoteLayer.addChild(layer);
      return { layer, isClipped, still: null, figure: null, effect: null };
    };
    this.slots = { background: slot(), portrait: slot(true), frame: slot() };
    this.f_addEvent();
  }

  // What the owner says

  f_setData(icon: number, back: number, showDefault = true): void {
    this.$__iconId = icon;
    this.$__iconBackId = back;
    this.$__showDef = showDefault;
    this.$__onlyBg = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** The career whose pictures show; counts from the next `f_setData` on. */
  f_setSex(career: number): void {
    this.$__sex = career;
  }
  get f_sex(): number {
    return this.$__sex || (GameManager.$_model.$_role?.$_career ?? 0);
  }
  /** 0 shows none. */
  f_setLev(level: number): void {
    this.$__lev = level;
    this.f_invalidate(HeadIcon2.$_DRAW_LEV);
  }
  /** Leaves only the plain background. */
  f_clearIcon(): void {
    this.$__onlyBg = true;
    this.$__sex = 0;
    this.$__iconId = 0;
    this.$__iconBackId = 0;
    this.$__showDef = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Runs with the tap and this widget. */
  f___click(fun: (e: TouchEvent, icon: HeadIcon2) => void, target: unknown): void {
    this.$__fun?.f_pool();
    this.$__fun = CallBackInfo_T.f_create(fun, target);
  }
  f_setRedVisible(v: boolean): void {
    if (v && !this.$_redPoint) {
      this.$_redPoint = Manager_T.$_component.f_createImage('comN1_btn6_2_png', 70, 0);
      this.f_addChild(this.$_redPoint, this.$__commLayer);
    } else if (!v && this.$_redPoint) {
      this.f_removeChild(this.$_redPoint, true);
      this.$_redPoint = null;
    }
  }
  /** Hides a still portrait without taking it out. */
  f_setHeadIconVisible(v: boolean): void {
    this.isPortraitVisible = v;
    if (this.slots.portrait.still) this.slots.portrait.still.alpha = v ? 1 : 0;
  }
  /** Adds the caption that the portrait can be changed. */
  f_dwChange(): void {
    if (this.$__changeTxt) return;
    this.$__changeTxt = Manager_T.$_component.f_createText(10, 75, 80, 26, GameColor.$_SELF_NAME, 16, 'center', 2, 0);
    this.$__changeTxt.f_text = Manager_T.$_lang.f_getContent('commonIV158');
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
    const model = GameManager.$_model.f_icon;
    const table = GameManager.cvo.f_getIcon();
    const career = this.f_sex;
    const { background, portrait, frame } = this.slots;
    this.f_updatePath(background, model.f_getIconBack2Path(career, this.$__iconBackId));

    const icon = table.f_getIcon(this.$__iconId);
    this.show(portrait, icon?.$_dragon, icon?.$_eff, () => model.f_getIconPath(career, this.$__iconId));
    const back = table.f_getIconBack(this.$__iconBackId);
    this.show(frame, back?.$_kdragon, back?.$_keff, () => model.f_getIconBackPath(career, this.$__iconBackId));
  }

  private show(slot: Slot, figure = '', effect = '', still: () => PathInfo_T | null): void {
    this.f_showDragon(slot, figure);
    this.f_showAnim(slot, figure ? '' : effect);
    this.f_updatePath(slot, figure || effect ? null : still());
  }

  f_updatePath(slot: Slot, path: PathInfo_T | null): void {
    if (!path) {
      if (slot.still) slot.still.visible = false;
      return;
    }
    if (!slot.still) {
      slot.still = Manager_T.$_component.f_createImageRemote();
      slot.still.$_isAutoResize = true;
      slot.still.f_setCompleteFun(this.f___onImageLoaded, this);
      if (slot === this.slots.portrait) slot.still.alpha = this.isPortraitVisible ? 1 : 0;
      this.put(slot, slot.still);
    }
    slot.still.visible = true;
    slot.still.f_url = path;
  }
  f___onImageLoaded(_loader: unknown, image: ImageRemote_T): void {
    image.f_move((HeadIcon2.$_SIZE - image.width) >> 1, (HeadIcon2.$_SIZE - image.height) >> 1);
  }

  f_showDragon(slot: Slot, name: string): void {
    if (!name) {
      if (slot.figure) slot.figure.visible = false;
      return;
    }
    if (!slot.figure) {
      slot.figure = SkeletalAnimation.f_create<SkeletalAnimation>();
      slot.figure.f_move(HeadIcon2.$_SIZE_H, HeadIcon2.$_SIZE_H);
      this.put(slot, slot.figure);
    }
    slot.figure.f_path = GameManager.$_path.f_getClothesPath(name);
    slot.figure.f_play(FigureAction.$_STAND);
    slot.figure.visible = true;
  }

  f_showAnim(slot: Slot, name: string): void {
    if (!name) {
      if (slot.effect) slot.effect.visible = false;
      return;
    }
    if (!slot.effect) {
      slot.effect = GameManager.$_animation.f_createEffect(name, false);
      slot.effect.f_move(HeadIcon2.$_SIZE_H, HeadIcon2.$_SIZE_H);
      this.put(slot, slot.effect);
    }
    slot.effect.visible = true;
    const cvo = GameManager.cvo.f_getAnimation().f_getCVO(name);
    cvo.$_offsetX = EFFECT_MIDDLE;
    cvo.$_offsetY = EFFECT_MIDDLE;
    const path = GameManager.$_path.f_getEffectPath(name);
    slot.effect.f_update(
      path,
      cvo,
      ResPriorityType_T.$_LOWER,
      this.f_getAnimationGCType(cvo.$_stayMemory),
      true,
      false,
    );
  }
  f_getAnimationGCType(stayMemory: number): number | undefined {
    return stayMemory === 0 || stayMemory === 3 ? ResourceGCType_T.$_ANIMATION : undefined;
  }

  /** Puts a display into its slot, behind a circle of its own if the slot is clipped. */
  private put(slot: Slot, display: View_T): void {
    display.touchEnabled = false;
    this.f_addChild(display, slot.layer);
    if (!slot.isClipped) return;
    const half = HeadIcon2.$_SIZE_H;
    const mask = GraphicsUtil_T.f_createCircleShape(half, half, half);
    this.$__remoteLayer.addChild(mask);
    this.masks.push(mask);
    display.f_layers[0].mask = mask;
  }

  f_dwBg(): void {
    this.showLevel(false);
    for (const slot of [this.slots.portrait, this.slots.frame]) {
      for (const display of [slot.still, slot.figure, slot.effect]) if (display) display.visible = false;
    }
    this.f_updatePath(this.slots.background, GameManager.$_model.f_icon.f_getIconBack2Path(0, 0));
  }

  f_dwLev(): void {
    if (this.$__lev && !this.$__txt) {
      this.$__txtBack = Manager_T.$_component.f_createImage('comS9_ProgressBar_green_png', -8, 72, 44, 28);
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

  override f_unuse(): void {
    this.f_disposeSelf();
    super.f_unuse();
  }
  override f_dispose(): void {
    this.f_disposeSelf();
    super.f_dispose();
  }
  f_disposeSelf(): void {
    this.f_removeEvent();
    this.$__fun?.f_pool();
    this.$__fun = null;
    this.f_removeChildren();
    for (const mask of this.masks) Manager_T.$_pool.f_pushShape(mask);
    this.masks = [];
    for (const slot of Object.values(this.slots)) Manager_T.$_pool.f_pushDisplayObjectContainer(slot.layer);
  }
}
