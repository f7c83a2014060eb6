import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MaoXianEvent } from '../../MaoXianConst';
import { nameOf, portraitOf } from '../portraits';
import { mxwfWeekSweetItemSkin, mxwfWeekSweetSkin } from '../skins';

const COLUMNS = 3;
const model = () => models.f_getMaoXian();
const heroes = () => GameManager.cvo.f_getCardConfigDicCVO().f_getSweetNpcList();

/**
 * List of the heroes. Each row names the player whose sweets for this hero have the highest total value. No button opens
 * this screen.
 */
export class MaoXianWeekSweetView extends skinned(ScreenView, mxwfWeekSweetSkin) {
  declare private list: Rows<number>;

  override f_configUI(): void {
    super.f_configUI();
    controls.$_maoXian.f_sendOpenMXSweetView();
    this.list = rowsIn(this.$_scroller, MaoXianWeekSweetItem, { columns: COLUMNS });
    this.drawHeroes();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MaoXianEvent.$_MXWF_SWEET_INFO], this.drawHeroes);
  }
  private drawHeroes(): void {
    this.list.show(heroes());
    this.$_txt2.text = `${model().$_sweetCount}/${heroes().length}`;
  }
}

/** A hero in the list. The data is his card. */
export class MaoXianWeekSweetItem extends skinned(ScrollerItem2<number>, mxwfWeekSweetItemSkin) {
  override f_initUI(): void {
    this.button(() => this.$_data && open(ViewId.MAO_XIAN_SWEET, this.$_data), this.$_click);
    this.button(() => this.$_data && open(ViewId.MAO_XIAN_SWEET_ITEM_SELECT, this.$_data), this.$_gift);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), MaoXianEvent.$_MXWF_SWEET_SINGLE, (card?: number) => {
      if (!card || card === this.$_data) this.f_invalidate(InvalidationType_T.$_DATA);
    });
  }
  override f_drawData(card: number): void {
    const [leader, value] = model().f_getSweetInfo(card);
    this.$_head.url = portraitOf(card);
    this.$_name.text = nameOf(card);
    this.$_top.text = leader || word('maoXianIV16');
    this.$_value.text = `${value}`;
  }
}
