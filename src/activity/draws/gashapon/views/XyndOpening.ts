import { Effects } from '../../../../core/resources/Effects';
import { playSound } from '../../../../core/resources/playSound';
import { Ease, EventType, skinned, Tween } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { xyndOpenSkin } from '../skins';
import type { XyndRewardCVO } from '../tables';
import { SMALL_PRIZES } from '../XyndConst';

/** Time in milliseconds in which the closed capsule grows. Then it opens. */
const GROW_TIME = 200;
/** The label pops up in two steps that take this number of milliseconds each. */
const POP_TIME = 100;
const LABEL_Y = 330;
/** The open capsule swings from side to side: angle to each side, and duration of a swing. */
const SWING = { degrees: 6, ms: 700 };
const FIREWORKS = [
  { x: 180, y: 420 },
  { x: 540, y: 360 },
  { x: 360, y: 240 },
];
const scaled = (scale: number) => ({ scaleX: scale, scaleY: scale });

/** The opening of the drawn capsule, above all screens. When the prize is shown, a tap calls `onClose`. */
export class XyndOpening extends skinned(EUIView_T, xyndOpenSkin) {
  declare private prize: XyndRewardCVO;
  declare private onClose: () => void;
  declare private fireworks: Effects;
  private isOpen = false;

  static show(prize: XyndRewardCVO, onClose: () => void): XyndOpening {
    const opening = new XyndOpening();
    Object.assign(opening, { prize, onClose });
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, opening);
    return opening;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_stage } = Manager_T;
    this.f_addResize(() => {
      $_stage.f_layoutCenter(this);
      $_stage.f_updateScale(this);
    });
    $_stage.f_layoutCenter(this);
    $_stage.f_updateScale(this);
    this.fireworks = this.own(new Effects(() => this.$_fire));
    for (const part of [this.$_prize, this.$_label, this.$_goOn]) part.visible = false;
    this.$_eggImg.source = `${this.prize.$_eggpic}_png`;
    Object.assign(this.$_egg, scaled(0.5));
    Object.assign(this.$_glow, scaled(0.75));
    Tween.get(this.$_egg).to(scaled(0.8), GROW_TIME, Ease.quadOut);
    Tween.get(this.$_glow)
      .to(scaled(1), GROW_TIME, Ease.quadOut)
      .call(() => this.open());
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_cover, EventType.TOUCH_TAP, () => {
      if (this.isOpen) this.onClose();
    });
  }

  private open(): void {
    this.isOpen = true;
    const { $_egg, $_glow, $_label, prize } = this;
    const isGrandPrize = !SMALL_PRIZES.includes(prize.$_type);
    this.$_labelImg.source = isGrandPrize ? 'label_xynd_dajiang_png' : 'label_xynd_xiaojiang_png';
    for (const part of [this.$_prize, $_label, this.$_goOn]) part.visible = true;
    Object.assign($_label, scaled(0.7), { y: LABEL_Y + 60 });
    Tween.get($_label)
      .to({ ...scaled(1.2), y: LABEL_Y - 20 }, POP_TIME)
      .to({ ...scaled(1), y: LABEL_Y }, POP_TIME);
    for (const [part, scale] of [[$_egg, 2] as const, [$_glow, 2.8] as const]) {
      Tween.removeTweens(part);
      Object.assign(part, scaled(scale), { rotation: -SWING.degrees });
      Tween.get(part, { loop: true })
        .to({ rotation: SWING.degrees }, SWING.ms, Ease.quadInOut)
        .to({ rotation: -SWING.degrees }, SWING.ms, Ease.quadInOut);
    }
    this.$_icon.item = prize.$_gain;
    this.$_light.effect = prize.$_eff;
    playSound(isGrandPrize ? 'win' : 'kaibaoxiang');
    if (isGrandPrize) for (const position of FIREWORKS) this.fireworks.play('xynd_yanhua_eff', position);
  }

  override f_dispose(): void {
    for (const part of [this.$_egg, this.$_glow, this.$_label]) if (part) Tween.removeTweens(part);
    super.f_dispose();
  }
}
