import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ChonzhiViewSkin } from '../skins';
import { ChongzhiItem } from './ChongzhiItem';

const COLUMNS = 3;
/** Sum of the widths of the progress bar's left and right frame. */
const FRAME_WIDTH = 6;

/** Progress to the next VIP level, and the diamond packs. */
export class ChongzhiView extends skinned(EUIView_T, ChonzhiViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    HtmlUtil_T.f_setHtml(this.$_desc, word('chargeIV29'));
    rowsIn(this.$_scroller, ChongzhiItem, { columns: COLUMNS }).show(
      GameManager.cvo.f_getSysCharge().f_getChargeList(),
    );
    this.drawVip();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The new level may arrive after the experience.
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP_EXP, RoleEvent.$_UPDATE_VIP], this.drawVip);
  }

  private drawVip(): void {
    const vip = models.f_getVip();
    const exp = models.$_role?.f_vipExp ?? 0;
    const needed = vip.f_getGoldForNextVip(exp);
    this.$_nowNum.value = vip.lv;
    this.$_needNum.value = needed;
    this.$_nextNum.value = vip.lv + 1;
    this.$_strip.width = ((this.$_stripBack.width - FRAME_WIDTH) * exp) / (exp + needed || 1);
    this.$_stripTxt.text = `${exp}/${exp + needed}`;
    const nextLevelParts = [this.$_vipBack, this.$_needNum, this.$_vipBack2, this.$_vipNextPre, this.$_nextNum];
    for (const part of [...nextLevelParts, this.$_stripBack, this.$_strip, this.$_stripTxt])
      part.visible = !vip.f_isVipMax;
  }
}
