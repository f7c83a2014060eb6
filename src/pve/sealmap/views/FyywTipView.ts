import { MrmsTipSkin } from '../../../charge/deals/skins';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { Diamond } from '../../../items/icons/Diamond';
import { SealMapConstant } from '../FfywConst';

/** Returns the item that gives an additional challenge, and how many the player owns. */
export const extraChallengeItem = () => {
  const id = GameManager.cvo.f_getFyyw().f_getNumber(SealMapConstant.EXTRA_CHALLENGE_ITEM);
  return { id, row: GameManager.cvo.f_getItem().f_getCvo(id), held: models.f_getItems().f_getCountByBase(id) };
};
export function showExtraChallengeItem(): void {
  const { row, held } = extraChallengeItem();
  if (row) Diamond.f_showItemInfoTips(row, null, held);
}

/** Asks a player without a challenge left whether he wants to use the item that gives an additional one. */
export class FyywTipView extends skinned(ScreenView, MrmsTipSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_no);
    this.button(() => {
      this.close();
      if (extraChallengeItem().held > 0) controls.$_fyyw.f_sendExtraCount();
      else {
        FloatMsg.f_show(word('ffywIV20'));
        showExtraChallengeItem();
      }
    }, this.$_yes);
  }
  f_setData(text: string): void {
    this.$_text.html = text;
  }
}
