import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { BaseTip2 } from './BaseTip2';

const WIDTH = 386;
const MIN_HEIGHT = 100;
/** Margin at the top, left and right. */
const MARGIN = 30;
/** Space below each line of text. `f_textHeight` includes it, so the tip needs no other margin at the bottom. */
const LINE_SPACING = 10;

/** A tip that contains only text. */
export class TextTip2 extends BaseTip2 {
  declare $_tipText: Text_T;
  declare $_content: string;

  override f_start(): void {
    super.f_start();
    this.$_width = 446;
    this.$_content = '';
    this.$_tipText = Manager_T.$_component.f_createText(MARGIN, MARGIN, WIDTH, 0, GameColor.$_DEF, 18, 'left');
    this.$_tipText.f_lineSpacing = LINE_SPACING;
    this.f_addChild(this.$_tipText, this.$_tipTxtLayer);
  }

  /** `text` may contain markup. */
  override f_setData(text: string): void {
    if (text === this.$_content) return;
    this.$_content = text;
    this.$_tipText.f_htmlText = text;
    const height = Math.max(this.$_tipText.f_textHeight, MIN_HEIGHT);
    this.$_tipText.f_verticalAlign = height > MIN_HEIGHT ? 'top' : 'middle';
    this.$_tipText.f_setSize(WIDTH, height);
    this.$_height = height + MARGIN;
    this.f_invalidate(InvalidationType_T.$_SIZE);
    this.f_repaint();
  }

  override f_dispose(): void {
    clearParts(this, '$_tipText');
    super.f_dispose();
  }
}
