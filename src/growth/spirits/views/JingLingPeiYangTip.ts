import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { drawChanges } from '../../../hero/growth/HeroStarSuccItem';
import type { JingLingInfo } from '../records';
import { JingLingPeiYangTipSkin } from '../skins';
import { helperChanges, helpText } from './helpers';
import { UpgradeResultTip } from './UpgradeResultTip';

/**
 * Shows the result of a cultivation (see `helpers.ts`): the new level, and the bonus of each hero who helps the spirit.
 * A tap closes the window.
 */
export class JingLingPeiYangTip extends skinned(UpgradeResultTip, JingLingPeiYangTipSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, () => this.f_hide());
  }
  protected override f_drawData(info: JingLingInfo): void {
    const level = info.$_peiYangLv;
    this.$_figure.look = info.cvo?.f_dragonbonePath ?? '';
    const name = word('jinglingIV13', word('jinglingIV8'));
    drawChanges(this.$_rowLayer, [{ icon: '', name, before: level - 1, after: level }, ...helperChanges(info)]);
    this.$_helpTxt.html = `${word('jinglingIV13', word('jinglingIV10'))}  ${helpText(info)}`;
  }
}
