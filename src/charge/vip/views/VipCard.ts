import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { VipCardSkin } from '../skins';

/** Width of the full progress bar. */
const BAR_WIDTH = 450;
/**
 * Layout of the line "recharge N more diamonds to become VIP M": x and width of the digits of N, space after them, and
 * widths of the two pictures between N and M.
 */
const REQUIREMENT_LAYOUT = { x: 240, digit: 24, gap: 3, text: 215, vip: 53 };

/** A card that shows the progress to a VIP level. */
export class VipCard extends skinned(EUIView_T, VipCardSkin) {
  f_setData(level: number): void {
    const table = GameManager.cvo.f_getVip();
    const row = table.f_getCVO(level);
    const { lv, f_isVipMax } = models.f_getVip();
    const exp = models.$_role?.f_vipExp ?? 0;
    if (!row) return;
    this.$_cardBack.source = `${row.$_back}_png`;
    this.$_desc1.source = `${row.$_awardDesc1}_png`;
    this.$_desc2.source = `${row.$_awardDesc2}_png`;
    this.$_desc2.x = this.$_desc1.x + row.$_award1Len;
    this.$_lv.value = level;
    const reached = f_isVipMax ? row.$_glod : exp;
    this.$_progress.text = `${reached}/${row.$_glod}`;
    this.$_bar.width = Math.floor(Math.min(1, reached / row.$_glod) * BAR_WIDTH);
    this.$_bar.visible = this.$_bar.width > 0;

    this.$_need.visible = !f_isVipMax && level > lv;
    const needed = Math.max(0, row.$_glod - exp);
    this.$_needNum.value = needed;
    this.$_needText.x = REQUIREMENT_LAYOUT.x + REQUIREMENT_LAYOUT.digit * `${needed}`.length + REQUIREMENT_LAYOUT.gap;
    this.$_nextWord.x = this.$_needText.x + REQUIREMENT_LAYOUT.text;
    this.$_nextLv.x = this.$_nextWord.x + REQUIREMENT_LAYOUT.vip;
    this.$_nextLv.value = level;
  }
}
