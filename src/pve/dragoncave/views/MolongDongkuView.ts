import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned, stage } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MolongkuEvent, MolongLabel } from '../MolongConst';
import { occupy } from '../occupy';
import { caveMoney, outputOf, showItem } from '../output';
import type { MolongHoleInfo } from '../records';
import { MolongDongkuItemSkin, MolongDongkuViewSkin } from '../skins';
import type { MolongkuHoleLossCVO } from '../tables';

const model = () => models.f_getMolong();
const table = () => GameManager.cvo.f_getMolong();

/** The player chooses here for how long he occupies a hole. If he already occupies it, he can extend the time. */
export class MolongDongkuView extends skinned(ScreenView, MolongDongkuViewSkin) {
  declare private options: Rows<MolongkuHoleLossCVO>;

  override f_show(hole?: MolongHoleInfo): void {
    if (hole) this.f_setData(hole);
    super.f_show();
  }
  f_setData(hole: MolongHoleInfo): void {
    model().$_dongkuHoleId = hole.$_holeId;
    this.drawLater(this.drawHole);
  }
  override f_getBackData(): unknown[] {
    return [model().f_dongkuHole];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.options = rowsIn(this.$_scroller, MolongDongkuItem);
    this.button(this.close, this.$_btnCloseBack);
    this.drawHole();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The list of holes also tells whether the player has got the hole. Otherwise he might pay again.
    const { $_UPD_HOLE_DETAIL, $_UPD_HOLE_LIST } = MolongkuEvent;
    this.follow(model(), [$_UPD_HOLE_DETAIL, $_UPD_HOLE_LIST], this.drawHole);
  }
  private drawHole(): void {
    const hole = model().f_dongkuHole;
    showItem(this.$_moneyIcon, table().f_number(MolongLabel.MONEY) || caveMoney()?.$_itemId);
    this.$_count1Txt.text = word('molongkuIV17', outputOf(hole.$_holeId)?.f_showNum ?? 0);
    // A time in the past, because an empty hole has a remaining time of zero.
    this.$_cdTxt.end = hole.$_ownEndTs || 1;
    this.options.show(table().f_holeLoss.f_values);
  }
}

/** An option: a duration and its price. */
class MolongDongkuItem extends skinned(ScrollerItem2<MolongkuHoleLossCVO>, MolongDongkuItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.choose, this.$_btnBack);
  }
  /** How often the player can still use the option in this hole. */
  private get usesLeft(): number {
    return (this.$_data?.$_count ?? 0) - model().f_dongkuHole.f_typeCnt(this.$_data?.id ?? 0);
  }
  override f_drawData({ $_name, $_timeCd, $_loss }: MolongkuHoleLossCVO): void {
    this.$_nameTxt.text = $_name;
    this.$_descTxt.text = word('molongkuIV21', $_timeCd);
    this.$_countTxt.text = word('molongkuIV9', this.usesLeft);
    this.$_btnBack.word = word(model().f_dongkuHole.$_ownRid ? 'caveProlong' : 'caveOccupy');
    this.$_btnBack.back = this.usesLeft > 0 ? Pic.BUTTON : Pic.BUTTON_GREY;
    this.$_btnBack.touchEnabled = this.$_btnBack.touchChildren = this.usesLeft > 0;
    const money = $_loss && GameManager.cvo.f_getMoneyIcon().f_getByItem($_loss.$_baseId);
    this.$_moneyIcon.source = money?.$_source ?? '';
    this.$_moneyNumTxt.text = $_loss?.num ? `${$_loss.num}` : '';
  }
  private choose(): void {
    if (!this.$_data || this.usesLeft <= 0) return;
    occupy(this.$_data);
    // The same button then extends the time. So ignore the second tap of a double tap, which would pay again.
    stage.input.screenChanged();
  }
}
