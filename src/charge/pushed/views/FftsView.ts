import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import { fftsSkin } from '../skins';
import type { FftsResCVO } from '../tables';

/** Link id of the recharge screen. */
const RECHARGE_LINK = 3100;
/**
 * X offsets of the three pictures that show the VIP level at the end of the headline: the word "VIP" and up to two
 * digits. The offsets are relative to the word.
 */
const VIP_OFFSETS = [0, 56, 73];
/** Space between the text of the headline and the VIP level. */
const VIP_GAP = 8;
/** Width of the three pictures including `VIP_GAP`. */
const VIP_WIDTH = 106;
/** X positions of the text and of the three pictures if the player has already reached the VIP level. */
const REACHED_LAYOUT = { text: 74, vip: [285, 341, 358] };

const model = () => models.f_getFufeits();

/** Window with a recharge offer. */
export class FftsView extends skinned(PersistentView, fftsSkin) {
  declare private offer: FftsResCVO | undefined;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getFftsPath('bg', 'png');
    this.button(this.goBack, this.$_close);
    this.button(this.openMainLink, this.$_btnBack, this.$_advisedes1);
    model().f_see();
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_icon, EventType.TOUCH_TAP, this.openMainLink);
    this.f_addE(this.$_des1, EventType.TOUCH_TAP, this.openSecondLink);
  }

  private draw(): void {
    this.offer = model().f_isOpen() ? model().f_offer : undefined;
    const { offer } = this;
    if (!offer) return;
    this.$_iconEffect.effect = offer.$_iconEff;
    this.$_icon.source = `${offer.$_icon}_png`;
    this.$_des0.html = offer.$_vip ? StringUtil_T.f_substitute(offer.$_text1, model().f_missing(offer)) : offer.$_text1;
    this.$_des1.html = offer.$_text2;
    this.$_advisedes0.html = offer.$_text3;
    this.$_advisedes1.html = offer.$_text4;
    this.drawVip(offer.$_vip);
  }
  private drawVip(level: number): void {
    const parts = [this.$_vipImgae0, this.$_vipImgae1, this.$_vipImgae2];
    const digits = `${level}`.split('');
    for (const [i, part] of parts.entries()) part.visible = level > 0 && i <= digits.length;
    for (const [i, digit] of digits.entries()) parts[i + 1].source = `${NumImageConfig.$_TYPE_VIP}${digit}_png`;
    if (!level) return;
    const isReached = models.f_getVip().lv >= level;
    this.$_des0.x = isReached ? REACHED_LAYOUT.text : (this.width - this.$_des0.width - VIP_WIDTH) / 2;
    const vipX = this.$_des0.x + this.$_des0.width + VIP_GAP;
    for (const [i, part] of parts.entries()) part.x = isReached ? REACHED_LAYOUT.vip[i] : vipX + VIP_OFFSETS[i];
  }

  private openMainLink(): void {
    const { offer } = this;
    if (!offer) return;
    if (offer.$_link === RECHARGE_LINK) models.f_getCharge().f_openChargeView();
    else ViewLinkCVO.f_gotoTo(offer.$_link);
    this.goBack();
    if (offer.$_pos[0]) open(ViewId.FFTS_GUIDE, offer.$_onlyid);
  }
  private openSecondLink(): void {
    const { offer } = this;
    if (!offer) return;
    if (offer.$_link1 === RECHARGE_LINK) models.f_getCharge().f_openChargeView();
    else if (offer.$_vip) goTo(ViewId.CHONGZHI, ActivityConst.$_VIP, offer.$_vip);
    else ViewLinkCVO.f_gotoTo(offer.$_link1);
    this.goBack();
  }
}
