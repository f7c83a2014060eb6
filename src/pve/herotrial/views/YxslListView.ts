import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { yxsl2Skin } from '../skins';

/**
 * Tally of a hero trial. Shows the damage so far, the reward level that it has reached, and the progress to the next
 * level. It is visible during the fight and on the result screen.
 */
export class YxslListView extends skinned(EUIView_T, yxsl2Skin) {
  declare $_btnShow: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.$_heroIcon.item = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.f_getMonsterId())?.f_itemCvo;
    this.$_btnShow = this.button(this.f_onShow, this.$_showbtn);
    this.$_btnShow.f_setEnable(this.$_bg.visible);
  }
  /** Returns the card of the boss. */
  f_getMonsterId(): number {
    const { $_chooseId } = models.f_getYxsl();
    return GameManager.cvo.f_getYxsl().f_getSinglyInfo($_chooseId)?.$_monsterid ?? 0;
  }
  /** Shows the rewards of the current level. */
  protected f_onShow(): void {
    open(ViewId.YXSL_SHOW);
  }

  /** `isOn` is true during the fight. On the result screen, there is no background, and the button is grey. */
  f_setViewBg(isOn: boolean): void {
    this.$_bg.visible = isOn;
    this.$_btnShow?.f_setEnable(isOn);
  }
  /** Updates the tally. `goal` is the upper limit of the level, `progress` is from 0 to 1. */
  f_setViewData(damage: number, goal: number, level: string, progress: number): void {
    this.f_drawTally(`${damage}/${goal}`, damage ? level : '0', progress);
  }
  protected f_drawTally(score: string, level: string, progress: number): void {
    this.$_bartext.text = score;
    this.$_lvtext.text = level;
    this.$_lightbar.width = progress * this.$_drakbar.width;
  }
  /** Shows the final damage and reports it to the server. */
  f_showAinm(): void {
    const { $_score, $_chooseLv, $_chooseId, per } = models.f_getYxsl();
    const goal = GameManager.cvo.f_getYxsl().f_getLevel($_chooseId, $_chooseLv)?.$_hurtup ?? 0;
    this.f_setViewData($_score, goal, `${$_chooseLv}`, per);
    controls.$_yxsl.f_YxslHurtInfo($_chooseId, $_score);
  }
}
