/*
 * Puts a hero together from three layers for shadow, figure and text. Shadow and figure exist from
 * `f_start` on, whereas name and title are created when first needed. A card id passes through
 * `f_updateBase` to `f_updateModel`, which takes the skeleton path and the body height from the
 * card's model. Name and title read that height at the moment they are set, so the model has to be
 * updated before them. On release the parts go back to their pools one by one.
 */
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { Container, TouchEvent } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { Component_T } from '../../framework/ui/layered/Component_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import type { CardConfigCVO } from './CardConfigCVO';

const SHADOW = 'comN1_shadow_png';
const NAME_SIZE = 24;
const NAME_COLOR = 0xfff3d5;
const NAME_STROKE = 0x2d1613;
const BODY_HEIGHT = 300;
/** Distance between the top of the body and the title, in pixels. */
const TITLE_GAP = 60;

/** Shows a hero in a view: his animated figure with its shadow, name and title. */
export class CardSkeletal extends Component_T {
  /**
   * `declare` emits no code for these fields. An ordinary field could be reset after the base
   * constructor returns, which would wipe out whatever `f_initLayer` and `f_start` had assigned if
   * they ran inside it.
   */
  declare $_shadowLayer: Container;
  declare $_layer: Container;
  declare $_textLayer: Container;
  declare $_ani: SkeletalAnimation | null;
  declare $_shadow: Image_T | null;
  declare $_name: Text_T | null;
  declare $_title: Animation_T | null;
  /**
   * Shared by name and title as their vertical reference. It is 300 until a model supplies its own
   * height.
   */
  declare $_bodyH: number;

  /**
   * The order of creation runs from back to front: shadow, figure, text.
   */
  override f_initLayer(): void {
    this.$_shadowLayer = this.f_createLayer();
    this.$_layer = this.f_createLayer();
    this.$_textLayer = this.f_createLayer();
  }
  /**
   * Needs the layers from `f_initLayer`, since shadow and figure are added to them at once. The
   * figure has no path yet, so no skeleton is chosen until `f_path` or a model is set.
   */
  override f_start(): void {
    super.f_start();
    this.$_name = null;
    this.$_title = null;
    this.$_bodyH = BODY_HEIGHT;
    this.$_shadow = Manager_T.$_component.f_createImage(SHADOW, -43, -19);
    this.$_shadowLayer.addChild(this.$_shadow.f_layers[0]);
    const figure = SkeletalAnimation.f_create();
    figure.$_defAction = FigureAction.$_STAND;
    this.$_layer.addChild(figure.$_layer);
    this.$_ani = figure;
  }

  // Figure

  set $_defAction(v: string | undefined) {
    // `$_ani` can be null, so the members of this group check it first: without a figure, calls
    // have no effect and `f_action` is undefined.
    if (this.$_ani) this.$_ani.$_defAction = v;
  }
  get f_action(): string | undefined {
    return this.$_ani?.f_action;
  }
  /**
   * Setting the path directly leaves `$_bodyH` as it was, so name and title keep using the
   * previous height. `f_updateModel` sets both.
   */
  set f_path(v: PathInfo_T | null) {
    if (this.$_ani) this.$_ani.f_path = v;
  }
  f_play(action?: string, restart = false, times = 0): void {
    this.$_ani?.f_play(action, restart, times);
  }
  f__onFrameEvent(fun?: ((name: string) => void) | null, target?: unknown): void {
    this.$_ani?.f__onFrameEvent(fun, target);
  }
  f__playComplete(fun?: CallBack | null, target?: unknown): void {
    this.$_ani?.f__playComplete(fun, target);
  }
  f__click(fun: ((e: TouchEvent, figure: SkeletalAnimation) => void) | null, target?: unknown): void {
    // The figure sits inside this layer and can be touched only while the layer lets touches
    // through to its children. The flag stays on even if `fun` is null.
    this.$_layer.touchChildren = true;
    this.$_ani?.f__click(fun, target);
  }

  /**
   * An id without a card ends in false, as `f_updateModel` accepts undefined. The lookup itself
   * logs an error for an unknown id other than 0.
   */
  f_updateBase(card: number, costume = 0, isOwn = true): boolean {
    return this.f_updateModel(GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card), costume, isOwn);
  }
  /**
   * Shows a card in a costume. If `costume` is 0, the player's own hero wears the costume that the player has chosen.
   * Returns whether the skeleton has changed.
   */
  f_updateModel(card: Pick<CardConfigCVO, 'f_getCardModel'> | null | undefined, costume = 0, isOwn = true): boolean {
    const model = card?.f_getCardModel(costume, isOwn);
    const figure = this.$_ani;
    if (!model || !figure) return false;
    // The height is stored even if the path turns out to be the same, so a result of false does
    // not mean that the height is unchanged. A name or title already on display stays where it is
    // until it is set again.
    this.$_bodyH = model.$_bodyH;
    // Must be read before the assignment below, which replaces the key it is compared with.
    const before = figure.f_pathKey;
    figure.f_path = GameManager.$_path.f_getClothesPath(model.$_resource);
    return figure.f_pathKey !== before;
  }

  // Name and title

  f_checkInitName(): Text_T {
    // Creates the text on the first call and returns the same object afterwards. The initial box
    // is 300 wide and starts at -150, which centres it on the figure.
    if (!this.$_name) {
      this.$_name = Manager_T.$_component.f_createText(
        -150,
        0,
        300,
        NAME_SIZE,
        NAME_COLOR,
        NAME_SIZE,
        'center',
        2,
        NAME_STROKE,
      );
      // Keeps the text from becoming a touch target above the figure.
      this.$_name.touchEnabled = false;
      this.$_textLayer.addChild(this.$_name.f_layers[0]);
    }
    return this.$_name;
  }
  /** `html` may contain markup. An empty text hides the name. */
  f_setName(html: string, size = NAME_SIZE): void {
    // Hiding keeps the text object for the next name, and does not create one if there was none.
    if (!html) {
      if (this.$_name) this.$_name.visible = false;
      return;
    }
    const name = this.f_checkInitName();
    name.visible = true;
    // The box changes only with the size. For size 20 it becomes 240 wide with x at -120. A first
    // name in size 24 keeps the initial width of 300, but a return from 20 to 24 gives 288 and
    // -144.
    if (name.f_size !== size) {
      name.f_size = size;
      name.f_setSize(12 * size, size);
      name.x = -((12 * size) >> 1);
    }
    name.f_htmlText = html;
    // y grows downwards, so a negative height lifts the text to the top of the body: -200 for a
    // body of 200.
    name.y = -this.$_bodyH;
  }

  /** Shows the effect of a title. If the title is 0 or has no effect, removes the current one. */
  f_switchTitle(title: number): void {
    // Title 0 skips the lookup, and an unknown id gives undefined. Both lead to removal.
    const effect = title && GameManager.cvo.f_getTitles().f_getCvo(title)?.$_effect;
    if (!effect) {
      this.$_title?.f_pool();
      this.$_title = null;
      return;
    }
    // If one title directly follows another, the animation object is kept and `f_createEffect` is
    // not called again. The new title then reaches it only through `f_setAnim`.
    if (!this.$_title) {
      this.$_title = GameManager.$_animation.f_createEffect(effect, false);
      // Index 0 places the effect behind the name, even if the name was created earlier.
      this.$_textLayer.addChildAt(this.$_title.$_layer, 0);
    }
    const place = { x: 0, y: 0, scaleX: 1, scaleY: 1 };
    models.f_getTitleModel().f_setAnim(this.$_title, this, title, place, false, true);
    // Comes after `f_setAnim`, which is given a place at 0, 0, so that the final position depends
    // on the body. With the default height, y is -300 - 60 = -360.
    this.$_title.f_move(0, -this.$_bodyH - TITLE_GAP);
  }

  // Release

  /** Disposes of this object and returns only its parts to the object pool. */
  override f_pool(): void {
    this.f_dispose();
  }
  protected override release(): void {
    // The parts go to their pools while the references still exist, and `clearParts` follows. Name
    // and title may never have been created, hence the optional calls.
    this.$_ani?.f_pool();
    this.$_shadow?.f_pool();
    this.$_name?.f_pool();
    this.$_title?.f_pool();
    clearParts(this, '$_ani', '$_shadow', '$_name', '$_title', '$_shadowLayer', '$_layer', '$_textLayer');
    super.release();
  }
}
