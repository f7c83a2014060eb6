import { seeToday } from '../../../activity/framework/seen';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { zhouka1Skin } from '../skins';
import type { ZhoukaCVO } from '../tables';
import { ZhoukaEvent } from '../ZhoukaConst';
import type { ZhoukaModel } from '../ZhoukaModel';

const DAY = 86_400;
/** Left edge of the rewards for one to four rewards. More rewards can be scrolled. */
const GAINS_POSITIONS = [312, 242, 192, 122];

/** The selected weekly card. Shows its immediate rewards before the purchase, and its daily rewards afterwards. */
export class ZhoukaView extends skinned(PersistentView, zhouka1Skin) {
  private id = 0;
  declare private claimButton: EUIButton;

  private get model(): ZhoukaModel {
    return models.f_getZhouka();
  }
  private get row(): ZhoukaCVO | undefined {
    return this.model.f_bought ?? GameManager.cvo.f_getZhouka().f_getInfo(this.id);
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }

  override f_configUI(): void {
    super.f_configUI();
    seeToday(SaveDataUtil.$_ZHOUKA_SIGN);
    this.model.f_repaint();
    this.button(this.f_close, this.$_close);
    this.button(() => explain(word('zhoukaIV1'), true), this.$_tip);
    this.button(this.f_onBuy, this.$_buy);
    this.claimButton = this.button(this.f_onClaim, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ZhoukaEvent.$_INFO], this.draw);
  }
  override f_show(id: number): void {
    super.f_show();
    this.id = id;
    this.draw();
  }

  private draw(): void {
    const { row } = this;
    if (!row) return;
    const { f_bought, f_isReady, f_endTime } = this.model;
    const isBought = !!f_bought;
    this.$_ground.url = GameManager.$_path.f_getZhoukapath(row.$_bg, 'png');
    this.$_title.source = `${row.$_title}_png`;
    this.$_prize.source = `${row.$_pic0}_png`;
    this.$_card.source = `${row.$_pic1}_png`;
    this.$_hua0.html = isBought ? '' : row.$_hua0;
    this.$_hua1.html = isBought ? '' : row.$_hua1;
    this.$_hua2.html = row.$_hua2;
    this.$_note.text = isBought ? '' : word('zhoukaIV5');
    this.$_time.end = f_endTime;
    const gains = isBought ? row.$_gain_seven : row.$_gain_jihuo;
    this.$_gains.x = GAINS_POSITIONS[gains.length - 1] ?? GAINS_POSITIONS[3];
    this.$_gains.items = gains;
    this.$_gains.effects = isBought ? row.$_gain_seven_eff : row.$_gain_jihuo_eff;
    this.$_buy.visible = !isBought;
    this.$_price.value = controls.$_charge.f_getChargeImgText(row.$_money);
    this.$_claim.visible = isBought;
    // On the last day of the round, the button does not change its label after the claim.
    const isClaimLabel = f_isReady || this.model.f_updateTime() <= DAY;
    this.$_claimLabel.source = isClaimLabel ? 'label_btn_lqjl_png' : 'label_btn_ylq_png';
    this.claimButton.f_setGray(!f_isReady);
    this.$_light.visible = f_isReady;
  }

  private f_onBuy(): void {
    const { row } = this;
    if (row && this.model.f_isOffered(row.id)) controls.$_charge.f_normalPay(row);
    else FloatMsg.f_show(word('activityIV29'));
  }
  private f_onClaim(): void {
    if (this.model.f_isReady) controls.$_zhouka.f_getzhoukaInfo();
    else FloatMsg.f_show(word('zhoukaIV4'));
  }

  /** Leads back to the list of cards. If the player has bought a card, the list is empty, so it closes, too. */
  private f_close(): void {
    this.close();
    if (this.model.f_bought) Manager_T.$_view.f_hide(ViewId.ZHOUKA_PANEL, true);
  }
}
