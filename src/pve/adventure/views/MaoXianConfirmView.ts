import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { mxwf08Skin } from '../skins';
import type { MaoXianMissionCVO } from '../tables';

/** Shows the heroes who will explore a mission, and asks the player to confirm. */
export class MaoXianConfirmView extends skinned(ScreenView, mxwf08Skin) {
  private cvo: MaoXianMissionCVO | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_heroes.items = models
      .f_getItems()
      .f_getHeroStore()
      .f_getBattleList()
      .flatMap((hero) => hero ?? []);
    this.button(this.enter, this.$_ok);
    this.button(this.close, this.$_cancel);
  }
  setCvo(mission: MaoXianMissionCVO): void {
    this.cvo = mission;
  }
  private enter(): void {
    if (this.cvo) controls.$_maoXian.f_sendEnter(this.cvo.id, 0, () => FloatMsg.f_show(word('dungeonIV23')));
    this.close();
  }
}
