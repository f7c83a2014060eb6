import { GameManager } from '../../core/GameManager';
import { ImageAnimation } from '../../core/resources/ImageAnimation';
import { Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import type { BaseHome } from '../../home/frame/BaseHome';
import { bob } from './bob';

/** Pixels by which the speech bubble moves up and down. */
const BOB_DISTANCE = 5;
/** Milliseconds that one of these movements takes. */
const BOB_TIME = 500;

/**
 * A figure with a speech bubble, and a ring around the rightmost button of the fight. Both are only shown in boss
 * fights of checkpoints whose table row has the value 1 in the column `$_ishow`.
 */
export class CheckPointHint {
  private readonly $_quanAnim: Animation_T;
  private readonly $_renAnim: ImageAnimation;
  private readonly $_duihua: Image_T;
  private readonly $_duihua1: Image_T;
  private readonly $_desTxt: Text_T;
  /** Parts of the speech bubble with their y coordinates. */
  private readonly bubbleParts: readonly (readonly [part: View_T, y: number])[];
  private readonly parts: readonly View_T[];

  constructor(owner: BaseHome) {
    const { $_component, $_pool } = Manager_T;
    this.$_quanAnim = GameManager.$_animation.f_createEffect('guide_eff', false);
    this.$_quanAnim.f_move(672, 36);
    this.$_renAnim = $_pool.f_create(ImageAnimation);
    this.$_renAnim.f_update('guide_ren');
    this.$_renAnim.f_move(520, 42);
    this.$_duihua = $_component.f_createImage('comS9_chatArrow_png', 520, -30, 20, 13);
    this.$_duihua1 = $_component.f_createImage('comS9_chatArrowBg_png', 435, -100, 160, 72);
    this.$_desTxt = $_component.f_createText(445, -100, 141, 59, GameColor.$_DARK, 20, 'left');
    this.$_desTxt.f_lineSpacing = 3;
    this.bubbleParts = [this.$_duihua, this.$_duihua1, this.$_desTxt].map((part) => [part, part.y]);
    this.parts = [this.$_renAnim, this.$_duihua1, this.$_duihua, this.$_desTxt, this.$_quanAnim];
    for (const part of this.parts) owner.f_addChild(part, owner.$_txtLayer);
  }

  f_show(isShown: boolean, text: string): void {
    this.$_desTxt.f_text = text;
    for (const part of this.parts) part.visible = isShown;
    for (const [part, y] of this.bubbleParts) {
      if (isShown) bob(part, BOB_DISTANCE, BOB_TIME, y);
      else Tween.removeTweens(part);
    }
  }
  f_dispose(): void {
    for (const part of this.parts) {
      Tween.removeTweens(part);
      part.f_removeFromParent(true);
    }
  }
}
