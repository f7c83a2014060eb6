import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { CardType } from '../../../hero/cards/CardType';
import { currentCheckpoint } from '../progress';
import { CheckPointInfoViewSkin } from '../skins';
import type { CheckPointCVO } from '../tables';

/**
 * Describes a checkpoint that the role has not passed: the enemies of the last wave, the rewards, and how difficult it
 * is for the role.
 */
export class CheckPointInfoView extends skinned(ScreenView, CheckPointInfoViewSkin) {
  declare $_cvo: CheckPointCVO;

  override f_show(row: CheckPointCVO = currentCheckpoint()): void {
    this.$_cvo = row;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.$_cvo];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btn);
    controls.$_battle.f_battleCheckPointReq(this.$_cvo.id);
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getBattle(), BattleEvent.$_BATTLE_CP_INFO, this.f_drawCount);
  }

  private f_drawData(): void {
    const { $_cvo: row } = this;
    this.$_name.text = row.$_name;
    this.$_desc.text = row.$_cpDes;
    this.f_drawCount();
    this.f_drawFoes();
    const isEasy = (models.$_role?.f_fight ?? 0) >= row.$_recommendPower;
    this.$_diffImg.source = isEasy ? 'guanqia_putong_png' : 'guanqia_kunnan_png';
    this.$_gains.items = row.$_gains;
    this.$_power.value = row.$_recommendPower;
  }
  private f_drawCount(): void {
    this.$_count.text = word('commonIV98', models.f_getBattle().$_checkPointPassCount);
  }
  private f_drawFoes(): void {
    const cards = GameManager.cvo.f_getCardConfigDicCVO();
    const foes = (this.$_cvo.$_bossIDs.at(-1) ?? []).flatMap((id) => cards.f_getCVO(id) ?? []);
    this.$_foes.items = foes.map((card) => card.f_itemBase);
    for (const [i, icon] of this.$_foes.icons.entries()) {
      icon.hasTip = false;
      if (foes[i].$_type !== CardType.$_BOSS) continue;
      const flag = this.$_flags.addChild(new Image());
      flag.source = 'guanqia_shouling_png';
      flag.x = this.$_foes.x + icon.x;
      flag.y = this.$_foes.y + icon.y + 5;
    }
  }
}
