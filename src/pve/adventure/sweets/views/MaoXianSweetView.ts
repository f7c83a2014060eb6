import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ItemsConst } from '../../../../items/stores/ItemsConst';
import { MaoXianEvent } from '../../MaoXianConst';
import type { SweetRankInfo } from '../../records';
import { nameOf } from '../portraits';
import { mxwfSweetItemSkin, mxwfSweetSkin } from '../skins';

const model = () => models.f_getMaoXian();

/** Ranking of the players by the value of the sweets that they have given to a hero. */
export class MaoXianSweetView extends skinned(ScreenView, mxwfSweetSkin) {
  declare private list: Rows<SweetRankInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, MaoXianSweetItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MaoXianEvent.$_MXWF_SWEET_RANK], () => this.list.show(model().$_rankList));
  }
  f_setData(card: number): void {
    this.$_name.text = nameOf(card);
    controls.$_maoXian.f_sendOpenSweetRank(card);
  }
}

export class MaoXianSweetItem extends skinned(ScrollerItem2<SweetRankInfo>, mxwfSweetItemSkin) {
  override f_drawData({ $_rank, $_nick, $_heroId, $_sweetValue }: SweetRankInfo): void {
    this.$_place.rank = $_rank;
    this.$_name.text = $_nick;
    this.$_icon.item = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, $_heroId);
    this.$_value.text = `${$_sweetValue}`;
  }
}
