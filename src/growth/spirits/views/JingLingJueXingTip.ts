import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import type { JingLingInfo } from '../records';
import { JingLingJueXingTipSkin } from '../skins';
import { awakeningChanges, drawStars } from './awakening';
import { GrownTip } from './GrownTip';

/** Shows the result of an awakening: the wearer gets more attributes, and the anger skill is stronger. */
export class JingLingJueXingTip extends skinned(GrownTip, JingLingJueXingTipSkin) {
  protected override f_drawData({ cvo, $_jueXingLv: star }: JingLingInfo): void {
    if (!cvo || !star) return;
    this.$_figure.look = cvo.f_dragonbonePath;
    drawChanges(this.$_rowLayer, awakeningChanges(cvo, star - 1, star));
    drawStars(this.$_starLastLayer, star - 1);
    drawStars(this.$_starNowLayer, star);
    const skill = GameManager.cvo.f_getSkill().f_getCVO(cvo.f_getAngerSkill(star));
    this.$_skillTxt.html = skill ? `${skill.f_skillName}<br/>${skill.f_desc}` : '';
  }
}
