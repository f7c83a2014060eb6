import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import type { EngineEvent } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { word } from '../../../../framework/LangManager_T';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../../framework/ui/scroll/ScrollerContainer2';
import { ViewOpenType_T } from '../../../../framework/ui/ViewConst';
import { ItemSelectItem } from '../../../../hero/equipment/views/ItemSelectItem';
import { ItemSelectView } from '../../../../hero/equipment/views/ItemSelectView';
import type { Diamond } from '../../../../items/icons/Diamond';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { unwornPieces } from '../SpiritEquipModel';
import { wearPiece } from './wearing';

/** Lets the player choose a piece for a slot of the selected spirit. Any piece fits into any slot. */
export class SpiritEquipWearEqmView extends ItemSelectView {
  /** The slot, 1 to 4. */
  $_equipPos = 0;

  protected override makeList(): ScrollerContainer2 {
    this.$_descTxt.html = word('spiritEquipIV6');
    return rowsIn(this.$_scroller, SpiritEquipWearEqmItem);
  }
  override f_show(slot = 1): void {
    super.f_show();
    this.$_equipPos = models.f_getSpiritEquip().$_selectEquipPos = slot;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_getBackData(): unknown[] {
    return [this.$_equipPos];
  }
  override f_getDatas(): ItemsModelInfo[] {
    const quality = ({ cvo }: ItemsModelInfo) => cvo?.f_quality ?? 0;
    const pieces = unwornPieces().sort((a, b) => quality(b) - quality(a) || b.f_fight - a.f_fight);
    this.$_descTxt.visible = !pieces.length;
    return pieces;
  }
  override f_onClickCloseBtn(): void {
    this.close();
  }
  /** Going back from the target of the link leads to the spirit screen. */
  override f_onLink({ data }: EngineEvent): void {
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
  }
}

/** A piece that the spirit can wear. */
export class SpiritEquipWearEqmItem extends ItemSelectItem {
  private icon: Diamond | null = null;

  override f_drawData(): void {
    const { $_info: info } = this;
    if (!info?.cvo) return;
    this.icon ??= this.makeIcon();
    this.icon.f_info = info;
    this.$_descTxt.html = info.cvo.f_colorName;
    const model = models.f_getSpiritEquip();
    this.f_updateFcScore(model.f_getItemAttr(info).f_fight, info.cvo.f_quality);
    const spirit = models.f_getJingLing().f_selectInfo;
    this.$_redImg.visible = model.f_posItemRed(spirit, model.$_selectEquipPos, info.id);
  }
  override f_onClickBtn(): void {
    const { $_info: info } = this;
    if (!info) return;
    wearPiece(models.f_getJingLing().f_selectInfo, models.f_getSpiritEquip().$_selectEquipPos, info.id, true);
    this.close();
  }
}
