import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { PrizeChoice } from '../../PrizeChoice';
import { xynd2Skin } from '../skins';

/** The dialog for choosing the grand prize of the machine. */
export class XyndChooseView extends skinned(PrizeChoice, xynd2Skin) {
  protected get columns(): number {
    return 4;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.prizes.show(models.f_getXynd().f_grandPrizes(this.id));
  }
  protected choose(award: number): void {
    if (!award) {
      FloatMsg.f_show(word('xyndIV2'));
      return;
    }
    controls.$_xynd.f_eggChoose(award);
    this.close();
  }
}
