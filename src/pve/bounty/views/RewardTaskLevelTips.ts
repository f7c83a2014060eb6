import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { xcrw1Skin } from '../skins';
import { drawQualities } from './qualities';

/** Announces a new bounty level and the qualities of the tasks that it offers. */
export class RewardTaskLevelTips extends skinned(ScreenView, xcrw1Skin) {
  /** Returns false, so that a tap on the view closes it, like a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  f_setData(level: number): void {
    const table = GameManager.cvo.f_getRewardTaskLevel();
    this.$_before.text = `LV.${level - 1}`;
    this.$_after.text = `LV.${level}`;
    drawQualities(this.$_old, table.f_getCVO(level - 1)?.$_qualityList, false);
    drawQualities(this.$_new, table.f_getCVO(level)?.$_qualityList, false);
  }
}
