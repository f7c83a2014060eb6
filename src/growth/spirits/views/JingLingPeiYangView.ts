/*
 * Draws the cultivation level of a spirit, the bonuses of its helpers and the costs of the next
 * level. The full drawing includes the costs, which the base class also draws alone when red dots
 * change. Both compare the level with the limit in the table to decide whether there is a next
 * level.
 */
import { skinned } from '../../../engine';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import { JingLingConst } from '../JingLingConst';
import type { JingLingInfo } from '../records';
import { JingLingPeiYangSkin } from '../skins';
import { CostList } from './costList';
import { GrowthTab } from './GrowthTab';
import { helperChanges, helpText } from './helpers';

/**
 * Tab of the spirit screen for cultivation: heroes help a spirit and make it stronger. The game does not have this
 * function yet, so the spirit screen hides the tab.
 */
export class JingLingPeiYangView extends skinned(GrowthTab, JingLingPeiYangSkin) {
  declare private list: CostList;
  declare private cultivateButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.list = new CostList(this.$_scroller);
    this.cultivateButton = this.button(() => {}, this.$_btnBg, this.$_btnTxt);
    this.cultivateButton.f_redImg = this.$_btnRed;
  }
  protected override f_drawData(info: JingLingInfo): void {
    const level = info.$_peiYangLv;
    // Without a table entry the limit is 0, so even level 0 counts as the maximum.
    const isMaxed = level >= (info.cvo?.$_peiYangBigLv ?? 0);
    this.f_drawCosts(info);
    this.cultivateButton.f_setGray(!info.$_isMy || isMaxed);
    this.$_nowLv.text = `${level}`;
    this.$_toNextImg.visible = !isMaxed;
    // With level 3 of 10 the page shows 3 and 4. With 10 of 10 it shows 10 and leaves the next
    // level empty.
    this.$_nextLv.text = isMaxed ? '' : `${level + 1}`;
    drawChanges(this.$_rowLayer, helperChanges(info));
    this.$_peiYangPercentLabel.html = helpText(info);
  }
  protected override f_drawCosts(info: JingLingInfo): void {
    const isMaxed = info.$_peiYangLv >= (info.cvo?.$_peiYangBigLv ?? 0);
    for (const part of [this.$_unUseImg1, this.$_scroller]) part.visible = !isMaxed;
    this.cultivateButton.f_visible = !isMaxed;
    this.$_bigLevelImg.visible = isMaxed;
    // The bit for cultivation is picked out of the combined red flags.
    this.$_btnRed.visible = !isMaxed && !!(this.$_model.f_getJingLingRed(info.pos) & JingLingConst.$_RED_PEIYANG);
    if (!isMaxed) this.list.show(info.f_getPeiYangCost());
  }
}
