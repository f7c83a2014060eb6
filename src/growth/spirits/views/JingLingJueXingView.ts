/*
 * Draws the awakening page and asks for the next awakening when its button is tapped. The full
 * drawing ends with the drawing of the costs, which the base class also calls alone when red dots
 * change, so the switch between costs and the image for the maximum is made in one place. The tap
 * handler checks owner, limit and costs itself and does not rely on how the button was last drawn.
 */
import { GainLossVO } from '../../../core/config/GainLossVO';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import { JingLingConst } from '../JingLingConst';
import { JingLingUpStarCMD } from '../messages';
import type { JingLingInfo } from '../records';
import { JingLingJueXingSkin } from '../skins';
import { awakeningChanges, drawStars } from './awakening';
import { CostList } from './costList';
import { GrowthTab } from './GrowthTab';

/** Tab of the spirit screen for awakenings. */
export class JingLingJueXingView extends skinned(GrowthTab, JingLingJueXingSkin) {
  declare private list: CostList;
  declare private awakenButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.list = new CostList(this.$_scroller);
    this.$_btnTxt.text = word('jinglingIV42');
    this.awakenButton = this.button(this.f_onBtnClick, this.$_btnBg, this.$_btnTxt);
    this.awakenButton.f_redImg = this.$_btnRed;
  }
  protected override f_drawData(info: JingLingInfo): void {
    const { cvo, $_jueXingLv: stars } = info;
    if (!cvo) return;
    // False if `info` is the placeholder for a hero who wears no spirit. The page then shows no values.
    const isKnown = info.$_isMy || this.$_model.$_fromBookLink;
    const isFullyAwakened = stars >= cvo.$_jueXingBigLv;
    // With 2 of 5 stars the changes run from 2 to 3. With 5 of 5, or for the placeholder, null is
    // passed because there is no next state to show.
    const [share, help, bonus] = awakeningChanges(cvo, stars, isKnown && !isFullyAwakened ? stars + 1 : null);
    if (!isKnown) [share.before, bonus.before] = ['0%', '0'];
    drawChanges(this.$_rowLayer, [share, { ...help, after: null }, bonus]);
    drawStars(this.$_starsLayer, stars);
    const starsForSkill = cvo.f_skillUnLockSkillLv() ?? 0;
    // The value is divided by 100 and rounded, so 1250 is shown as 13.
    this.$_txt5.text =
      stars < starsForSkill
        ? word('jinglingIV18', starsForSkill)
        : word('jinglingIV31', Math.round(cvo.f_getSkillAddPer(stars) / 100));
    this.f_drawCosts(info);
    this.awakenButton.f_setGray(!info.$_isMy);
  }
  protected override f_drawCosts(info: JingLingInfo): void {
    // Without a table entry the limit is 0. The spirit then counts as fully awakened, and no costs
    // are requested.
    const isFullyAwakened = info.$_jueXingLv >= (info.cvo?.$_jueXingBigLv ?? 0);
    for (const part of [this.$_unUseImg1, this.$_scroller]) part.visible = !isFullyAwakened;
    this.awakenButton.f_visible = !isFullyAwakened;
    this.$_bigLevelImg.visible = isFullyAwakened;
    const red = this.$_model.f_getJingLingRed(info.pos);
    this.$_btnRed.visible = !isFullyAwakened && !!(red & JingLingConst.$_RED_JUEXING);
    if (!isFullyAwakened) this.list.show(info.f_getJueXingCost());
  }
  f_onBtnClick(): void {
    const { $_info: info } = this;
    // The pending check keeps a second tap from sending the request again before the first one is
    // settled.
    if (!info?.$_isMy || info.$_jueXingLv >= (info.cvo?.$_jueXingBigLv ?? 0) || isPending(JingLingUpStarCMD)) return;
    if (GainLossVO.f_isAllEnough(info.f_getJueXingCost(), true, true)) controls.$_jingLing.f_upJueXing(info.pos);
  }
}
