/*
 * Draws one card of the board and turns it on a tap. Whether a card is open is known to the model
 * alone: `f_updateIocn` derives the visible parts from it, so the board can call it again after
 * each change. A tap needs a chosen prize and a current row; then the card is turned if the player
 * holds the cost item, else the buying dialog opens for this card.
 */
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FlipCost } from '../FanpaiConst';
import { fanpai5ItemSkin } from '../skins';
import type { FanpaiResVO } from '../tables';
import { FanpaiBuyView } from './FanpaiBuyView';

const model = () => models.f_getFanpai();

/** A card of the board. */
export class FanpaiItem extends skinned(EUIView_T, fanpai5ItemSkin) {
  constructor(
    /** Card number, 1-based. */
    readonly $_index: number,
    private readonly row: FanpaiResVO,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.source = `${this.row.$_gezi}_png`;
    this.$_gezi.source = `${this.row.$_gezi1}_png`;
    this.button(this.f_openView, this.$_toucherlayer);
    this.f_updateIocn();
  }
  f_updateIocn(): void {
    const card = model().f_getCard(this.$_index);
    this.$_gezi.visible = this.$_icon.visible = !!card;
    this.$_icon.item = card && [card.baseid, card.count];
    // An open card loses its touch layer, so a second tap cannot turn it again.
    this.$_toucherlayer.visible = !card;
  }

  private f_openView(): void {
    const { f_row: row } = model();
    if (!model().$_index) FloatMsg.f_show(word('fanpaiIV12'));
    else if (!row) FloatMsg.f_show(word('fkgwcIV12'));
    else if (row.$_loss_items?.f_selfCount) model().f_turn(this.$_index, FlipCost.ITEM);
    else Manager_T.$_tip.f_show(FanpaiBuyView).f_setData(this.$_index);
  }
}
