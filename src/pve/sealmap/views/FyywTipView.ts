import { MrmsTipSkin } from '../../../charge/deals/skins';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { Diamond } from '../../../items/icons/Diamond';
import { FfywLabel } from '../FfywConst';

/** Returns the item for additional challenges, and how many the player owns. */
export const moreItem = () => {
  const id = GameManager.cvo.f_getFyyw().f_getNumber(FfywLabel.MORE);
  return { id, row: GameManager.cvo.f_getItem().f_getCvo(id), held: models.f_getItems().f_getCountByBase(id) };
};
export function showMoreItem(): void {
  const { row, held } = moreItem();
  if (row) Diamond.f_showItemInfoTips(row, null, held);
}

/** Offers the item for an additional challenge when none is left. */
export class FyywTipView extends skinned(ScreenView, MrmsTipSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_no);
    this.button(() => {
      this.close();
      if (moreItem().held > 0) controls.$_fyyw.f_sendExtraCount();
      else {
        FloatMsg.f_show(word('ffywIV20'));
        showMoreItem();
      }
    }, this.$_yes);
  }
  f_setData(text: string): void {
    this.$_text.html = text;
  }
}
