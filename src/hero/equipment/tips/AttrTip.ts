import { BaseTip2 } from '../../../core/ui/BaseTip2';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import type { Text_T } from '../../../framework/ui/layered/Text_T';
import { clearParts } from '../../../framework/ui/layered/View_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { AttrVoInfo } from '../../attributes/AttrVoInfo';

const WIDTH = 433;
const COLUMN = { x: [50, 240], y: 81, width: 180 };
const LINE_SPACING = 10;
/** Space between name and value. */
const SEPARATOR = ' '.repeat(9);

/** Tip with a title and a list of attributes in two columns. */
export class AttrTip extends BaseTip2 {
  static readonly $_TYPE_COMMON = 1;
  static readonly $_TYPE_SHENQI = 2;
  static readonly $_TYPE_AWAKE = 3;

  declare $_titleBack: Image_T;
  declare $_titleTxt: Text_T;
  declare $_leftTxt: Text_T;
  declare $_rightTxt: Text_T;
  declare $_line: Image_T;
  declare $_descTxt: Text_T;

  override f_start(): void {
    super.f_start();
    this.$_width = WIDTH;
    const { $_component } = Manager_T;
    this.$_titleBack = $_component.f_createImage('comN2_titleBg2_png', 3, 31);
    this.f_addChild(this.$_titleBack, this.$_tipUILayer);
    this.$_titleTxt = $_component.f_createText(3, 31, 122, 34, GameColor.$_YELLOW, 22);
    this.f_addChild(this.$_titleTxt, this.$_tipTxtLayer);
    this.$_line = $_component.f_createImage('comN2_line2_png', 6, 0, 397, 3);
    this.f_addChild(this.$_line, this.$_tipUILayer);
    [this.$_leftTxt, this.$_rightTxt] = COLUMN.x.map((x) => this.text(x, COLUMN.y, COLUMN.width));
    this.$_descTxt = this.text(LINE_SPACING, 0, WIDTH - 20);
  }
  private text(x: number, y: number, width: number): Text_T {
    const text = Manager_T.$_component.f_createText(x, y, width, 0, GameColor.$_DEF, 18, 'left');
    text.f_verticalAlign = 'top';
    text.f_lineSpacing = LINE_SPACING;
    this.f_addChild(text, this.$_tipTxtLayer);
    return text;
  }

  override f_setData(entries: readonly AttrVoInfo[], title: string, kind: number = AttrTip.$_TYPE_COMMON): void {
    this.$_titleTxt.f_text = title;
    const lines = entries.map((entry) => `${entry.f_desc(false, null, SEPARATOR)}\n`);
    this.$_leftTxt.f_text = lines.filter((_, i) => i % 2 === 0).join('');
    this.$_rightTxt.f_text = lines.filter((_, i) => i % 2 === 1).join('');
    let bottom = COLUMN.y + Math.ceil(this.$_leftTxt.f_textHeight);
    this.$_line.y = bottom;
    const texts: Readonly<Record<number, string>> = {
      [AttrTip.$_TYPE_SHENQI]: 'shenqi9',
      [AttrTip.$_TYPE_AWAKE]: 'awake4',
    };
    this.$_descTxt.f_htmlText = texts[kind] ? word(texts[kind]) : '';
    if (texts[kind]) {
      this.$_descTxt.y = bottom + 10;
      bottom = this.$_descTxt.y + Math.ceil(this.$_descTxt.f_textHeight);
    }
    this.$_height = bottom + 20;
    this.f_invalidate(InvalidationType_T.$_SIZE);
    this.f_repaint();
  }

  override f_dispose(): void {
    clearParts(this, '$_titleBack', '$_titleTxt', '$_leftTxt', '$_rightTxt', '$_line', '$_descTxt');
    super.f_dispose();
  }
}
