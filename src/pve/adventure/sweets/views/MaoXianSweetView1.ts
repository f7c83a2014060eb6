import { GameManager } from '../../../../core/GameManager';
import { goTo } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MaoXianConst, MaoXianEvent } from '../../MaoXianConst';
import { nameOf, portraitOf } from '../portraits';
import { mxwf011Skin, mxwf012Skin } from '../skins';

const BAR_WIDTH = 254;
/** Centre of the name, and the distance to the ornaments on both sides, in pixels. */
const NAME_CENTRE = 359;
const GAP = 9;
const model = () => models.f_getMaoXian();
/** Value of the sweets that the player has given to a hero. */
const sweetValueOf = (card: number) => model().f_getSweetInfo(card)[1];

/** List of the heroes to whom the player can give sweets, with the value of those that he has given. */
export class MaoXianSweetView1 extends skinned(ScreenView, mxwf011Skin) {
  declare private list: Rows<number>;
  private isSorted = false;

  override f_configUI(): void {
    super.f_configUI();
    controls.$_maoXian.f_sendOpenMXSweetView();
    this.list = rowsIn(this.$_scroller, MaoXianSweerItem1);
    this.drawHeroes();
    this.button(this.sort, this.$_btn, this.$_btnLb, this.$_arrow);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MaoXianEvent.$_MXWF_SWEET_INFO], this.drawHeroes);
  }
  private drawHeroes(): void {
    const heroes = [...GameManager.cvo.f_getCardConfigDicCVO().f_getSweetNpcList()];
    this.list.show(this.isSorted ? heroes.sort((a, b) => sweetValueOf(b) - sweetValueOf(a)) : heroes);
  }
  /**
   * Sorts the heroes by the value of the sweets that the player has given them. The original order returns when the
   * screen opens again.
   */
  private sort(): void {
    if (this.isSorted) return;
    this.isSorted = true;
    this.drawHeroes();
  }
}

/** A hero in the list. The data is his card. */
export class MaoXianSweerItem1 extends skinned(ScrollerItem2<number>, mxwf012Skin) {
  override f_initUI(): void {
    this.button(this.open, this.$_bg);
  }
  override f_drawData(card: number): void {
    const value = sweetValueOf(card);
    this.$_head.url = portraitOf(card);
    this.$_name.text = nameOf(card);
    const { width } = this.$_name;
    this.$_name.x = NAME_CENTRE - width / 2;
    this.$_f1.x = this.$_name.x - GAP;
    this.$_f2.x = this.$_name.x + width + GAP;
    this.$_value.text = `${value}/${MaoXianConst.$_MAX_SWEET}`;
    this.$_progress.width = (BAR_WIDTH * value) / MaoXianConst.$_MAX_SWEET;
    this.$_progress.visible = value > 0;
  }
  private open(): void {
    if (this.$_data) goTo(ViewId.MAO_XIAN_SWEET_INFO1, this.$_data);
  }
}
