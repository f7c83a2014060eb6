/*
 * Compares the level limit and the attributes of a spirit before and after its latest step and
 * shows them as rows, with its figure and a percentage.
 */
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import type { JingLingInfo } from '../records';
import { JingLingStepTipSkin } from '../skins';
import { spiritChanges } from './JingLingUpgradeView';
import { UpgradeResultTip } from './UpgradeResultTip';

/** Shown when a spirit has reached its next step: lists its higher level limit and attributes. */
export class JingLingStepTip extends skinned(UpgradeResultTip, JingLingStepTipSkin) {
  protected override f_drawData(info: JingLingInfo): void {
    // At step 0 there is no earlier step to compare with, so nothing is drawn.
    if (!info.$_nowStepLv) return;
    this.$_figure.look = info.cvo?.f_dragonbonePath ?? '';
    const levelLimit = { icon: '', name: word('spiritLevelCap'), before: info.f_lastStepLvBig, after: info.f_nowLvBig };
    drawChanges(this.$_rowLayer, [levelLimit, ...spiritChanges(info.f_lastAttr(null, true), info.f_attr)]);
    // `f_dressPercent` is a fraction, so 0.125 becomes 12.5 for the text.
    const percent = GameUtil.f_fixNumber(100 * info.f_dressPercent, 2);
    this.$_upgradeAddLabel.html = word('jinglingIV37', percent, info.$_jueXingLv);
  }
}
