/*
 * Presents one function that is still to come, with its icon, title picture and unlock text.
 * `f_configUI` creates the parts and `f_setInfos` fills them from a rule, after which a timer
 * reveals the title. The title's position depends on the width of its picture, so both the timer
 * and the load callback centre it.
 */
import { GameManager } from '../../../core/GameManager';
import { Manager_T } from '../../../framework/Manager_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import type { Text_T } from '../../../framework/ui/layered/Text_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { pictureOf, ruleOf } from '../openings';

const BACK_HEIGHT = 500;
/** Milliseconds until the title appears. */
const TITLE_DELAY = 100;
/** x position of the panel's centre. */
const CENTRE_X = 320;
const YELLOW = 0xffe87a;

/** Describes the function that opens next and the level it needs. */
export class JiJiangKaiQi extends BaseSuccView {
  /**
   * These parts exist only after `f_configUI`, so `f_setInfos` must not run earlier.
   */
  declare $_icon: Image_T;
  declare $_title: Image_T;
  declare $_text: Text_T;

  override f_start(): void {
    super.f_start();
    this.$__isResize = true;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.f_backHeight = BACK_HEIGHT;
    const { $_component } = Manager_T;
    this.addOwned(GameManager.$_animation.f_createEffect('jijiangkaiqi', false)).f_move(this.width / 2, 0);
    this.addOwned($_component.f_createImage(Pic.SLOT, 270, 150, 97, 100));
    // The icon sits inside the slot with a margin of 9 pixels at the sides and 8 above and below.
    this.$_icon = this.addOwned($_component.f_createImage(null, 279, 158, 79, 84));
    this.$_title = this.addOwned($_component.f_createImage(null, 276, 260));
    this.$_title.visible = false;
    // The picture may load after the title has appeared.
    this.$_title.f_setCompleteFun(this.centreTitle, this);
    this.$_text = this.addOwned($_component.f_createText(170, 410, 300, 24, YELLOW, 22, 'center'));
  }
  override f_show(rule = 0): void {
    super.f_show();
    // With 0, the default, the content stays as it is until `f_setInfos` is called.
    if (rule) this.f_setInfos(rule);
  }
  /** `id` is the unlock rule of the function. */
  f_setInfos(id: number): void {
    const rule = ruleOf(id);
    this.$_icon.source = pictureOf(rule?.$_openSource);
    // Hidden before the source changes, so that a new picture is not seen at the position meant
    // for the previous one.
    this.$_title.visible = false;
    this.$_title.source = pictureOf(rule?.$_openTitle);
    this.$_text.f_text = rule?.$_unlockDesc ?? '';
    Manager_T.$_render.f_add(this.f_showTitle, this, TITLE_DELAY, 1);
  }
  private f_showTitle(): void {
    this.centreTitle();
    this.$_title.visible = true;
  }
  private centreTitle(): void {
    // A title 201 pixels wide gets x = 320 - 101 = 219. Rounding keeps the position a whole
    // number.
    this.$_title.x = CENTRE_X - Math.ceil(this.$_title.width / 2);
  }
  override f_dispose(): void {
    // The panel may close before the delay is over, and the timer would then call `f_showTitle` on
    // a disposed panel.
    Manager_T.$_render.f_remove(this.f_showTitle, this);
    super.f_dispose();
  }
}
