import { Label, Tween } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { LayerSubIndex_T } from '../../LayerSubIndex_T';
import { EUIView_T } from './EUIView_T';

/** Distance by which a text rises, in stage units. */
const RISE_HEIGHT = 100;
/** Duration of the animation in milliseconds. */
const DURATION = 1000;

/** Shows short texts that rise and fade out, such as "+100" beside a number that has increased. */
export class FloatText extends EUIView_T {
  private static $__tipFloat: FloatText | null = null;

  /** Shows a text above all screens. The position is the centre of its lower edge. */
  static f_show(text: string, x: number, y: number): void {
    if (!FloatText.$__tipFloat) {
      FloatText.$__tipFloat = new FloatText();
      Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, FloatText.$__tipFloat);
    }
    FloatText.$__tipFloat.f_showsContent(text, x, y);
  }

  /** Labels for reuse, which are currently invisible. */
  declare $__textList: Label[];

  override f_start(): void {
    super.f_start();
    this.f_initView();
  }
  f_initView(): void {
    this.$__textList = [];
  }

  f_showsContent(text: string, x = 0, y = 0): void {
    const label = this.$__textList.pop() ?? this.addChild(new Label());
    label.x = x;
    label.y = y;
    label.visible = true;
    label.size = 22;
    label.text = text;
    label.anchorX = label.width / 2;
    label.anchorY = label.height;
    Tween.get(label)
      .to({ y: y - RISE_HEIGHT, alpha: 0 }, DURATION)
      .call(() => {
        label.alpha = 1;
        label.visible = false;
        this.$__textList.push(label);
      });
  }

  override f_dispose(): void {
    for (const label of this.$children) Tween.removeTweens(label);
    this.$__textList = [];
    super.f_dispose();
  }
}
