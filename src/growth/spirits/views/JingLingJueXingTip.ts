/*
 * Shows what a spirit has gained by an awakening, taking the new number of stars from the record
 * and comparing it with one star less.
 */
import { skinned } from '../../../engine';
import { drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import type { JingLingInfo } from '../records';
import { JingLingJueXingTipSkin } from '../skins';
import { awakeningChanges, drawStars } from './awakening';
import { UpgradeResultTip } from './UpgradeResultTip';

/** Shows the result of an awakening. */
export class JingLingJueXingTip extends skinned(UpgradeResultTip, JingLingJueXingTipSkin) {
  protected override f_drawData({ cvo, $_jueXingLv: stars }: JingLingInfo): void {
    // Without a star there is no earlier state, as `stars - 1` would be -1.
    if (!cvo || !stars) return;
    this.$_figure.look = cvo.f_dragonbonePath;
    drawChanges(this.$_rowLayer, awakeningChanges(cvo, stars - 1, stars));
    drawStars(this.$_starLastLayer, stars - 1);
    drawStars(this.$_starNowLayer, stars);
  }
}
