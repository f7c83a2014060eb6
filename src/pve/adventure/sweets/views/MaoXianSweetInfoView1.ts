import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { playSound } from '../../../../core/resources/playSound';
import { EventType, skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { coverScreen } from '../../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MaoXianConst, MaoXianEvent } from '../../MaoXianConst';
import { largePictureOf, likedSweetsOf, nameOf } from '../portraits';
import { mxwf04Skin, mxwfGiftSkin } from '../skins';
import { MaoXianSweetItemSelectView } from './MaoXianSweetItemSelectView';

const COLUMNS = 5;
const BAR_WIDTH = 254;
type OwnedSweet = readonly [item: number, count: number];

const countOf = (item: number) => models.f_getItems().f_getMaoXianStore().f_getCountByBase(item);

/** A hero, with the sweets that the player owns and the hero likes. A tap on a sweet gives it to the hero. */
export class MaoXianSweetInfoView1 extends skinned(ScreenView, mxwf04Skin) {
  /** Card of the hero that receives the sweet. */
  static selectId = 0;

  declare private card: number;
  declare private list: Rows<OwnedSweet>;

  override f_show(card: number): void {
    this.card = card;
    MaoXianSweetInfoView1.selectId = card;
    MaoXianSweetItemSelectView.$_selectId = card;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.card];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getMaoXian('bgSweet', 'jpg');
    this.$_hero.url = largePictureOf(this.card);
    this.$_name.text = nameOf(this.card);
    this.list = rowsIn(this.$_scroller, MaoXianGiftDiamond, { columns: COLUMNS });
    this.drawValue();
    this.drawSweets();
    this.button(this.goBack, this.$_backBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The values that the list has requested may arrive after the player has already opened this screen.
    const { $_MXWF_SWEET_SINGLE, $_MXWF_SWEET_INFO } = MaoXianEvent;
    this.follow(models.f_getMaoXian(), [$_MXWF_SWEET_SINGLE, $_MXWF_SWEET_INFO], this.drawValue);
    this.followHoldings(this.drawSweets);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
  private drawValue(): void {
    const [, value] = models.f_getMaoXian().f_getSweetInfo(this.card);
    this.$_valueLb.text = `${value}/${MaoXianConst.$_MAX_SWEET}`;
    this.$_value.width = (BAR_WIDTH * value) / MaoXianConst.$_MAX_SWEET;
    this.$_value.visible = value > 0;
  }
  private drawSweets(): void {
    this.list.show(
      likedSweetsOf(this.card).flatMap((item): OwnedSweet[] => (countOf(item) ? [[item, countOf(item)]] : [])),
    );
  }
}

/** A sweet that the player can give. */
export class MaoXianGiftDiamond extends skinned(ScrollerItem2<OwnedSweet>, mxwfGiftSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_sweet, EventType.TOUCH_TAP, this.give);
  }
  override f_drawData([item, count]: OwnedSweet): void {
    this.$_icon.item = [item, count];
  }
  private give(): void {
    if (this.$_data) controls.$_maoXian.f_sendGift(MaoXianSweetInfoView1.selectId, this.$_data[0]);
    playSound('btn_click');
  }
}
