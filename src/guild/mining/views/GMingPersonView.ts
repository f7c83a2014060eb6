import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GMingEvent } from '../GMingConst';
import type { GMingInfo } from '../records';
import { GMingPersonViewSkin } from '../skins';
import { serverOf } from './GMingBattleEndHpItem';

const model = () => models.f_getGMing();

/** Window with the holder of a pit and the button to attack him. */
export class GMingPersonView extends skinned(ScreenView, GMingPersonViewSkin) {
  declare $_point: number;
  declare $_pit: number;
  declare private fightButton: EUIButton | null;

  override f_show(point = model().$_selectPointId, pit = model().$_selectPitId): void {
    this.$_point = point;
    this.$_pit = pit;
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [model().$_selectPointId, this.$_pit];
  }
  private get holder(): GMingInfo | undefined {
    return model().f_getPointInfo(this.$_point, this.$_pit);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_closeBtn);
    this.button(() => FloatMsg.f_show('敬请期待'), this.$_dangBtn).f_setGray(true);
    this.fightButton = this.button(this.f_onFight, this.$_fightBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GMingEvent.$_CHANGE_DATA, GMingEvent.$_MY_DATA], this.f_drawData);
  }
  private f_drawData(): void {
    const { holder } = this;
    this.$_moneyTxtFight.text = word('gMingIV32', model().f_atkCount);
    if (!holder) return;
    this.$_nameTxt.text = word('gMingIV13', serverOf(holder), holder.$_playerName);
    this.$_lvTxt.text = word('gMingIV14', holder.$_playerLv);
    this.$_lvTxt2.text = `${holder.$_playerLv}`;
    this.$_fightImg.value = holder.$_playerFight;
    this.$_posImg.player = holder.player;
    const heroes = holder.f_getItemInfo();
    const icons = [this.$_icon1, this.$_icon2, this.$_icon3, this.$_icon4, this.$_icon5];
    for (const [i, icon] of icons.entries()) {
      icon.visible = !!heroes[i];
      icon.item = heroes[i];
    }
    const { $_myPoint } = model();
    this.fightButton?.f_setGray($_myPoint > 0 && $_myPoint !== this.$_point);
  }

  private f_onFight(): void {
    const { holder } = this;
    if (!holder) return;
    if (holder.$_guildId === models.f_getGuild().id) FloatMsg.f_show(word('gMingIV21'));
    else if (model().f_myInfo?.$_point !== this.$_point) FloatMsg.f_show(word('gMingIV23'));
    else model().f_attack(holder);
  }
  override f_dispose(): void {
    this.fightButton = null;
    super.f_dispose();
  }
}
