/*
 * Shows the grand prizes of the dialog's activity, four to a row, and sends the player's choice to
 * the server. The base class supplies the list and this class its columns, item class and the
 * action for a choice. The list is filled after the base class has set up its parts.
 */
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type GrandPrize, GrandPrizeItem, PrizeChoice } from '../../PrizeChoice';
import { xynd2Skin } from '../skins';

class XyndChooseItem extends GrandPrizeItem {
  override f_configUI(): void {
    super.f_configUI();
    this.$_icon.minCount = 0;
  }
  override f_drawData(prize: GrandPrize): void {
    super.f_drawData(prize);
    this.$_light.effect = prize.$_eff;
  }
}

/** The dialog in which the player chooses the grand prize. */
export class XyndChooseView extends skinned(PrizeChoice, xynd2Skin) {
  protected get columns(): number {
    return 4;
  }
  protected get itemClass(): typeof GrandPrizeItem {
    return XyndChooseItem;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.prizes.show(models.f_getXynd().f_grandPrizes(this.id));
  }
  protected choose(awardId: number): void {
    // An id of 0 means that no prize is selected. The dialog then stays open, so the player can
    // still choose.
    if (!awardId) {
      FloatMsg.f_show(word('xyndIV2'));
      return;
    }
    controls.$_xynd.f_eggChoose(awardId);
    this.close();
  }
}
