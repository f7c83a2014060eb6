import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { VipCardSkin } from '../skins';

const BAR = 450;
/**
 * Layout of the text "N more until VIP level M": start and width of the digits, and the distances to the following
 * parts.
 */
const REQUIREMENT_LAYOUT = { x: 240, digit: 24, gap: 3, word: 215, level: 53 };

/** Progress to a VIP level. */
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
    const done = f_isVipMax ? row.$_glod : exp;
    this.$_progress.text = `${done}/${row.$_glod}`;
    this.$_bar.width = Math.floor(Math.min(1, done / row.$_glod) * BAR);
    this.$_bar.visible = this.$_bar.width > 0;

    this.$_need.visible = !f_isVipMax && level > lv;
    const needed = Math.max(0, row.$_glod - exp);
    this.$_needNum.value = needed;
    this.$_needText.x = REQUIREMENT_LAYOUT.x + REQUIREMENT_LAYOUT.digit * `${needed}`.length + REQUIREMENT_LAYOUT.gap;
    this.$_nextWord.x = this.$_needText.x + REQUIREMENT_LAYOUT.word;
    this.$_nextLv.x = this.$_nextWord.x + REQUIREMENT_LAYOUT.level;
    this.$_nextLv.value = level;
  }
}
