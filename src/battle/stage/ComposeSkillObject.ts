import { GameManager } from '../../core/GameManager';
import { type Container, Rect, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { View_T } from '../../framework/ui/layered/View_T';

/** The portraits of the two heroes are only visible inside this area. */
const VISIBLE_AREA = new Rect(0, 0, 482, 163);
const PLATE = 'battle_compose_png';
/** Each portrait moves first fast and then slowly. Its positions: at the start, after the first and second movement. */
const PORTRAIT_POSITIONS = [
  [
    [-54, 0],
    [-78.8, -56],
    [-85, -70],
  ],
  [
    [20, -117],
    [41.6, -63.4],
    [47, -50],
  ],
] as const;
// Durations of the two movements in milliseconds
const FAST_TIME = 300;
const SLOW_TIME = 700;
/** Milliseconds for which a banner is visible. */
const DURATION = 2000;

/**
 * Banner that shows the two heroes of a combination skill. For the player's side it is at the left edge of the screen,
 * for the other side mirrored at the right edge.
 */
export class ComposeSkillObject extends View_T {
  /** True when the banner can be removed. */
  declare $_isFinish: boolean;
  /** Contains the portraits and clips them. */
  declare private portraits: Container;
  declare private parts: View_T[];

  /** Creates a banner and adds it to the screen. `model1` and `model2` are the ids of the figures of both heroes. */
  static f_createSelf(model1: number, model2: number, skill: number, isSelf = false): ComposeSkillObject {
    const banner = View_T.f_create(ComposeSkillObject);
    banner.f_setData(model1, model2, skill, isSelf);
    // In front of the whole user interface
    for (const layer of banner.f_layers) Manager_T.$_layer.$_uiLayer.addChild(layer);
    return banner;
  }
  /** Creates two layers. For the other side only the back layer is mirrored, because the front one contains texts. */
  override f_initLayer(): void {
    this.f_autoCreateLayer(2);
  }
  override f_start(): void {
    super.f_start();
    this.$_isFinish = false;
    this.parts = [];
    this.portraits = Manager_T.$_pool.f_createDisplayObjectContainer();
  }

  f_setData(model1: number, model2: number, skill: number, isSelf: boolean): void {
    const [back, front] = this.$_layers;
    const side = isSelf ? 1 : -1;
    const { $_component, $_render } = Manager_T;
    this.addEffect('composeBg', 256, 87, back);
    this.portraits.mask = VISIBLE_AREA;
    back.addChild(this.portraits);
    for (const [i, model] of [model1, model2].entries()) this.addPortrait(model, PORTRAIT_POSITIONS[i]);
    const plate = $_component.f_createImage(PLATE);
    back.addChild(plate.f_layers[0]);
    this.parts.push(plate);
    this.addEffect('composeLabel', 256 * side, 82, front);
    const name = $_component.f_createImageRemote(isSelf ? 256 : -400, 100);
    name.f_url = GameManager.$_path.f_getComposeName(skill);
    front.addChild(name.f_layers[0]);
    this.parts.push(name);
    back.scaleX = side;
    $_render.f_add(this.f_onComplete, this, DURATION, 1);
  }
  private addEffect(name: string, x: number, y: number, layer: Container): void {
    const animation: Animation_T = GameManager.$_animation.f_createEffect(name, false);
    animation.f_move(x, y);
    layer.addChild(animation.$_layer);
    this.parts.push(animation);
  }
  private addPortrait(model: number, [[x, y], [x1, y1], [x2, y2]]: (typeof PORTRAIT_POSITIONS)[number]): void {
    const image: ImageRemote_T = Manager_T.$_component.f_createImageRemote(x, y);
    image.f_url = GameManager.$_path.f_getComposeHead(model);
    this.portraits.addChild(image.f_layers[0]);
    this.parts.push(image);
    Tween.get(image).to({ x: x1, y: y1 }, FAST_TIME).to({ x: x2, y: y2 }, SLOW_TIME);
  }
  f_onComplete(): void {
    this.$_isFinish = true;
  }

  protected override release(): void {
    Manager_T.$_render.f_remove(this.f_onComplete, this);
    for (const part of this.parts) {
      Tween.removeTweens(part);
      part.f_pool();
    }
    this.parts = [];
    this.portraits.mask = null;
    Manager_T.$_pool.f_pushDisplayObjectContainer(this.portraits);
    super.release();
  }
}
